using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>What its cuts leave, and how that gets onto the board.</content>
public partial class UIObstacle
{
    /// <summary>The loot of the last cut is such that its first piece takes the obstacle's tile.</summary>
    protected virtual bool LeavesHeir => data.loots.Values.Sum() == 1;

    /// <summary>Where the pieces that fall around an heir say that they come from.</summary>
    protected virtual CreatePieceSource SourceAroundHeir => CreatePieceSource.CutObstacle;

    /// <summary>What the cut that is just over leaves.</summary>
    protected virtual OrderedDictionary<string, int> RollLoot()
    {
        string step = IsOfTutorial ? obid : Obstacle.GetObstacleConfig(Obstacle.cutTimes)?.obid ?? "";
        return NameBuildings(PieceManager.Instance.GetRemoveObstacleLoots(step, PieceManager.AnyLevel, IsLastCut) ?? []);
    }

    /// <summary>"Dynamic_A1" and "Dynamic_A2" are the first buildings of the castle in hand.</summary>
    private OrderedDictionary<string, int> NameBuildings(OrderedDictionary<string, int> loots)
    {
        Define.BuildingType letter = LetterInHand();
        var named = new OrderedDictionary<string, int>();
        foreach ((string obid, int count) in loots)
        {
            string name = obid switch
            {
                "Dynamic_A1" => Building.GetObid(letter, 1),
                "Dynamic_A2" => Building.GetObid(letter, 2),
                _ => obid,
            };
            named[name] = named.GetValueOrDefault(name) + count;
        }
        return named;
    }

    /// <summary>That of the first castle that is not built; the obstacle's own if that castle is not on the board, or all stand.</summary>
    private Define.BuildingType LetterInHand()
    {
        foreach (Define.BuildingType letter in ChainTops.Letters)
        {
            if (Board.GetCastleById(Castle.GetObid(letter)) is not UICastle castle)
                break;
            if (!castle.IsIntegratedCastle())
                return letter;
        }
        return Obstacle.objType;
    }

    private void GiveLoot()
    {
        if (AttachGrass == null)
            return;
        PiecesReproductionManager.Instance.GetObidByCharacterId(data.loots);
        if (data.loots.Count == 0)
        {
            Log.Error($"{obid} is cut down and has nothing to give.");
            Leave(heir: null);
        }
        else if (IsLastCut && LeavesHeir)
        {
            BeReplaced();
        }
        else
        {
            Drop();
        }
    }

    private void Drop()
    {
        OrderedDictionary<string, int> left = GameManager.Instance.LooksDrop(Tile, data.loots, CreatePieceSource.CutObstacle);
        if (left.Count == 0 && IsLastCut)
        {
            Leave(heir: null);
            return;
        }
        Keep(left);
        if (left.Count == 0)
            PieceManager.Instance.UpdateRemoveObstacleReward(Obstacle, Transform.Position);
    }

    /// <summary>All but the first piece fall around it. When they have found room, the first takes its tile, where there is always room.</summary>
    private void BeReplaced()
    {
        string first = data.loots.GetAt(0).Key;
        var others = new OrderedDictionary<string, int>(data.loots);
        if (--others[first] <= 0)
            others.Remove(first);
        OrderedDictionary<string, int> left = GameManager.Instance.LooksDrop(Tile, others, SourceAroundHeir);
        if (left.Count == 0)
        {
            Leave(first);
            return;
        }
        // The heir stays first.
        int waiting = left.Remove(first, out int more) ? more + 1 : 1;
        left.Insert(0, first, waiting);
        Keep(left);
    }

    private void Keep(OrderedDictionary<string, int> left)
    {
        data.loots = left;
        UIMap.Save(this);
        OpenLootsTips();
        ShowGreenMiniBar();
        ShowArrowOffBeach();
    }

    private void Leave(string? heir)
    {
        (UIGrass tile, Vector2 place) = (Tile, Transform.Position);
        RemoveClickAnimate();
        UIPiece? made = heir is null ? null : PieceManager.Instance.CreatePieceById(heir, tile);
        if (made != null)
            made.NewAnimate(isFly: false);
        EventDefine.OBSTACLE_CLEARED.Send(Obstacle);
        PieceManager.Instance.UpdateRemoveObstacleReward(Obstacle, place);
        EffectPool.Instance.PlayEffect("effects_buildEradicate_2", place);
        tile.Board.CalObstacleaAvailable(tile);
    }
}
