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

    /// <summary>Merges the group that the player has put together.</summary>
    public void MergePieceCon()
    {
        List<UIGrass> group = linkGrasses;
        StopMergeEffect();
        Run(MergePiece(group));
    }

    /// <summary>A magic ball is used up only when the player says so.</summary>
    private void AskForMagicBall(UIPiece ball)
    {
        List<MergeObject> results = MergeRules.CreateMergePieces(linkGrasses[1].RequirePiece().data, linkGrasses.Count);
        Windows.ConfirmPopup(results, isYes =>
        {
            // Something may have happened to the group while the player thought about it.
            if (isYes && CanMerge())
            {
                EventDefine.CURRENCY_SPEND.Send(1, Define.Currency.UNKNOW);
                MergePieceCon();
                EventDefine.MAP_RESOURCE_DATA_MAGIC.Send("Boost_CR");
                return;
            }
            StopMergeEffect();
            if (ball != null && ball.AttachGrass != null)
                SlideToTile(ball);
            CloseOperation();
        }).Open();
    }

    /// <summary>The group falls apart again.</summary>
    private void StopMergeEffect()
    {
        Routine.StopTagged(MergePreview);
        foreach (UIGrass tile in linkGrasses)
        {
            if (tile.Piece != null)
                tile.Piece.StopMergeEffect();
        }
        linkGrasses = [];
    }

    /// <summary>The group is large enough, and all of its pieces are still there.</summary>
    private bool CanMerge()
    {
        if (linkGrasses.Count < Define.MIN_MERGE_NUM)
            return false;
        int wrong = linkGrasses.FindIndex(tile => tile.Locked || tile.Piece == null || tile.Piece.IsBigSize() || !tile.Piece.data.IsMergeableLevel(tile.Piece.data.level));
        if (wrong < 0)
            return true;
        UIPiece? piece = linkGrasses[wrong].Piece;
        TAEvent.SendEvent("purchase_deubg", new OrderedDictionary<string, object?> { ["MergePiece"] = piece == null ? "" : piece.obid, ["Index"] = wrong });
        return false;
    }

    private IEnumerator<Wait> PlayWillMergeEffect()
    {
        yield return Wait.Frame;
        GuideManager.Instance.ClearLightList();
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
        UIGrass target = group[1];
        MergeObject model = target.RequirePiece().data;
        bool usesMagic = group.Exists(tile => tile.RequirePiece().data is BoostCR magic && magic.IsMaxLevel());
        foreach (UIGrass tile in group)
        {
            tile.Locked = true;
            UIPiece piece = tile.RequirePiece();
            piece.MergeAlphaEffect();
            piece.MoveTo(target.PiecePlace);
        }
        yield return Wait.Seconds(SecondsOfGathering);

        // The old pieces go and the new ones come within one frame, so that no save is without both.
        foreach (UIGrass tile in group)
            tile.RemovePiece(destroy: true);
        GameManager.Instance.mergeNums = group.Count;
        GameManager.Instance.mergePieceId = model.obid;
        List<MergeObject> made = MergeRules.CreateMergePieces(model, group.Count);
        CreatePieces(made, target);
        // Sketches pay when somebody has built them, and characters don't pay.
        if (made[0] is not (Building or Special or Character))
            PieceManager.Instance.UpdateMergeRewards(made, target);
        Announce(model, group.Count, made);
        if (usesMagic)
            NoteMagic(model);
        Celebrate(target, group.Count, made[0]);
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
        if (made is [Character])
            EventDefine.NPC_RECOVER.Send();
        EventDefine.GetEvent(EventDefine.PIECES_MERGED, KindWord(made[^1].type)).Send(made[^1]);
        if (model is Currency or BoostCR or BoostWR or Chest { objType: Define.BuildingType.TR })
            EventDefine.MAP_RESOURCE_DATA_MERGE.Send(model, [count, made.Count(piece => piece.newMergePiece), made.Count(piece => !piece.newMergePiece)]);
    }

    /// <summary>What quests call a kind of piece.</summary>
    private static string KindWord(Define.PieceType type) => type switch
    {
        Define.PieceType.BUILDING => "Building",
        Define.PieceType.CHARACTER => "Character",
        Define.PieceType.DECORATION => "Decoration",
        Define.PieceType.PLANT => "Plant",
        Define.PieceType.CURRENCY => "Currency",
        Define.PieceType.CHEST => "Chest",
        Define.PieceType.RESOURCE => "Resource",
        Define.PieceType.SK => "SKPack",
        Define.PieceType.BOOST_CR => "BoostCR",
        Define.PieceType.BOOST_WR => "BoostWR",
        _ => "",
    };

    private static void NoteMagic(MergeObject model)
    {
        var properties = new OrderedDictionary<string, object?>();
        WalletAnalytics.AddPlaceAndWallet(properties);
        properties["item_id"] = model.obid;
        TAEvent.SendEvent("boostCR_use", properties);
    }

    private void Celebrate(UIGrass target, int count, MergeObject first)
    {
        Vector2 place = target.PiecePlace;
        EffectPool.Instance.PlayEffect("effects_buidingcompose", place);
        AudioManager.PlaySound($"merge_{Math.Clamp(first.level, 1, 5)}");
        if (count % 5 != 0)
            return;
        EffectPool.Instance.PlayEffect("effects_buidingcompose_2d5", place);
        AudioManager.PlaySound("merge_five");
        After(0.6f, () => EffectPool.Instance.PlayEffect("effects_update_yanhua1", place + new Vector2(0, 100)));
        TAEvent.SendUserProps(TAEventType.ONCE, "first_merge_5_exp", DataUser.Instance.dataUserSave.exp);
    }

    [GeneratedRegex("Mana[0-9]")]
    private static partial Regex ManaName();
}
