/*
 * Decides what a drop on a group does on the main island, makes the merged pieces and sends the
 * events about them. DropOnGroup merges at once or, for a magic ball of the highest level outside
 * the lessons, asks first through AskForMagicBall. Merge swaps the group for its results and hands
 * the old model, the count and the results to Announce. The second tile of a group leads: its
 * piece says what is merged, and the results are created from there.
 */
using System.Text.RegularExpressions;
using CorvellGame;

namespace Quillmere;

/// <content>What a merge makes on the main island, and who hears of it.</content>
public sealed partial class UIMap
{
    protected override bool CanJoinMerge(UIPiece piece) => !piece.IsBigSize() && piece.data.IsMergeableLevel(piece.data.level);

    protected override void OnMergePreview() => GuideManager.Instance.ClearLightList();

    protected override void DropOnGroup(UIPiece piece)
    {
        if (piece.data is BoostCR ball && ball.IsMaxLevel() && GuideManager.Instance.IsGuideFinished())
            AskForMagicBall(piece);
        else
            MergePieceCon();
    }

    protected override void Merge(List<UIGrass> group)
    {
        // Model and magic are read before the loop below destroys the pieces, since RequirePiece
        // needs them on their tiles. In a lesson FindGroup has put the tile that the hand shows in
        // this second place.
        UIGrass target = group[1];
        MergeObject model = target.RequirePiece().data;
        bool usesMagic = group.Exists(tile => tile.RequirePiece().data is BoostCR magic && magic.IsMaxLevel());
        foreach (UIGrass tile in group)
            tile.RemovePiece(destroy: true);
        GameManager.Instance.mergeNums = group.Count;
        // The name of what was merged, not of what came out.
        GameManager.Instance.mergePieceId = model.obid;
        List<MergeObject> made = MergeRules.CreateMergePieces(model, group.Count);
        CreatePieces(made, target);
        // Sketches pay when somebody has built them, and characters don't pay.
        if (made[0] is not (Building or Special or Character))
            PieceManager.Instance.UpdateMergeRewards(made, target);
        Announce(model, group.Count, made);
        if (usesMagic)
            NoteMagic(model);
        Celebrate(target, group.Count, made[0].level);
    }

    /// <summary>A magic ball is used up only when the player says so.</summary>
    private void AskForMagicBall(UIPiece ball)
    {
        // Only for the popup; Merge works out its own results after a yes.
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
            // Reached by a no, or by a yes to a group that no longer merges. The ball slides back
            // unless it is gone by now.
            StopMergeEffect();
            if (ball != null && ball.AttachGrass != null)
                SlideToTile(ball);
            CloseOperation();
        }).Open();
    }

    /// <summary>
    /// Three or four pieces send MERGE alone, five or more send SUPER_MERGE before it, and mana
    /// adds its own pair by the same bound. So five of "Mana2" send all four. The quest event
    /// follows the last piece made, so the list must not be empty.
    /// </summary>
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
        // Group size, results marked as new, and the rest: five pieces that give one of each send
        // [5, 1, 1].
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
        TAEvent.SendEvent(TAEvent.BOOSTCR_USE, properties);
    }

    /// <summary>
    /// Not anchored, so "Mana12" matches as "Mana1" does, but "Mana" without a digit does not.
    /// </summary>
    [GeneratedRegex("Mana[0-9]")]
    private static partial Regex ManaName();
}
