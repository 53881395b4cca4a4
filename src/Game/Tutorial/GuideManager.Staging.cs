using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Shows what a step's row asks for, and takes it away again.</content>
public sealed partial class GuideManager
{
    /// <summary>Here a piece is only carried to another tile.</summary>
    public const int MovingStep = 10;

    private const int FiveCard = 23;
    private const int CastleCard = 24;
    private const int MagicBallCard = 27;
    private const float SecondsUntilBubble = 0.8f;

    /// <summary>The camera stands so far below a tile that a card is about, because the card takes the lower part of the screen.</summary>
    private const float BelowTile = 100;

    private static readonly Vector2 LastTreeTile = new(26, 6);

    /// <summary>It is lit even when it is empty: a piece is to be carried there.</summary>
    private static readonly Vector2 MovingTarget = new(29, 8);

    private static readonly ModuleEnum[] GuideWindows =
        [ModuleEnum.UIGuide3Logic, ModuleEnum.UIGuide4Logic, ModuleEnum.UIGuide5Logic, ModuleEnum.UIGuide6Logic, ModuleEnum.UIGuide7Logic];

    private readonly List<UIGrassLight> tutorialLightList = [];
    private readonly List<UIPiece> tutorialTempList = [];
    private UIHand? uIHand;
    private GuidePopup? popupGo;
    private Routine? _lateBubble;
    private Rect? _heldArea;

    private static UIMap Board => UIControl.Shown.Host.Require<UIMap>();

    /// <summary>A hand whose drag can no longer be made stays hidden.</summary>
    public void ShowOrHideHand(bool isShow)
    {
        // A window that opens while the step is being staged lets go of the board, and so comes here.
        if (uIHand == null || curStepObject is not { } step)
            return;
        if (isShow && CanDrag(step, step.HandStartPos))
            uIHand.Show();
        else
            uIHand.Hide();
    }

    /// <summary>Puts the pieces that were raised over the mask back among the others.</summary>
    public void ClearTempCanvas()
    {
        foreach (UIPiece piece in tutorialTempList.Where(piece => piece != null))
            piece.RaiseOverMask(false);
        tutorialTempList.Clear();
    }

    // In every frame, because the player may give the window another shape.
    protected override void OnFrame()
    {
        if (curStepObject is { isLockMap: true })
            HeldView.Show(_heldArea ??= HeldView.AreaOf(guideSteps));
    }

    private static UIGrass? GrassAt(Vector2 tile) => Board.Tiles.At(GuideStepObject.CellOf(tile));

    private static bool CanDrag(GuideStepObject step, Vector2 start)
    {
        (UIGrass? from, UIGrass? to) = (GrassAt(start), GrassAt(step.HandEndPos));
        if (from == null || to == null || from == to || from.Piece == null || from.Locked || !from.Piece.data.isDragable)
            return false;
        if (step.Id == MovingStep)
            return to.Piece == null || to.Piece.IsPlaceable();
        return to.Piece != null && from.Piece.data.IsSame(to.Piece.data) && MergeRules.FindPiecesForMerge(Board.Tiles, to, from).Count >= Define.MIN_MERGE_NUM;
    }

    /// <summary>A player who has run ahead will never clear this area or be paid for this quest again.</summary>
    private static bool IsPast(string key) => DataMap.Instance.IsClearArea(key) || DataQuest.Instance.CheckQuestRewarded(key);

    private static void CloseGuideWindows()
    {
        foreach (ModuleEnum window in GuideWindows)
            UIManager.Instance.CloseUI(window);
    }

    /// <returns>A copy of the row, as the step is played.</returns>
    private GuideStepObject Stage(GuideStepObject row)
    {
        GuideStepObject step = row with { isWaiting = row.isWaiting && !row.CompleteCondition.Any(IsPast) };
        if (step.PieceList.Count > 0 && !LayOut(step.PieceList))
            step.isWaiting = false;
        if (step.HasHand)
            step = ShowHand(step);
        if (step.QuestId.Length > 0 && !IsPast(step.QuestId))
            StoryManager.Instance.GuideNewTask([step.QuestId]);
        if (step.ShowModule.Count > 0)
            EventDefine.SHOW_MODULE_GUIDE.Send();
        if (step.PieceId is { uid.Length: > 0 } extra)
            Place(extra.uid, GrassAt(new Vector2(extra.x, extra.y)), actualUnlock: false);
        RaisePieces(step);
        LightTiles(step);
        LookAtCardsTile(step);
        // A step that is over already would only flash its words.
        if (step.isWaiting && step.PopupName.Length > 0)
            ShowPopup(step);
        if (!step.PopupName.Contains("UIGuide4", StringComparison.Ordinal))
            UIManager.Instance.CloseUI(ModuleEnum.UIGuide4Logic);
        return step;
    }

    private void ClearStep()
    {
        if (uIHand != null)
            uIHand.Destory();
        if (popupGo != null)
            popupGo.Close();
        (uIHand, popupGo) = (null, null);
        _lateBubble?.Stop();
        ClearLightList();
        foreach (UIGrassLight light in tutorialLightList.Where(light => light != null))
            light.Hide();
        tutorialLightList.Clear();
    }

    /// <summary>Whatever else lies on the tiles is pushed aside.</summary>
    /// <returns>False: no piece was made, as after a restart within the step.</returns>
    private bool LayOut(IReadOnlyList<string> pieces)
    {
        List<(string Obid, UIGrass Tile)> wanted =
        [
            .. from obid in pieces
               from place in piecePlaceData.GetValueOrDefault(obid, [])
               let tile = Board.Tiles.At(BoardGrid.ToCell(place))
               where tile != null
               select (obid, tile),
        ];
        List<UIGrass> reserved = [.. wanted.Select(each => each.Tile)];
        bool isAnyMade = false;
        foreach ((string obid, UIGrass tile) in wanted)
        {
            if (tile.Piece != null && tile.Piece.obid != obid)
                Board.PushAside(tile, reserved);
            isAnyMade |= Place(obid, tile, actualUnlock: true);
        }
        return isAnyMade;
    }

    private static bool Place(string obid, UIGrass? tile, bool actualUnlock)
    {
        UIPiece? piece = tile != null && tile.Piece == null ? PieceManager.Instance.CreatePieceById(obid, tile) : null;
        if (piece != null)
            piece.FogUnLock(actualUnlock, isFly: false);
        return piece != null;
    }

    /// <summary>The hand sets out from where the last merge has left its piece. A step whose drag cannot be made is over.</summary>
    private GuideStepObject ShowHand(GuideStepObject step)
    {
        DataGuide record = DataGuide.Instance;
        if (step.Id == LastHeldStep)
            record.SetPreHandPos(LastTreeTile);
        Vector2 last = record.GetPreHandPos();
        if (last != step.HandStartPos && step.Id != MovingStep && CanDrag(step, last))
            step = step with { HandStartPos = last, TileLight = [.. step.TileLight, last], MaskTile = [.. step.MaskTile, last] };
        else if (last != step.HandStartPos)
            record.SetPreHandPos(Vector2.Zero);
        (UIGrass? start, UIGrass? end) = (GrassAt(step.HandStartPos), GrassAt(step.HandEndPos));
        if (start == null || end == null || !CanDrag(step, step.HandStartPos))
            return step with { isWaiting = false };
        uIHand = UIHand.Create(start, end);
        uIHand.PlayAnimate();
        Board.CameraMoveToGrass(start);
        return step;
    }

    private void RaisePieces(GuideStepObject step)
    {
        foreach (Vector2 tile in step.MaskTile)
        {
            UIGrass? grass = GrassAt(tile);
            if (grass == null || grass.Piece == null)
                continue;
            grass.Piece.RaiseOverMask(true);
            tutorialTempList.Add(grass.Piece);
        }
    }

    private void LightTiles(GuideStepObject step)
    {
        foreach (Vector2 tile in step.TileLight)
        {
            isShowTips = true;
            UIGrass? grass = GrassAt(tile);
            if (grass != null && (grass.Piece != null || tile == MovingTarget))
                tutorialLightList.Add(UIGrassLight.Show(grass));
        }
    }

    private static void LookAtCardsTile(GuideStepObject step)
    {
        (IReadOnlyList<Vector2> tiles, float below) = step.Id switch
        {
            FiveCard => (step.TileLight, BelowTile),
            CastleCard => (step.MaskTile, BelowTile),
            MagicBallCard => (step.TileLight, 0),
            _ => ([], 0),
        };
        if (tiles is [.., Vector2 last])
            Board.CameraMoveToPos(GuideStepObject.PlaceOf(last) - new Vector2(0, below));
    }

    /// <summary>The number in the template's name says what kind of popup it is.</summary>
    private void ShowPopup(GuideStepObject step)
    {
        switch (step.PopupKind)
        {
            case 3:
                Windows.Guide3(End).Open();
                break;
            case 4 when UIManager.Instance.GetOpenedUI(ModuleEnum.UIGuide4Logic) is UIGuide4Logic words:
                words.UpdateUI(step);
                break;
            case 4:
                Windows.Guide4(step).Open();
                break;
            case 5:
                _lateBubble = After(SecondsUntilBubble, () => Windows.Guide5(OnScreen(30, 10), step.Content).Open());
                break;
            case 6:
                UIManager.Instance.CloseUI(ModuleEnum.UIGuide5Logic);
                _lateBubble = After(SecondsUntilBubble, () => Windows.Guide6(OnScreen(30, 11), End).Open());
                break;
            case 7:
                UIManager.Instance.CloseUI(ModuleEnum.UIGuide9Logic);
                Windows.Guide7(End).Open();
                break;
            default:
                if (step.IsCard)
                    Board.CloseOperation();
                popupGo = GuidePopup.Show(step, End);
                break;
        }

        void End() => Complete(step);

        static Vector2 OnScreen(int x, int y) => UIControl.GameToUiPosition(GuideStepObject.PlaceOf(new Vector2(x, y)));
    }
}
