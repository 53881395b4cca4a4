/*
 * Builds a board of tiles, clouds and pieces on its first frame and then lets fingers move it.
 * Press picks the held piece, Follow drags it or else the view, and Release lands it or reports a
 * tap through Tapped; a pinch zooms instead. The map of cells keeps a dragged piece at its old
 * cell until Land settles it. Some pieces have a coin bubble, which Move carries along with them.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere.Demos.Meadow;

/// <summary>A demo island of a thousand pieces. They can be dragged and tapped; elsewhere a finger moves the view, and two zoom.</summary>
internal sealed class MeadowBoard : Component
{
    private const float Nearest = 312;
    private const float Farthest = 600;
    private const float SecondsToLand = 0.18f;

    /// <summary>A finger that moves less than this, in pixels at 1080 lines, has tapped.</summary>
    private const float TapDistance = 10;

    private readonly Dictionary<GridCell, UIPieceBase> _pieces = [];
    private readonly Dictionary<UIPieceBase, SceneObject> _bubbles = [];
    private UIPieceBase? _held;
    /// <summary>
    /// The cell that the held piece was lifted from. Land still reads it after Release has cleared
    /// _held.
    /// </summary>
    private GridCell _from;
    private Vector2 _grip;

    public Action<UIPieceBase>? Tapped { get; set; }

    public IReadOnlyCollection<UIPieceBase> Pieces => _pieces.Values;

    private Image Ring => Host.Child("Ring").Host.Require<Image>();

    /// <summary>Brings a piece into the middle of the view.</summary>
    public void Show(UIPieceBase piece)
    {
        Camera.Main.Transform.MoveTo(piece.Transform.Position, 0.4f);
        piece.animate.Play("effects_building_click1");
    }

    public void Take(UIPieceBase piece)
    {
        // The cell is worked out from the piece's place, and the effect needs that place too, so
        // the piece is destroyed last.
        _pieces.Remove(CellOf(piece));
        if (_bubbles.Remove(piece, out SceneObject? bubble))
            bubble.Destroy();
        Templates.Make("Prefabs/Effects/effects_buidingcompose", Host).Transform.Position = piece.Transform.Position;
        piece.Host.Destroy();
    }

    protected override void OnFirstFrame()
    {
        Drift("Sea", new Vector2(1024, 340), 170);
        Drift("Glints", new Vector2(-1024, 372), 93);
        Camera.Main.Transform.Position = BoardGrid.ToWorld(new GridCell(21, 21));
        Camera.Main.Size = 470;
        Plant();
        Listen(Fingers.Down, Press);
        Listen(Fingers.Up, Release);
    }

    protected override void OnFrame()
    {
        // A pinch goes first; otherwise there must be exactly one finger, and it must have started
        // off the UI.
        if (Fingers.Pinch is { } pinch)
            Zoom(pinch);
        else if (Fingers.All is [{ StartedOverUI: false } finger])
            Follow(finger);
    }

    /// <summary>High things take touches with their lower part only, or one could not reach what stands behind them.</summary>
    private static bool IsUnder(UIPieceBase piece, Finger finger)
    {
        RectTransform picture = piece.uiImage.RectTransform; // Its foot is at 0, 0.
        Vector2 at = picture.ToLocal(Camera.Main.ToWorld(finger.Position));
        // A picture with its top at 200 takes touches from 40 below its foot to 140 above it, and
        // less than 60 to either side.
        return MathF.Abs(at.X) < 60 && at.Y > -40 && at.Y < picture.Area.Top * 0.7f;
    }

    /// <summary>
    /// Adds back the foot that PlaceIn takes off, so that the two undo each other.
    /// </summary>
    private static GridCell CellOf(UIPieceBase piece) => BoardGrid.CellAt(piece.Transform.LocalPosition + new Vector2(0, BoardGrid.Foot));

    private static Vector2 PlaceIn(GridCell cell) => BoardGrid.ToWorld(cell) - new Vector2(0, BoardGrid.Foot);

    private void Drift(string layer, Vector2 way, float seconds) => Host.Child(layer).LocalMoveTo(way, seconds).Ease(Eases.Linear).Loop();

    private void Plant()
    {
        SceneObject tile = Host.Child("Ground/Tile").Host;
        SceneObject cloud = Host.Child("Pieces/Cloud").Host;
        // The fixed seed gives the same board each time. Clouds and pieces draw from it in turn,
        // so one draw more or less changes all that follow.
        var random = new Random(5);
        foreach (GridCell cell in MeadowPlan.Cells)
        {
            Place(tile, cell, MeadowPlan.Tile(cell));
            // A draw of 0 to 4 picks picture 1 to 5. A larger sum of x and y lies further in
            // front.
            if (MeadowPlan.IsCloud(cell))
                Place(cloud, cell, $"fog_thick_{random.Next(5) + 1}").Order = cell.x + cell.y;
            else if (_pieces.Count < MeadowPlan.Pieces && MeadowPlan.Piece(cell, random) is { } picture)
                Plant(cell, picture);
        }
    }

    private static Transform Place(SceneObject sample, GridCell cell, [ContentName(ContentKind.Sprite)] string picture)
    {
        SceneObject placed = sample.Copy();
        // The parent comes first, because the local position below is relative to it.
        placed.Transform.SetParent(sample.Transform.Parent, keepPlace: false);
        placed.Require<Image>().Sprite = Sprites.Get(picture);
        placed.Transform.LocalPosition = BoardGrid.ToWorld(cell);
        placed.Active = true;
        return placed.Transform;
    }

    private void Plant(GridCell cell, [ContentName(ContentKind.Sprite)] string picture)
    {
        const int PiecesForOneBubble = 12;
        SceneObject made = Templates.Make("Prefabs/UI/UIPiece", Host.Child("Pieces").Host);
        UIPieceBase piece = made.Require<UIPieceBase>();
        made.Name = $"Piece{_pieces.Count}";
        made.Transform.LocalPosition = PlaceIn(cell);
        made.Transform.Order = cell.x + cell.y;
        piece.uiImage.Sprite = Sprites.Get(picture);
        _pieces[cell] = piece;
        // The new piece is already counted, so the twelfth, named Piece11, gets the first bubble
        // and Piece23 the next.
        if (_pieces.Count % PiecesForOneBubble != 0)
            return;
        SceneObject bubble = Templates.Make("Prefabs/UI/UILootTips", Host.Child("Bubbles").Host);
        bubble.Require<UILootTipsBase>().uiIcon.Sprite = Sprites.Get("img_coin");
        bubble.Transform.LocalPosition = made.Transform.LocalPosition;
        bubble.Require<Button>().Clicked = () => bubble.Require<Animator>().Play("out", () => bubble.Active = false);
        _bubbles[piece] = bubble;
    }

    private void Press(Finger finger)
    {
        if (finger.StartedOverUI || _held != null)
            return;
        // The front one, where two overlap.
        _held = _pieces.Values.Where(piece => IsUnder(piece, finger)).MaxBy(piece => piece.Transform.Order);
        if (_held == null)
            return;
        _from = CellOf(_held);
        // Keeps the gap between finger and piece, so that the piece does not jump to the finger
        // when the drag begins.
        _grip = _held.Transform.Position - Camera.Main.ToWorld(finger.Position);
    }

    private void Follow(Finger finger)
    {
        if (_held == null)
        {
            // Moves the view against the finger: if that goes 30 to the right in the world, the
            // view goes 30 to the left and the ground stays under it.
            Look(Camera.Main.Transform.Position + Camera.Main.ToWorld(finger.Last) - Camera.Main.ToWorld(finger.Position));
            return;
        }
        if (!IsDrag(finger))
            return;
        Move(_held, Camera.Main.ToWorld(finger.Position) + _grip);
        // In front of everything during the drag; Land gives it the order of its cell again.
        _held.Transform.Order = int.MaxValue;
        GridCell to = CellOf(_held);
        Ring.Host.Active = true;
        Ring.Sprite = Sprites.Get(IsFree(to) ? "ring_place" : "ring_blocked");
        Ring.Transform.LocalPosition = BoardGrid.ToWorld(to);
    }

    private void Release(Finger finger)
    {
        if (_held == null)
            return;
        UIPieceBase piece = _held;
        // Cleared before Tapped is called, so that a handler which takes the piece away leaves
        // none held.
        _held = null;
        Ring.Host.Active = false;
        if (IsDrag(finger))
            Land(piece);
        else if (!finger.WasTakenAway)
            Tapped?.Invoke(piece);
    }

    private void Land(UIPieceBase piece)
    {
        GridCell to = CellOf(piece);
        if (IsFree(to))
        {
            // Removing comes before adding, since both cells are the same when a piece is dropped
            // where it came from.
            _pieces.Remove(_from);
            _pieces[to] = piece;
            Sounds.Play("place");
        }
        else
        {
            to = _from;
            Sounds.Play("refuse");
        }
        piece.Transform.Order = to.x + to.y;
        Vector2 start = piece.Transform.LocalPosition;
        // The map is settled already; only the picture and its bubble glide from the place of the
        // drop to the cell.
        Tween.Value(piece, 0, 1, SecondsToLand, part => Move(piece, Vector2.Lerp(start, PlaceIn(to), part)));
    }

    private void Move(UIPieceBase piece, Vector2 place)
    {
        piece.Transform.LocalPosition = place;
        if (_bubbles.TryGetValue(piece, out SceneObject? bubble))
            bubble.Transform.LocalPosition = place;
    }

    /// <summary>
    /// The piece's own cell counts as free, as the map still holds it there during the drag.
    /// </summary>
    private bool IsFree(GridCell cell) => !MeadowPlan.IsCloud(cell) && (cell == _from || !_pieces.ContainsKey(cell));

    /// <summary>
    /// At a ratio of 2 the limit is 20 pixels; below 1 it stays at 10.
    /// </summary>
    private static bool IsDrag(Finger finger) => Vector2.Distance(finger.Start, finger.Position) > TapDistance * MathF.Max(1, Screen.Ratio);

    private void Zoom(Pinch pinch)
    {
        // Pinch.Now is a divisor below.
        if (pinch.Now <= 0)
            return;
        Vector2 below = Camera.Main.ToWorld(pinch.Center);
        // Fingers that go from 100 to 200 apart halve the size: 600 would become 300 and is held
        // at 312.
        Camera.Main.Size = Math.Clamp(Camera.Main.Size * pinch.Before / pinch.Now, Nearest, Farthest);
        // Shifts the view so that the point under the pinch is there again after the change of
        // size.
        Look(Camera.Main.Transform.Position + below - Camera.Main.ToWorld(pinch.Center));
    }

    /// <summary>Moves the view, but not away from the island, whose middle is 0, 0.</summary>
    private static void Look(Vector2 at)
    {
        // The limit is a diamond. At 3000, 1700 the sum is 2, so the view is pulled back to 1500,
        // 850; with a sum of 1 or less it stays as asked.
        float away = (MathF.Abs(at.X) / 3000) + (MathF.Abs(at.Y) / 1700);
        Camera.Main.Transform.Position = at / MathF.Max(1, away);
    }
}
