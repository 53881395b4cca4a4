using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Three or more equal pieces become something better.</content>
public abstract partial class PieceBoard<TTile, TPiece>
{
    private const string MergePreview = "will_merge_effect";
    private const float SecondsOfGathering = 0.2f;
    private const float SecondsUntilOffer = 5 / 6f;

    /// <summary>The group that would merge now: the dragged piece's old tile, the target, and the others.</summary>
    protected List<TTile> linkGrasses { get; set; } = [];

    /// <summary>Merges the group that the player has put together.</summary>
    public void MergePieceCon()
    {
        List<TTile> group = linkGrasses;
        StopMergeEffect();
        Run(MergePiece(group));
    }

    /// <summary>Takes the gathered pieces away and makes the new ones, all in this frame, so that no save is without both.</summary>
    /// <param name="group">In the order of <see cref="linkGrasses"/>; its tiles are locked.</param>
    protected abstract void Merge(List<TTile> group);

    /// <summary>Asked of each piece of the group at the drop.</summary>
    protected virtual bool CanJoinMerge(TPiece piece) => !piece.IsBigSize();

    /// <summary>The player has dropped a piece on a group that can merge.</summary>
    protected virtual void DropOnGroup(TPiece piece) => MergePieceCon();

    /// <summary>The pieces of a group are about to lean together.</summary>
    protected virtual void OnMergePreview()
    {
    }

    /// <summary>The group falls apart again.</summary>
    protected void StopMergeEffect()
    {
        Routine.StopTagged(MergePreview);
        foreach (TTile tile in linkGrasses)
        {
            if (tile.Piece != null)
                tile.Piece.StopMergeEffect();
        }
        linkGrasses = [];
    }

    /// <summary>The group is large enough, and all of its pieces are still there.</summary>
    protected bool CanMerge()
    {
        if (linkGrasses.Count < Define.MIN_MERGE_NUM)
            return false;
        int wrong = linkGrasses.FindIndex(tile => tile.Locked || tile.Piece == null || !CanJoinMerge(RequirePiece(tile)));
        if (wrong < 0)
            return true;
        PieceView? piece = linkGrasses[wrong].Piece;
        TAEvent.SendEvent("purchase_deubg", new OrderedDictionary<string, object?> { ["MergePiece"] = piece == null ? "" : piece.obid, ["Index"] = wrong });
        return false;
    }

    /// <summary>Somebody who has his hands free a moment after a merge sees what the new piece offers.</summary>
    /// <param name="piece">Made by the merge.</param>
    /// <param name="offer">Opens its bubble; false if it has nothing to offer any more.</param>
    protected void OnWaitShowBuildTime(TPiece piece, Func<bool> offer) => After(SecondsUntilOffer, () =>
    {
        if (piece != null && currentPiece == null && lastPiece == null && offer())
            lastPiece = piece;
    });

    /// <param name="target">Where the merge took place.</param>
    /// <param name="count">How many pieces merged.</param>
    /// <param name="level">Of what was made; a higher one sounds brighter.</param>
    protected void Celebrate(TTile target, int count, int level)
    {
        Vector2 place = target.PiecePlace;
        EffectPool.Instance.PlayEffect("effects_buidingcompose", place);
        AudioManager.PlaySound($"merge_{Math.Clamp(level, 1, 5)}");
        if (count % 5 != 0)
            return;
        EffectPool.Instance.PlayEffect("effects_buidingcompose_2d5", place);
        AudioManager.PlaySound("merge_five");
        After(0.6f, () => EffectPool.Instance.PlayEffect("effects_update_yanhua1", place + new Vector2(0, 100)));
        TAEvent.SendUserProps(TAEventType.ONCE, TAEvent.FIRST_MERGE_5_EXP, DataUser.Instance.dataUserSave.exp);
    }

    private IEnumerator<Wait> PlayWillMergeEffect()
    {
        yield return Wait.Frame;
        OnMergePreview();
        TTile target = linkGrasses[1];
        foreach (TTile tile in linkGrasses.Skip(1))
        {
            if (tile.Piece == null)
                continue;
            if (tile == target)
                tile.Piece.Highlight();
            else
                tile.Piece.ReadyForMerge(target.PiecePlace);
        }
    }

    private IEnumerator<Wait> MergePiece(List<TTile> group)
    {
        foreach (TTile tile in group)
        {
            tile.Locked = true;
            TPiece piece = RequirePiece(tile);
            piece.MergeAlphaEffect();
            piece.MoveTo(group[1].PiecePlace);
        }
        yield return Wait.Seconds(SecondsOfGathering);
        Merge(group);
    }
}
