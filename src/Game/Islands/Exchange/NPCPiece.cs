using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A character of an event island, who exchanges pieces. Its loots only mirror the needs of its rule, and never fall.</summary>
public sealed class NPCPiece : Piece
{
    // The show of an exchange, in seconds after the tap. The camera's flight comes first.
    private const float NeedsJumpAt = 0.4f;
    private const float HopsAt = 1;
    private const float ResultsJumpAt = 1.2f;
    private const float AsksAgainAt = 1.8f;

    /// <summary>At the side, because the bubble hangs over its head.</summary>
    private static readonly Vector2 ArrowPlace = new(56, 84);

    private UILandExchangeTipsLogic? uiExchangeTips;
    private SceneObject? npcGo;
    private Routine? _exchanging;

    /// <summary>Its side of the exchange: its place in the island's list, or 0.</summary>
    public int index => Math.Max(0, npcList.ToList().IndexOf(obid));

    private static IReadOnlyList<string> npcList => Land.Island.NPCList;

    private static LandManager Land => LandManager.Instance;

    private static EventChangeManager Rules => EventChangeManager.Instance;

    /// <summary>The character of this name, if it stands on an open tile.</summary>
    public static NPCPiece? InReach(string obid) => Land.GetPieceListByObid(obid, 1).FirstOrDefault()?.Piece as NPCPiece;

    public override void Init()
    {
        base.Init();
        if (npcList.Count > 0)
            RefreshNeeds();
    }

    public void RefreshNeeds()
    {
        data.loots = ByName(Rules.GetNeedList(index) ?? []);
        OpenLootsTips();
    }

    /// <summary>Takes its needs, gives its results and draws its next rule, all in this frame. What moves afterwards only shows it.</summary>
    /// <returns>False if pieces or room are lacking; then nothing has changed.</returns>
    public bool Exchange()
    {
        if (!Rules.CheckNeeds(index).ready || Rules.GetNeedList(index) is not { } needs || Rules.GetResultList(index) is not { } results)
            return false;
        List<TileData> given = [.. needs.SelectMany(need => Land.GetPieceListByObid(need.Uid, need.Amount))];
        // A creature may still hold flowers that have not fallen yet.
        OrderedDictionary<string, int> falling = new(ByName(results).Concat(LandManager.GiftsWaitingOn(given))
            .AggregateBy(loot => loot.Key, 0, (sum, loot) => sum + loot.Value));
        if (Land.IsLandFull() || Board.GetEmptyGrassCount() + given.Count < falling.Values.Sum())
        {
            GameManager.Instance.ShowTip(Tip.BoardIsFull);
            return false;
        }
        foreach (TileData tile in given)
            Land.MovePieceToChange(tile, Tile, NeedsJumpAt);
        GameManager.Instance.LandLooksDrop(Tile, falling, CreatePieceSource.Normal, ResultsJumpAt);
        Rules.RefreshRuleList(index);
        ShowExchange();
        RefreshNeeds();
        Board.SetInvalidTime();
        return true;
    }

    /// <summary>A character without a figure of its own keeps its plain picture.</summary>
    public override void UpdateView()
    {
        base.UpdateView();
        string figure = $"Prefabs/Effects/Event/NPC/Event_{obid}";
        if (npcGo != null || !Templates.Has(figure))
            return;
        npcGo = Templates.Make(figure, Parts.uiImageParent.Host);
        Parts.ShowFigure(npcGo);
    }

    public override void ShowIdle() => Move("idle");

    public override void SetGray(bool isGray)
    {
        base.SetGray(isGray);
        if (isGray)
            Move("still");
    }

    public override void OpenLootsTips()
    {
        if (!IsInReach || data.loots.Count == 0 || IsCarried || _exchanging is not null)
            CloseLootsTips();
        else if (uiExchangeTips == null)
            uiExchangeTips = UILandExchangeTipsLogic.Create(this);
        else
            uiExchangeTips.RefreshNeeds();
    }

    public override void CloseLootsTips()
    {
        if (uiExchangeTips != null)
            uiExchangeTips.OnClose();
        uiExchangeTips = null;
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        RefreshNeeds();
    }

    /// <summary>No codex counts a character.</summary>
    public override void ActualUnlockPiece() => EventDefine.REFRESH_EVENT_CHANGE_PROGRESS.Send();

    public override void OpenUI()
    {
        base.OpenUI();
        if (!string.IsNullOrWhiteSpace(Land.Island.NPCIcon))
            Windows.ChangePanel(index).Open();
    }

    public override void ShowArrowDelay(float delay) => PointArrow(delay, ArrowPlace, degrees: -45);

    private static OrderedDictionary<string, int> ByName(IEnumerable<RuleObject> pieces) => new(pieces.Select(piece => KeyValuePair.Create(piece.Uid, piece.Amount)));

    private void ShowExchange()
    {
        Land.CameraMoveToPiece(this);
        After(HopsAt, () =>
        {
            Play("effects_building_upgrade2");
            Move("hop");
            AudioManager.PlaySound("Exchange");
        });
        _exchanging?.Stop();
        _exchanging = After(AsksAgainAt, () =>
        {
            _exchanging = null;
            OpenLootsTips();
        });
    }

    private void Move(string state)
    {
        if (npcGo != null && npcGo.Require<Animator>() is var figure && figure.State != state)
            figure.Play(state);
    }
}
