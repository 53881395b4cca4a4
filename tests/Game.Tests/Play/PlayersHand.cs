using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <summary>Touches the island as a player does: looks for the place first, and taps where nothing is in front of it.</summary>
internal sealed class PlayersHand(Stage stage)
{
    /// <summary>Nearer to the edge of the screen, in pixels, the island would move along.</summary>
    private static readonly Vector2 Edge = new(330, 300);

    /// <summary>Seconds until he sees what a touch has done.</summary>
    private const float AfterTouch = 0.5f;

    private static readonly string[] WaysOut = ["LeaveBtn", "CloseBtn", "ContinueBtn", "Mask"];

    /// <summary>A window is open or about to, or a lesson's card is, so the island takes no touches.</summary>
    public static bool HasWindow => UIManager.Instance.WaitOpenUICount() > 0 || GuideManager.Instance.curStepObject is { IsCard: true };

    /// <summary>What he has just failed to tap.</summary>
    public UIPiece? Missed { get; private set; }

    /// <returns>False: something is in front of it, or a window has come.</returns>
    public bool Tap(UIPiece piece)
    {
        Vector2? point = Reach(piece, Island.GetPieceByPicture);
        Missed = point is null ? piece : null;
        TapAt(point);
        return point is not null;
    }

    /// <summary>Drags a piece onto a tile, also onto one that is not on the screen yet.</summary>
    /// <returns>False: he could not take it.</returns>
    public bool Drag(UIPiece piece, UIGrass tile)
    {
        Vector2 target = tile.Transform.Position;
        Missed = null;
        LookAt((piece.Transform.Position + target) / 2);
        if (Reach(piece, Island.GetPieceToDrag) is not { } start)
            return false;
        // The piece hangs on the mouse where it was taken.
        target += Camera.Main.ToWorld(start) - piece.FootPlace;
        stage.Press(start);
        for (int i = 0; i < 40; i++)
        {
            Vector2 wanted = Camera.Main.ToScreen(target);
            Vector2 reached = Vector2.Clamp(wanted, new Vector2(20), Screen.Size - new Vector2(20));
            stage.MoveTo(reached, seconds: 0.1f);
            if (Vector2.Distance(reached, Camera.Main.ToScreen(target)) < 5)
                break;
        }
        stage.Release();
        stage.Run(AfterTouch);
        return true;
    }

    /// <summary>Drags something from the main screen onto a piece.</summary>
    public bool DragOut(string name, UIPiece piece)
    {
        LookAt(piece.Transform.Position);
        if (HasWindow || stage.TryWhere(name) is not { } start || PointOn(piece, Island.GetPieceByPicture) is not { } end)
            return false;
        stage.Press(start);
        stage.MoveTo(end);
        stage.Release();
        stage.Run(1);
        return true;
    }

    /// <returns>False: it is not there, or a window has come in front of it.</returns>
    public bool Click(string name)
    {
        bool isClicked = stage.TryClick(name);
        stage.Run(AfterTouch);
        return isClicked;
    }

    /// <summary>Turns the wheel over the window until a button comes into view.</summary>
    public bool ClickInList(string name)
    {
        const int Turns = 4;
        for (int i = 0; i < 3 * Turns; i++)
        {
            if (stage.TryClick(name))
            {
                stage.Run(0.3f);
                return true;
            }
            stage.Scroll(i < Turns ? -2 : 2, Screen.Size / 2);
            stage.Run(0.3f);
        }
        return false;
    }

    /// <summary>Takes the way out that a window has: its cross, "Go on", its veil, or the plus that it points at.</summary>
    public void Close(UIBase window)
    {
        List<Button> buttons = window.Host.GetAll<Button>();
        string? way = WaysOut.FirstOrDefault(name => buttons.Exists(button => button.Name == name));
        if (window is UIExtraWorkerBuyGuideLogic)
            Click("AddWorkerBtn");
        else if (way is null)
            TapAt(Screen.Size / 2);
        else
            Click($"{window.Name}/{way}");
    }

    /// <summary>Clicks the button of the bubble over a piece. Some bubbles open by themselves; else the piece is tapped first.</summary>
    public void Accept<TBubble>(UIPiece piece, Func<TBubble, Button> button)
        where TBubble : UIBase
    {
        if (Over(piece) == null)
            Tap(piece);
        TBubble? bubble = Over(piece);
        if (bubble == null)
            return;
        LookAt(button(bubble).Transform.Position);
        if (!HasWindow && !bubble.IsDestroyed)
            TapAt(Camera.Main.ToScreen(button(bubble).Transform.ToWorld(button(bubble).RectTransform.Area.Center)));

        TBubble? Over(UIPiece below) => stage.All<TBubble>().FirstOrDefault(each =>
            !each.UIIsClose() && Math.Abs(each.Transform.Position.X - below.Transform.Position.X) < 1 && each.Transform.Position.Y - below.Transform.Position.Y is > 0 and < 600);
    }

    /// <summary>Looks at something small that floats over the island, and taps it.</summary>
    public void TapFloating(Transform what)
    {
        LookAt(what.Position);
        if (!HasWindow && !what.IsDestroyed)
            TapAt(Camera.Main.ToScreen(what.Position));
    }

    /// <summary>Opens the codex at the first tab with a red point, and taps the gifts that the wheel brings into view.</summary>
    public void TakeGiftsOfOnePage()
    {
        Click("CollectionBtn");
        // A window may have come between.
        if (!UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICollectionLogic))
            return;
        CodexTab? tab = stage.All<CodexTab>().FirstOrDefault(tab => tab.HasRedPoint);
        if (tab != null && Click(tab.Name))
            stage.Run(1); // The page glides.
        // A long page makes its rows only when they come into view, so he turns it down to its end and up again.
        const int TurnsOfPage = 50;
        for (int i = 0; i < 2 * TurnsOfPage && tab is { HasRedPoint: true }; i++)
        {
            Transform? gift = stage.All<CodexSlot>().Where(slot => slot.m_Gift.Active).Select(slot => slot.m_Gift.Transform).FirstOrDefault(IsInFront);
            if (gift != null)
                TapAt(Camera.Window.ToScreen(gift.Position));
            else
                stage.Scroll(i < TurnsOfPage ? -2 : 2, Screen.Size / 2);
            stage.Run(0.2f);
        }
        Click("UICollection/CloseBtn");

        static bool IsInFront(Transform gift)
        {
            SceneObject? front = Stage.InFront(Camera.Window.ToScreen(gift.Position));
            return front != null && front.GetInParents<CodexSlot>() == gift.Host.GetInParents<CodexSlot>();
        }
    }

    /// <summary>Brings a place into the middle of the screen, if it is not there. How the island is dragged has tests of its own.</summary>
    public void LookAt(Vector2 world)
    {
        // Meanwhile the game may want to show something else.
        for (int i = 0; i < 5 && (Island.IsCameraMoving || !IsInside(Camera.Main.ToScreen(world), 1)); i++)
        {
            if (!Island.IsCameraMoving)
                Island.CameraMoveToPos(world);
            stage.Run(0.5f);
        }
    }

    /// <summary>Looks for a piece and clears the view to it. Null if something hides it, such as a window that opens or a firefly that passes.</summary>
    /// <param name="piece">Which one.</param>
    /// <param name="at">What such a touch would mean at a place: a drag takes what stands behind a sign, a tap does not.</param>
    private Vector2? Reach(UIPiece piece, Func<Vector2, UIPiece?> at)
    {
        LookAt(piece.Transform.Position);
        if (!HasWindow && PointOn(piece, at) is null)
        {
            // A tap on the meadow closes the bubble that is open. Any other one wants to be tapped itself.
            TapAt(Island.Tiles.Free.Select(tile => Camera.Main.ToScreen(tile.Transform.Position)).Where(IsOpen).Cast<Vector2?>().FirstOrDefault());
            LookAt(piece.Transform.Position);
            if (!HasWindow && PointOn(piece, at) is null)
                TapAt(Camera.Main.ToScreen(piece.Figure!.Value.Center)); // One taps what one sees.
        }
        return HasWindow || piece.AttachGrass == null ? null : PointOn(piece, at);
    }

    public void TapAt(Vector2? pixel)
    {
        if (pixel is not { } point)
            return;
        stage.Press(point);
        stage.Release();
        stage.Run(AfterTouch);
    }

    /// <summary>A place on the screen where a touch reaches thin fog; null if there is none.</summary>
    public static Vector2? PointOnThinFog() => Island.grassList
        .Where(tile => tile.FogStatus == TileFog.Thin).Select(tile => Camera.Main.ToScreen(tile.Transform.Position)).Where(IsOpen).Cast<Vector2?>().FirstOrDefault();

    /// <summary>Somewhere on its picture, the middle first, or else on its bubble.</summary>
    private Vector2? PointOn(UIPiece piece, Func<Vector2, UIPiece?> at)
    {
        Rect figure = piece.Figure!.Value; // One taps what one sees.
        float[] parts = [0.5f, 0.35f, 0.65f, 0.2f, 0.8f, 0.05f, 0.95f];
        IEnumerable<Vector2> points =
            from up in parts
            from right in parts
            let world = new Vector2(figure.X + (right * figure.Width), figure.Y + (up * figure.Height))
            where at(world) == piece && IsOpen(Camera.Main.ToScreen(world))
            select Camera.Main.ToScreen(world);
        IEnumerable<Vector2> bubbles =
            from bubble in stage.All<UILootTips>()
            where Math.Abs(bubble.Transform.Position.X - piece.Transform.Position.X) < 1 && bubble.Transform.Position.Y - piece.Transform.Position.Y is > 0 and < 400
            let pixel = Camera.Main.ToScreen(bubble.Transform.Position + new Vector2(0, bubble.RectTransform.Area.Center.Y))
            where IsInside(pixel, 0) && BubbleAt(pixel) == bubble
            select pixel;
        return points.Concat(bubbles).Cast<Vector2?>().FirstOrDefault();
    }

    private static UILootTips? BubbleAt(Vector2 pixel)
    {
        SceneObject? front = Stage.InFront(pixel);
        return front == null ? null : front.GetInParents<UILootTips>();
    }

    /// <summary>A touch there reaches the island.</summary>
    private static bool IsOpen(Vector2 pixel) => IsInside(pixel, 0) && Stage.InFront(pixel) == null;

    private static bool IsInside(Vector2 pixel, float part) => Vector2.Clamp(pixel, part * Edge, Screen.Size - (part * Edge)) == pixel;
}
