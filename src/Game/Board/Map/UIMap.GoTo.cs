using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>Leads the player to what he looks for: the view flies there, and the piece points itself out.</content>
public sealed partial class UIMap
{
    private const float SecondsOfHint = 5;

    /// <summary>Without the resources that are merged at their level. Those at which a worker is busy, or whose loot waits, come last.</summary>
    private IOrderedEnumerable<UIPiece> CuttablePieces => GetAllObstacleAndResPieces()
        .Where(piece => !piece.data.IsMergeableLevel(piece.data.level))
        .OrderByDescending(piece => piece.data is Obstacle { lastActiveTime: 0, loots.Count: 0 });

    /// <summary>To the best piece of the kind that this name means, and for a special to what the season brings.</summary>
    public void CameraQuickGo(string obid)
    {
        switch (PieceFactory.Create(obid))
        {
            case null:
                break;
            case Special:
                GoToSun();
                break;
            case { } wanted:
                PointAt(GoToRules.Best(Pieces, piece => piece.data, wanted));
                break;
        }
    }

    /// <summary>To the best mine of this one's kind, among those that can be used or among those that cannot.</summary>
    public void GoToMine(Mine mine, bool isAvailable) =>
        PointAt(GoToRules.Best(Pieces.Where(piece => piece.data.IsAvailable == isAvailable), piece => piece.data, mine));

    /// <summary>To the badge of the fog area with the lowest level; of equal ones the last.</summary>
    public void GoToFog()
    {
        UIFogUnlock? lowest = Badges.Reverse().MinBy(badge => badge.GetLevel());
        if (lowest == null)
            return;
        CameraMoveToPos(lowest.Transform.Position);
        lowest.ShowArrow(SecondsOfHint);
    }

    /// <summary>Opens the loot bubble of every piece of this name. The view ends on the last.</summary>
    public void ShowLootsTipsByObid(string obid)
    {
        foreach (UIPiece piece in GetAllPiecesByObid(obid))
        {
            piece.OpenLootsTips();
            CameraMoveToPiece(piece);
        }
    }

    /// <summary>To three equal pieces that can be merged.</summary>
    public void GoToMatch() => PointAt(UsablePieces
        .Where(MergesWithItsLike)
        .GroupBy(piece => piece.obid)
        .FirstOrDefault(equal => equal.Count() >= Define.MIN_MERGE_NUM)?.First());

    /// <summary>To a plant with something to gather: the highest first, and of equal ones the one that has waited longest.</summary>
    /// <param name="obid">The only kind that will do; where nothing of it can be gathered, to what grows. Empty: any kind.</param>
    public void GoToCollectIngredIent(string obid = "")
    {
        var wanted = PieceFactory.Create(obid) as Plant;
        UIPiece? plant = Pieces
            .Where(piece => piece.IsInReach && piece.data is Plant { level: > Plant.Bearing } or Plant { level: Plant.Bearing, curLimit: not 0 })
            .Where(piece => wanted is null || ((Plant)piece.data).objType == wanted.objType)
            .OrderByDescending(piece => piece.data.level).ThenBy(piece => ((Plant)piece.data).startCollectTime).FirstOrDefault();
        if (plant == null && wanted is not null)
            CameraQuickGo(obid);
        else
            PointAt(plant);
    }

    /// <summary>To an obstacle or a resource that can be cut.</summary>
    /// <param name="obid">Rather one of this name.</param>
    public void GoToKillTree(string obid) => PointAt(CuttablePieces.ThenByDescending(piece => piece.obid == obid).FirstOrDefault());

    /// <summary>To the castle whose gate opens next. One that has not been emptied comes last, because its wait has yet to begin.</summary>
    public void GoToGate() => PointAt(GetAllCastlePieces()
        .Where(piece => piece.data is Castle { isBase: false })
        .OrderBy(piece => piece.data.loots.Count > 0).ThenBy(piece => GateRules.SecondsLeft((Castle)piece.data)).FirstOrDefault());

    /// <summary>To a chest, best to one that can be opened.</summary>
    /// <returns>It; null if there is none.</returns>
    /// <param name="obid">Empty: any.</param>
    public UIPiece? GoToChest(string obid)
    {
        List<UIPiece> chests = [.. Pieces.Where(piece => piece.data is Chest && IsNamed(piece, obid))];
        UIPiece? chest = chests.Find(piece => piece.data.IsAvailable);
        if (chest == null)
            chest = chests.LastOrDefault();
        PointAt(chest);
        return chest;
    }

    /// <summary>To a chest with buildings, or to an obstacle that may hide one. A chest that waits in the fog is the last resort.</summary>
    public void GoToBuildChest()
    {
        PointAt(GetAllChestPieces().Where(HoldsBuildings).Concat(CuttablePieces).Concat(Pieces.Where(HoldsBuildings)).FirstOrDefault());

        static bool HoldsBuildings(UIPiece piece) => piece.data is Chest { free: "", prefix: "" };
    }

    /// <summary>To a piece of this currency, out of reach only if there is no other.</summary>
    public void GoToCurrency(Define.Currency c) => PointAt(UsablePieces.Concat(Pieces).FirstOrDefault(piece => piece.data is Currency money && money.objType == c));

    /// <summary>To mana, or to whoever or whatever brings some.</summary>
    public void GoToMana()
    {
        List<UIPiece> free = [.. UsablePieces];
        UICurrency? mana = free.OfType<UICurrency>().Where(piece => piece.data is Currency { objType: Define.Currency.MANA }).MaxBy(piece => piece.data.level);
        if (mana != null)
        {
            mana.ShowArrow(SecondsOfHint);
            return;
        }
        UIPiece? dish = free.Find(piece => piece.data is Food);
        if (dish == null)
        {
            GoToOrder();
            return;
        }
        PointAt(dish);
        GameManager.Instance.ShowTipByKey("tips.fog.open.food");
    }

    /// <summary>To the oldest token sprite of the season, or else to a special.</summary>
    public void GoToSun()
    {
        UIActivitySprite? sun = SeasonManager.Instance.rushActivitySpriteList.Shown.FirstOrDefault();
        if (sun == null)
        {
            PointAt(Pieces.FirstOrDefault(piece => piece is UISpecial { AttachGrass.FogStatus: TileFog.None }));
            return;
        }
        sun.ShowArrow(SecondsOfHint);
        CameraMoveToPos(sun.Transform.Position);
    }

    /// <summary>Nobody orders before the first character is there, so until then the way to an order leads to the decorations that become her.</summary>
    /// <returns>False: she is there, and nothing is shown.</returns>
    public bool PointAtFirstCharacterToMerge()
    {
        if (DataCollection.Instance.GetCharacterById(UICharacter.FirstCharacter) is not null)
            return false;
        CameraQuickGo(UICharacter.FirstCharacter);
        GameManager.Instance.ShowTip(Texts.Get("tips.fog.need.character", $"<sprite name={UICharacter.FirstCharacter}>"));
        return true;
    }

    /// <summary>To the character whose dish is ready or will be first, else to one who waits. If nobody does, to what can be harvested: that makes them hungry.</summary>
    private void GoToOrder()
    {
        if (PointAtFirstCharacterToMerge())
            return;
        DataGameOrder kitchen = DataGameOrder.Instance;
        GameOrderData? cooked = kitchen.GetOrderWithNoReward().FirstOrDefault() ?? kitchen.GetOrderMinDelay();
        GameOrderData? cookable = cooked is null ? kitchen.GetOrderCanMake() : null;
        GameOrderData? order = cooked ?? cookable ?? kitchen.GetOrderList().ElementAtOrDefault(RandomUtils.Range(0, Math.Max(0, kitchen.GetOrderList().Count - 1)));
        if (order is null)
            GoToCollectIngredIent();
        else if (GetAllPiecesByObid(order.characterId).OfType<UICharacter>().FirstOrDefault() is { } friend)
        {
            friend.LootsTipsAnimation();
            GameManager.Instance.ShowTipByKey(cooked is null ? "tips.fog.start.new.order" : "tips.fog.complete.order");
            if (cookable is not null)
                EventDefine.ORDER_REDPOINT.Send();
        }
    }

    private static bool IsNamed(UIPiece piece, string obid) => obid.Length == 0 || piece.obid == obid;

    private void PointAt(UIPiece? piece)
    {
        if (piece == null)
            return;
        CameraMoveToAsked(piece);
        piece.ShowBaseDelay(SecondsOfHint);
    }
}
