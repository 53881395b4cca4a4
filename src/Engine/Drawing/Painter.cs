/*
 * Walks the sorted canvases, puts what can be seen of them on a draw list and passes that list to
 * the backend. Enter hooks one painter into the frame steps; the static Paint makes a separate one
 * for a single camera. Both ways meet in Gather, which must begin the list before the walk,
 * because culling and clipping read the list's window. Clip and hue are state of that list,
 * carried from one graphic to the next.
 */
using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>Draws all canvases at the end of each frame.</summary>
internal sealed class Painter
{
    private readonly World _world;
    private readonly PicturePages _pages;
    private readonly CanvasTree _canvases;
    private readonly DrawList _list = new();
    private readonly Action _paint;

    /// <summary>Nothing else is painted; null: all cameras.</summary>
    private Camera? _only;

    private Painter(World world, CanvasTree canvases)
    {
        _world = world;
        _canvases = canvases;
        _pages = world.Service<PicturePages>();
        _paint = Paint;
    }

    /// <summary>Adds drawing to the frames of a game.</summary>
    public static void Enter(World world)
    {
        CanvasTree canvases = world.Service<CanvasTree>();
        world.Drawings = canvases;
        world.At(FrameStep.Window, canvases.FitWindow);
        world.At(FrameStep.LateFrames, world.Service<ViewWatches>().Look);
        world.At(FrameStep.Drawing, new Painter(world, canvases).PaintIfSeen);
    }

    /// <inheritdoc cref="Camera.Paint"/>
    public static Func<Picture> Paint(Camera camera, int width, int height)
    {
        World world = World.Current;
        var painter = new Painter(world, CanvasTree.Current) { _only = camera };
        // The canvases are walked before this returns, not when the returned function runs.
        painter.Gather(width, height);
        return painter._list.Paint(world.Backend);
    }

    private void PaintIfSeen()
    {
        if (!_world.Backend.Skips(_paint))
            Paint();
    }

    private void Paint()
    {
        (int width, int height) = _world.Backend.Window;
        // Comes before Gather, because KeepPictures picks its items by this frame number.
        _pages.NextFrame();
        Gather(width, height);
        _list.Send(_world.Backend);
    }

    private void Gather(int width, int height)
    {
        _list.Begin(width, height);
        List<(Canvas Canvas, int Turn)> sorted = _canvases.Sorted;
        for (int i = 0; i < sorted.Count; i++)
            Paint(sorted[i].Canvas);
    }

    private void Paint(Canvas canvas)
    {
        if (_only is not null && !ReferenceEquals(canvas.Eye, _only))
            return;
        Matrix3x2 view = _only is null ? canvas.Eye.View : _only.ViewOn(_list.Window.Size);
        KeepPictures(canvas.Content.Items, view);
        // The window carried back into the world, so that items can be passed over before their
        // matrices are multiplied. A view that has no inverse gives an empty rectangle.
        Rect world = Matrix3x2.Invert(view, out Matrix3x2 back) ? _list.Window.Under(back) : default;
        Rect open = default;
        float alpha = 1;
        Surroundings around = default;
        bool isNew = true;
        foreach (ref CanvasContent.Item item in canvas.Content.Items)
        {
            if (!item.MayTouch(world))
                continue;
            if (item.Graphic is not { } graphic)
            {
                if (item.Canvas is { OwnSorting: false } inner)
                    Paint(inner);
                // An inner canvas may have set another clip on the list, so the next graphic sets
                // its own anew, even if its surroundings are the same as before.
                isNew = true;
                continue;
            }
            if (isNew || !around.IsSame(item.Around))
            {
                isNew = false;
                around = item.Around;
                alpha = around.Group is null ? 1 : around.Group.WholeAlpha;
                // Clips are reckoned in pixels of the window.
                open = around.Clip is null || _only is not null ? _list.Window : _list.Window.Common(around.Clip.Open);
                _list.Clip((int)open.X, (int)open.Y, (int)open.Width, (int)open.Height);
            }
            // Comes before the test of alpha and clip: a graphic that is faded out or clipped away
            // still gets the frame number.
            graphic.Transform.LiesInView(_world.Clock.Frame);
            if (alpha > 0 && open is { Width: > 0, Height: > 0 })
                Paint(graphic, view, alpha, open);
        }
    }

    /// <summary>Each frame asks some of the graphics, in view or not.</summary>
    private void KeepPictures(ReadOnlySpan<CanvasContent.Item> items, in Matrix3x2 view)
    {
        Rect window = _list.Window;
        float margin = window.Height / 2;
        // Half a window height more on each side: 1920 by 1080 gives a corner at -540, -540 and a
        // size of 3000 by 2160.
        var near = new Rect(-margin, -margin, window.Width + (2 * margin), window.Height + (2 * margin));
        // The items take turns: if a round had 4 frames, frame 6 would ask items 2, 6, 10 and so
        // on, and frame 7 items 3, 7, 11.
        for (int i = (int)(_pages.Frame % PicturePages.FramesOfRound); i < items.Length; i += PicturePages.FramesOfRound)
            items[i].Graphic?.KeepPictures(view, near);
    }

    private void Paint(Graphic graphic, in Matrix3x2 view, float alpha, in Rect open)
    {
        if (!graphic.IsOn)
            return;
        Matrix3x2 toPixels = graphic.Transform.WorldMatrix * view;
        // An error in reckoning the extent is caught like one in drawing; if Reports returns
        // false, it goes on to the caller.
        try
        {
            if (!graphic.Extent.Under(toPixels).Touches(open))
                return;
            if (graphic.Hue == 0)
                graphic.Draw(_list, toPixels, alpha);
            else
                PaintWithHue(graphic, toPixels, alpha);
        }
        catch (Exception error) when (_world.Reports(error, graphic))
        {
            // It would fail in each frame from now on.
            graphic.Enabled = false;
        }
    }

    private void PaintWithHue(Graphic graphic, in Matrix3x2 toPixels, float alpha)
    {
        _list.TurnHue(graphic.Hue);
        try
        {
            graphic.Draw(_list, toPixels, alpha);
        }
        finally
        {
            // Needed after an error too, which Paint may swallow: graphics with hue 0 do not set
            // it and would be drawn with this one.
            _list.TurnHue(0);
        }
    }
}
