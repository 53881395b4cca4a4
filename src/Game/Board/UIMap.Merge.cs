/*
 * Carries out a merge on the board and, while a piece is still held, shows what would merge. The
 * order in linkGrasses counts: the held piece's tile first, the target second, then the rest.
 * PlayWillMergeEffect animates that group until EndMergePreview stops it and empties the list.
 * After a drop MergePieceCon gives the group to MergePiece, a routine that gathers the pieces,
 * swaps them for the results of PutResults and then sends the messages and plays the effects.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Three or more equal pieces become something better.</content>
public sealed partial class UIMap
{
    private const string MergePreview = "will_merge_effect";
    private const float SecondsOfGathering = 0.2f;

    /// <summary>The group that would merge now: the dragged piece's old tile, the target, and the others.</summary>
    private List<UIGrass> linkGrasses { get; set; } = [];

    /// <summary>Merges a group whose last piece has just been dropped.</summary>
    public void MergePieceCon()
    {
        // Taken before EndMergePreview, which gives linkGrasses a new list instead of clearing the
        // old one, so the group stays whole for the routine.
        List<UIGrass> group = linkGrasses;
        EndMergePreview();
        Run(MergePiece(group));
    }

    internal void EndMergePreview()
    {
        Routine.StopTagged(MergePreview);
        foreach (UIGrass tile in linkGrasses)
        {
            if (tile.Piece != null)
                tile.Piece.StopMergeEffect();
        }
        linkGrasses = [];
    }

    /// <summary>
    /// Needs at least two tiles in the list. The first is passed over, because its piece is in the
    /// player's hand and follows the finger.
    /// </summary>
    private IEnumerator<Wait> PlayWillMergeEffect()
    {
        yield return Wait.Frame;
        UIGrass target = linkGrasses[1];
        foreach (UIGrass tile in linkGrasses.Skip(1))
        {
            if (tile.Piece == null)
                continue;
            if (tile == target)
                tile.Piece.Highlight();
            else
                tile.Piece.ReadyForMerge(target.PiecePlace);
        }
    }

    private IEnumerator<Wait> MergePiece(List<UIGrass> group)
    {
        if (group.Count < Define.MIN_MERGE_NUM)
            yield break;
        UIGrass target = group[1];
        // Read now, because the target's piece is removed before PutResults needs its kind and
        // level.
        MergeObject model = target.Piece!.data; // The group was found from it.
        foreach (UIGrass tile in group)
        {
            tile.Locked = true;
            UIPiece piece = tile.Piece!; // All of them have one.
            piece.MergeAlphaEffect();
            piece.MoveTo(target.PiecePlace);
        }
        yield return Wait.Seconds(SecondsOfGathering);

        // The old pieces go and the new ones come within one frame, so that no save is without both.
        foreach (UIGrass tile in group)
            tile.RemovePiece(destroy: true);
        List<MergeObject> made = PutResults(model, group.Count, target);
        Announce(model, group.Count, made);
        Celebrate(target, group.Count, made);
    }

    /// <summary>
    /// A keepsake of the highest level gives one character, however many pieces went in, and
    /// returns before the merge rewards. Otherwise MergeRules turns the count into the two numbers
    /// from which the results are built.
    /// </summary>
    private List<MergeObject> PutResults(MergeObject model, int count, UIGrass target)
    {
        if (model is Decoration keepsake && keepsake.level == keepsake.GetMaxLevel())
        {
            var friend = new Character(keepsake.objType) { newMergePiece = true, createPieceSource = CreatePieceSource.Merge };
            CreatePieces([friend], target);
            return [friend];
        }
        (int better, int back) = MergeRules.Count(count);
        List<MergeObject> results = MergeRules.Results(model, better, back);
        CreatePieces(results, target);
        // Buildings pay when somebody has inked them in.
        if (model is not (Building or Special))
            PieceManager.Instance.UpdateMergeRewards(results);
        return results;
    }

    private static void Announce(MergeObject model, int count, List<MergeObject> made)
    {
        if (count > 4)
            EventDefine.SUPER_MERGE.Send(count);
        EventDefine.MERGE.Send();
        if (ManaName().IsMatch(model.obid))
        {
            if (count > 4)
                EventDefine.SUPER_MERGE_MANA.Send(count);
            EventDefine.MERGE_MANA.Send();
        }
        if (made is [.., Character friend])
        {
            EventDefine.NPC_RECOVER.Send();
            EventDefine.CHARACTER_CREATED.Send(friend);
        }
    }

    private static void Celebrate(UIGrass target, int count, List<MergeObject> made)
    {
        Vector2 place = target.PiecePlace;
        EffectPool.Instance.PlayEffect("effects_buidingcompose", place);
        // The sound follows the level of the first result, held within 1 to 5: level 7 plays
        // merge_5, and an empty list merge_1.
        AudioManager.PlaySound($"merge_{Math.Clamp(made.Count > 0 ? made[0].level : 1, 1, 5)}");
        // Groups of 5, 10, 15 and so on get the second effect; 6 pieces end here.
        if (count % 5 != 0)
            return;
        EffectPool.Instance.PlayEffect("effects_buidingcompose_2d5", place);
        AudioManager.PlaySound("merge_five");
        TimerManager.Add(0.6f, _ => EffectPool.Instance.PlayEffect("effects_update_yanhua1", place + new Vector2(0, 100)));
        TAEvent.SendUserProps(TAEventType.ONCE, "first_merge_5_exp", DataUser.Instance.dataUserSave.exp);
    }

    /// <summary>
    /// Found anywhere in the name, with a digit right behind it: Mana3 matches, Mana alone does
    /// not.
    /// </summary>
    [GeneratedRegex("Mana[0-9]")]
    private static partial Regex ManaName();
}
