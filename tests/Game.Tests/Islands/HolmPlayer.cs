/*
 * Plays an event island as a person would, through clicks and drags at places that nothing covers.
 * Each round of Play first answers an open window and otherwise makes the first move that
 * succeeds, in the fixed order of Move. A move returns its name, which is counted in Done, or null
 * if it was not possible, and then the next one is tried. Board moves go through Reach, which
 * turns the view to a piece and finds a visible spot of it.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>Plays an event island with the mouse and spends no crystal. Only the view is moved for him.</summary>
/// <param name="stage">The game.</param>
/// <param name="group">So many pieces he gathers for a merge, unless he is short of room or a fog waits for the result.</param>
/// <param name="obeysArrow">He exchanges whatever he can at once, because an arrow points there.</param>
internal sealed class HolmPlayer(Stage stage, int group, bool obeysArrow = false)
{
    /// <summary>
    /// With fewer free tiles he opens no chest, exchanges nothing, leaves fireflies alone and
    /// merges by threes.
    /// </summary>
    private const int LittleRoom = 4;

    /// <summary>Buildings from this level on are too dear for an exchange, once no fog waits for a creature.</summary>
    private const int DearLevel = 5;

    /// <summary>
    /// A dialogue takes several clicks and so several rounds; this keeps it from entering Scenes
    /// more than once.
    /// </summary>
    private readonly HashSet<UIStoryLogic> _heard = [];

    /// <summary>How often he has done what.</summary>
    public SortedDictionary<string, int> Done { get; } = [];

    /// <summary>The dialogues that he has seen on the island, by their first lines.</summary>
    public List<string> Scenes { get; } = [];

    /// <summary>
    /// A new list at each call, so a move may change the board while he goes through it.
    /// </summary>
    private static List<Piece> InReach => [.. Land.Tiles.All.Where(tile => tile is { IsOpen: true, IsLocked: false }).Select(tile => tile.Piece).OfType<Piece>()];

    private static int Room => Island.GetEmptyGrassCount();

    /// <summary>
    /// The locks of areas that do not exist yet. An area without locks adds nothing.
    /// </summary>
    private static IEnumerable<string> WantedByFog => Land.areaList.Where(area => !Saved.IsExistArea(area.Uid)).SelectMany(area => area.Locks ?? []);

    /// <summary>
    /// The topmost open window that he can answer: a story, or one with a way out. Windows with
    /// neither are passed over, as he would wait for them forever.
    /// </summary>
    private static UIBase? Front => Enum.GetValues<ModuleEnum>().Where(module => module != ModuleEnum.UIFrameLogic && UIManager.Instance.IsExistAndOpenedUI(module))
        .OrderBy(UIManager.Instance.GetUIIndex).Select(UIManager.Instance.GetOpenedUI).LastOrDefault(window => window is UIStoryLogic || WayOut(window) != null);

    public void Play(TimeSpan time)
    {
        // Measured by the clock of the stage, which moves only when the stage is run.
        for (DateTime end = stage.Now + time; stage.Now < end;)
        {
            int crystals = DataUser.Instance.dataUserSave.crystal;
            string? deed = AnswerWindow() ?? (Land.IsArriving ? null : Move());
            Count(deed ?? "waiting");
            // Crystals may be earned but never spent, whatever he did in this round.
            Assert.That(DataUser.Instance.dataUserSave.crystal, Is.AtLeast(crystals), deed);
            stage.Run(deed is null ? 3 : 1);
        }
    }

    /// <summary>Deals with all that is open or waits.</summary>
    public void AnswerWindows()
    {
        for (int tries = 0; AnswerWindow() is not null; tries++)
        {
            Assert.That(tries, Is.LessThan(60), "The windows never end.");
            stage.Run(1);
        }
    }

    /// <summary>
    /// The order of the names is the order of preference: a window with both LeaveBtn and CloseBtn
    /// is left by LeaveBtn. Whether the button can be reached is left to Click.
    /// </summary>
    private static Button? WayOut(UIBase? window) =>
        window == null ? null : ((string[])["LeaveBtn", "ContinueBtn", "OpenBtn", "CloseBtn", "MaskBtn"]).Select(name => window.Host.GetAll<Button>().Find(button => button.Name == name)).FirstOrDefault(button => button != null);

    /// <summary>
    /// A hit on a part of a button or sprite counts as a hit on the whole, since the parents are
    /// searched too.
    /// </summary>
    private static T? At<T>(Vector2 pixel)
        where T : Component
    {
        SceneObject? front = Stage.InFront(pixel);
        return front == null ? null : front.GetInParents<T>();
    }

    private static bool IsSketch(Piece piece) => piece.data is EventBuildingData { isFake: true };

    /// <summary>
    /// The last character is the level, so E99_B2 becomes E99_B3.
    /// </summary>
    private static string Better(Piece piece) => piece.obid[..^1] + (char)(piece.obid[^1] + 1);

    /// <summary>
    /// Steps that lead off the board give null and are dropped.
    /// </summary>
    private static IEnumerable<TileData> Beside(TileData tile) =>
        new[] { (0, 1), (1, 0), (0, -1), (-1, 0) }.Select(step => Land.Tiles.At(tile.Cell.Step(step.Item1, step.Item2))).OfType<TileData>();

    private static bool IsUsable(TileData tile) => tile is { IsOpen: true, IsLocked: false, Occupant: null or { isDragable: true } };

    /// <summary>Tiles that touch each other, as many as possible with this piece on them already.</summary>
    private static List<TileData> Bed(TileData start, string obid, int count)
    {
        // Grows tile by tile from the start: first to a neighbour that holds the piece already,
        // then to an empty one, then to one with another movable piece. It stops early when no
        // usable neighbour is left, so the caller has to check the size.
        List<TileData> bed = [start];
        while (bed.Count < count && bed.SelectMany(Beside).Where(IsUsable).Except(bed).MinBy(tile => tile.Occupant?.obid == obid ? 0 : tile.Occupant is null ? 1 : 2) is { } next)
            bed.Add(next);
        return bed;
    }

    private void Count(string deed) => Done[deed] = Done.GetValueOrDefault(deed) + 1;

    /// <summary>The exchange comes last: creatures drop what the next one asks for, so it can go on for a whole visit.</summary>
    private string? Move() => ClearFog() ?? Collect() ?? Build() ?? (obeysArrow ? Exchange() : null) ?? Merge() ?? OpenChest() ?? Cut() ?? CatchFirefly() ?? Exchange();

    private string? AnswerWindow()
    {
        if (Front == null)
            return null;
        // Lets a window finish opening or closing before he looks again; it may have gone by
        // itself meanwhile.
        stage.Run(1.2f);
        UIBase? front = Front;
        if (front == null)
            return "watching a window go";
        // Read before the click, which may close the window.
        string name = front.Name;
        if (front is UIStoryLogic story && !stage.All<Button>().Any(button => button.Name == "ContinueBtn" && Click(button)))
        {
            // Noted before the click that moves the dialogue on, and only on the island.
            if (RushIsland.IsShown && _heard.Add(story))
                Scenes.Add(string.Join(' ', story.Host.GetAll<Label>().Select(label => label.Text)));
            Click(Screen.Size / 2);
        }
        else if (WayOut(front) is { } button && !Click(button))
        {
            return $"covered {name}";
        }
        return $"window {name}";
    }

    private string? ClearFog()
    {
        if (stage.All<UILandClearFogLogic>() is not [var offer, ..])
            return null;
        // The button lies on the board, so it can be clicked only once the view is there and a
        // frame has passed.
        Camera.Main.Transform.Position = offer.Transform.Position;
        stage.Frame();
        return Click("ClearFogBtn") ? "clearing fog" : null;
    }

    /// <summary>
    /// Any does the work here and in the moves below: it tries one piece after another and stops at
    /// the first success, so a round has one deed. The order of the cases matters too, as a working
    /// obstacle must not reach the case for loot.
    /// </summary>
    private string? Collect() =>
        InReach.Where(piece => piece switch
        {
            EnergyPiece => true,
            CurrencyPiece => piece.data.pieceType.level > 1,
            ChestPiece chest => chest.GetSuperChestLoot() is not null,
            ObstaclePiece { isWorking: true } obstacle => obstacle.GetCalTimeRemaining() <= 30,
            ObstaclePiece or EventSpecialPiece => piece.data.loots.Count > 0 && Room > 0,
            _ => false,
        }).Any(piece => Tap(piece, wait: piece is ChestPiece ? 3 : 0)) ? "collecting" : null;

    /// <summary>
    /// He taps only sketches he can pay for. If the real building is unknown, the comparison with
    /// null is false and the sketch is skipped.
    /// </summary>
    private string? Build() =>
        InReach.OfType<EventBuildingPiece>().Where(piece => IsSketch(piece) && !piece.IsUnderConstruction)
            .Where(piece => PieceManager.Instance.GetPieceById(((EventBuildingData)piece.data).GetRealObid())?.exchangePrice.Values.Sum() <= Energy)
            .Any(piece => Tap(piece, wait: 0.6f) && Click("BuidlingBtn")) ? "building" : null;

    private string? Exchange()
    {
        bool needsCreatures = WantedByFog.Any(obid => PieceDataFactory.Create(obid) is EventSpecialData);
        // E99_B5 has level 5 and is dear, E99_B4 is not. Nothing is dear while a fog waits for a
        // creature or when he obeys the arrow.
        bool IsDear(RuleObject need) => !obeysArrow && PieceDataFactory.Create(need.Uid) is EventBuildingData && !needsCreatures && need.Uid[^1] - '0' >= DearLevel;
        return Room >= LittleRoom && InReach.OfType<NPCPiece>()
            .Where(host => EventChangeManager.Instance.CheckNeeds(host.index).ready && EventChangeManager.Instance.GetNeedList(host.index)?.Any(IsDear) == false)
            .Any(host => Tap(host, wait: 1) && Click("BtnExchange", wait: 2)) ? "exchanging" : null;
    }

    private string? Merge()
    {
        List<string> wanted = [.. WantedByFog];
        // The most numerous kind comes first. The check of LargestGroup applies to all three sorts
        // of pieces.
        List<List<Piece>> kinds = [.. InReach.Where(piece => piece is EventBuildingPiece or EventSpecialPiece or CurrencyPiece && piece.data.LargestGroup > 0)
            .GroupBy(piece => piece.obid).OrderByDescending(kind => kind.Count()).Select(kind => kind.ToList())];
        foreach (List<Piece> kind in kinds.Where(kind => kind.Count >= Define.MIN_MERGE_NUM))
        {
            // With a group of 5 he leaves four E99_B2 lying, unless room is short or a fog waits
            // for E99_B3; then three are merged at once.
            bool isUrgent = Room < LittleRoom || wanted.Contains(Better(kind[0]));
            if (kind.Count >= group && Gather(kind, group))
                return $"merging {group}";
            if (isUrgent && Gather(kind, Define.MIN_MERGE_NUM))
                return "merging 3";
        }
        return null;
    }

    /// <summary>Lays all but one side by side, and drops that one on them.</summary>
    private bool Gather(List<Piece> kind, int count)
    {
        string obid = kind[0].obid;
        // Of all complete beds he takes the one with the most of these pieces in place, which
        // needs the fewest drags. For a merge of 5 the bed has four tiles.
        List<TileData>? bed = Land.Tiles.All.Where(IsUsable).Select(tile => Bed(tile, obid, count - 1)).Where(tiles => tiles.Count == count - 1)
            .MaxBy(tiles => tiles.Count(tile => tile.Occupant?.obid == obid));
        if (bed is null)
            return false;
        // Takes a piece that is not part of the bed yet, and stops when a window has opened.
        bool Bring(TileData to) => Front == null && kind.Where(piece => piece.AttachTileData is { } tile && !bed.Contains(tile)).Any(piece => Drag(piece, to));
        // Each tile is checked after its drag, and the last piece is dropped only when the bed is
        // full. After a failure the pieces stay where they are, and the next search for a bed
        // counts them.
        return bed.Where(tile => tile.Occupant?.obid != obid).All(tile => Bring(tile) && tile.Occupant?.obid == obid) && Bring(bed[0]);
    }

    private string? OpenChest() => Room >= LittleRoom && InReach.OfType<ChestPiece>().Any(chest => Tap(chest, wait: 0.6f)) ? "opening a chest" : null;

    /// <summary>He finishes what he has begun, and leaves his energy to a sketch that waits for it.</summary>
    private string? Cut() =>
        Room > 0 && !InReach.Exists(piece => IsSketch(piece) && piece.data.startTime == 0) && InReach.OfType<ObstaclePiece>()
            .Where(piece => !piece.isWorking && piece.data.loots.Count == 0 && piece.Obstacle.GetObstacleEnergyCost() <= Energy)
            .OrderByDescending(piece => piece.Obstacle.cutTimes).Any(piece => Tap(piece, wait: 0.6f) && Click("ClickBtn")) ? "cutting" : null;

    private string? CatchFirefly()
    {
        if (Room < LittleRoom)
            return null;
        // Only fireflies above grass are tried.
        foreach (UILandFireflySprite firefly in stage.All<UILandFireflySprite>().Where(sprite => sprite.IsFlying && Land.GetTileDataByWorldPos(sprite.Transform.Position) is { isGrass: true }))
        {
            Camera.Main.Transform.Position = firefly.Transform.Position;
            stage.Frame();
            // Worked out after the frame, because both the view and the firefly have moved.
            Vector2 place = Camera.Main.ToScreen(firefly.Transform.Position);
            if (At<UILandFireflySprite>(place) == null)
                continue;
            Click(place);
            return "catching";
        }
        return null;
    }

    /// <summary>Looks at a piece, and finds a spot of it that nothing covers.</summary>
    private Vector2? Reach(Piece piece)
    {
        if (piece.AttachTileData is not { IsLocked: false } tile || Front != null)
            return null;
        // The bubble of the piece touched last could cover this one.
        if (Island.lastPiece != null)
            TapGround();
        LookAt(tile);
        stage.Frame();
        // Asked again, since the tap and the frame may have changed the board.
        if (piece.AttachTileData is null || piece.Figure is not { } figure)
            return null;
        // The middle comes first, then places further out: 5 by 5 makes 25 spots at most.
        float[] parts = [0.5f, 0.3f, 0.7f, 0.1f, 0.9f];
        foreach (Vector2 spot in parts.SelectMany(up => parts.Select(right => new Vector2(figure.X + (right * figure.Width), figure.Y + (up * figure.Height)))))
        {
            // The spot must show this piece and not a neighbour drawn over it, and no button or
            // window may lie in front. It stays a place in the world, as the view may still move.
            if (Island.GetPieceByPicture(spot) == piece && Stage.InFront(Camera.Main.ToScreen(spot)) == null)
                return spot;
        }
        Count("missing a covered piece");
        return null;
    }

    /// <summary>Closes the bubble of the piece that was touched last.</summary>
    private void TapGround()
    {
        var screen = new Rect(0, 0, Screen.Size.X, Screen.Size.Y);
        // The cast makes the default null; without it, finding no ground would look like a place
        // at zero.
        Vector2? ground = Land.Tiles.All.Where(tile => tile is { IsOpen: true, Occupant: null }).Select(tile => Camera.Main.ToScreen(BoardGrid.ToWorld(tile.Cell)))
            .Where(place => screen.Contains(place) && Stage.InFront(place) == null).Cast<Vector2?>().FirstOrDefault();
        if (ground is { } free)
            Click(free);
    }

    /// <summary>
    /// True means that the piece was clicked, not that anything came of it.
    /// </summary>
    private bool Tap(Piece piece, float wait)
    {
        if (Reach(piece) is not { } spot)
            return false;
        Click(Camera.Main.ToScreen(spot));
        stage.Run(wait);
        return true;
    }

    private bool Drag(Piece piece, TileData to)
    {
        if (Reach(piece) is not { } spot)
            return false;
        // Keeps the grip: if the spot lies 10 above the foot of the piece, the pointer is released
        // 10 above the place of the tile.
        Vector2 target = BoardGrid.ToWorld(to.Cell) + spot - piece.FootPlace;
        stage.Press(Camera.Main.ToScreen(spot));
        stage.MoveTo(Camera.Main.ToScreen(spot) + new Vector2(60, 0));
        LookAt(to);
        stage.Frame();
        // Converted only now, because the view has turned to the target since the press.
        stage.MoveTo(Camera.Main.ToScreen(target), seconds: 0);
        stage.Release();
        stage.Run(0.4f);
        return true;
    }

    private bool Click(string name, float wait = 0)
    {
        // Several buttons may share the name; the first that is not covered gets the click.
        if (!stage.All<Button>().Any(button => button.Name == name && Click(button)))
            return false;
        stage.Run(wait);
        return true;
    }

    /// <returns>False: something covers it.</returns>
    private bool Click(Button button)
    {
        Vector2 middle = button.Transform.ToWorld(button.RectTransform.Area.Center);
        // It belongs either to a window or to a bubble.
        foreach (Vector2 place in (Vector2[])[Camera.Window.ToScreen(middle), Camera.Main.ToScreen(middle)])
        {
            if (At<Button>(place) != button)
                continue;
            Click(place);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Checks nothing itself; what lies in front at this pixel gets the click.
    /// </summary>
    private void Click(Vector2 place)
    {
        stage.Press(place);
        stage.Release();
    }
}
