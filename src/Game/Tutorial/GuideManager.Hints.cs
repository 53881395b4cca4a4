using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Pieces light up for a player who rests, carries a magic ball or holds the shovel.</content>
public sealed partial class GuideManager
{
    /// <summary>The idle hint's name among the <see cref="App.Has">extras</see>.</summary>
    public const string HintsExtra = "hints";

    private const int LastWithoutHints = 13;
    private const int LastWithQuickHints = 20;
    private const int LastWithHintsOfThree = 24;
    private const float SecondsUntilQuickHint = 8;
    private const float SecondsUntilHint = 20;
    private const float SecondsOfHint = 5;

    // Pieces and not their tiles, because a piece may be moved or replaced while the hint shows.
    private List<UIPiece> _litPieces = [];
    private List<UIPiece> _greyPieces = [];
    private Routine? timeWaitHandle;
    private Routine? _idleHintEnd;

    /// <summary>A hint or the tile lights of a step are shown, and no merge hint begins.</summary>
    public bool isShowTips { get; private set; }

    /// <summary>Something asks for the player already: a hint, an arrow on the board, a window or the words of a step.</summary>
    public bool IsPlayerAsked => isShowTips || UIControl.Shown.GetGuideArrow() != null || !LayerManager.Instance.OnlyHashFramePanel();

    /// <summary>The wait for the idle hint begins anew. Event islands have none.</summary>
    public void StartUpdateTimer()
    {
        ClearWaitTime();
        if (App.Has(HintsExtra) && Scenes.Active != "EventLand")
            timeWaitHandle = After(IsAtOrBefore(LastWithQuickHints) ? SecondsUntilQuickHint : SecondsUntilHint, WaitTimeUpdate);
    }

    public void ClearWaitTime() => timeWaitHandle?.Stop();

    /// <summary>Lights the best group to merge. Until the lessons have told of fives, only three of it.</summary>
    public void ShowThreeMergeTips()
    {
        if (!isShowTips && HintRules.ToMerge(VisibleGroups()) is { } group)
            ShowTileLightTip(IsAtOrBefore(LastWithHintsOfThree) ? group.Take(Define.MIN_MERGE_NUM) : group);
    }

    /// <summary>Lights the best group for a magic ball.</summary>
    public void ShowMergeTips()
    {
        if (_idleHintEnd is not null)
            ClearLightList();
        if (!isShowTips && HintRules.ToComplete(VisibleGroups()) is { } group)
            ShowTileLightTip(group);
    }

    /// <summary>Lights what can be dug up and greys the rest. What is not built yet is pale already, and stays as it is.</summary>
    public void ShowShoveLight()
    {
        if (UIMap.Current == null)
            return;
        ILookup<bool, UIGrass> canBeDugUp = UIMap.Current.GetAllVisibleGrasses()
            .Where(tile => tile is { Locked: false, IsAvailable: true, FogStatus: TileFog.None })
            .ToLookup(tile => UIMap.CanBeDugUp(PieceGrammar.GetPieceInfo(tile.RequirePiece().obid)));
        if (canBeDugUp[true].Any())
            ShowTileLightTip(canBeDugUp[true], grey: canBeDugUp[false].Where(tile => !IsUnbuilt(tile.RequirePiece().data)));
    }

    /// <summary>Takes the place of the hint that is shown.</summary>
    public void ShowTileLightTip(IEnumerable<UIGrass> list, IEnumerable<UIGrass>? grey = null)
    {
        if (IsAtOrBefore(LastWithoutHints))
            return;
        ClearLightList();
        isShowTips = true;
        _litPieces = [.. list.Select(tile => tile.RequirePiece())];
        _greyPieces = [.. (grey ?? []).Select(tile => tile.RequirePiece())];
        foreach (UIPiece piece in _litPieces)
        {
            piece.ShowPlacable();
            piece.Highlight();
        }
        foreach (UIPiece piece in _greyPieces)
            piece.SetGray(true);
    }

    /// <summary>Ends the hint, and its timer with it, which would otherwise put out a newer one.</summary>
    public void ClearLightList()
    {
        isShowTips = false;
        foreach (UIPiece piece in _litPieces.Where(piece => piece != null))
            piece.StopHintAnimation();
        foreach (UIPiece piece in _greyPieces.Where(piece => piece != null))
            piece.SetGray(false);
        _litPieces.Clear();
        _greyPieces.Clear();
        if (_idleHintEnd is null)
            return;
        _idleHintEnd.Stop();
        _idleHintEnd = null;
        StartUpdateTimer();
    }

    private static bool IsUnbuilt(MergeObject piece) => piece is Building { isBuildingActive: false } or Castle { isBase: true, buildingIndexs.Count: 0 } or Mine { level: 0 };

    /// <summary>The groups of equal pieces that reach into the view, by the first piece of each name in the order of the board.</summary>
    private static List<List<UIGrass>> VisibleGroups()
    {
        List<List<UIGrass>> groups = [];
        UIMap? board = UIMap.Current;
        if (board == null)
            return groups;
        HashSet<UIGrass> grouped = [];
        foreach (UIPiece piece in board.GetAllMergePieces().GroupBy(piece => piece.obid).SelectMany(equal => equal))
        {
            if (grouped.Contains(piece.Tile))
                continue;
            groups.Add(board.GetSameNeibourhood(piece.Tile, isMerge: true));
            grouped.UnionWith(groups[^1]);
        }
        return groups;
    }

    private void WaitTimeUpdate()
    {
        bool isFree = UIMap.Current != null && !UIMap.Current.IsTouchDown && !IsPlayerAsked;
        if (isFree)
            ShowThreeMergeTips();
        if (isFree && isShowTips)
            _idleHintEnd = After(SecondsOfHint, ClearLightList);
        else
            StartUpdateTimer();
    }
}
