using System.Numerics;

namespace Engine.Drawing;

/// <summary>Draws all canvases at the end of each frame.</summary>
internal sealed class Painter
{
    private readonly World _world;
    private readonly CanvasTree _canvases;
    private readonly DrawList _list = new();
    private Rect _window;

    private Painter(World world, CanvasTree canvases)
    {
        _world = world;
        _canvases = canvases;
    }

    /// <summary>Adds drawing to the frames of a game.</summary>
    public static void Enter(World world)
    {
        CanvasTree canvases = world.Service<CanvasTree>();
        world.Drawings = canvases;
        world.At(FrameStep.Window, canvases.FitWindow);
        world.At(FrameStep.LateFrames, world.Service<ViewWatches>().Look);
        world.At(FrameStep.Drawing, new Painter(world, canvases).Paint);
    }

    private void Paint()
    {
        (int width, int height) = _world.Backend.Window;
        _window = new Rect(0, 0, width, height);
        _list.Begin(width, height);
        List<(Canvas Canvas, int Turn)> sorted = _canvases.Sorted;
        for (int i = 0; i < sorted.Count; i++)
            Paint(sorted[i].Canvas);
        _list.Send(_world.Backend);
    }

    private void Paint(Canvas canvas)
    {
        Matrix3x2 view = canvas.Eye.View;
        Rect open = default;
        float alpha = 1;
        Surroundings around = default;
        bool isNew = true;
        foreach (ref readonly CanvasContent.Item item in canvas.Content.Items)
        {
            if (item.What is Canvas inner)
            {
                Paint(inner);
                isNew = true;
                continue;
            }
            if (isNew || !around.IsSame(item.Around))
            {
                isNew = false;
                around = item.Around;
                alpha = around.Group is null ? 1 : around.Group.WholeAlpha;
                open = around.Clip is null ? _window : _window.Common(around.Clip.Open);
                _list.Clip((int)open.X, (int)open.Y, (int)open.Width, (int)open.Height);
            }
            if (alpha > 0 && open is { Width: > 0, Height: > 0 })
                Paint((Graphic)item.What, view, alpha, open);
        }
    }

    private void Paint(Graphic graphic, in Matrix3x2 view, float alpha, in Rect open)
    {
        if (!graphic.IsOn)
            return;
        Matrix3x2 toPixels = graphic.Transform.WorldMatrix * view;
        try
        {
            if (graphic.Extent.Under(toPixels).Touches(open))
                graphic.Draw(_list, toPixels, alpha);
        }
        catch (Exception error) when (_world.Reports(error, graphic))
        {
            // It would fail in each frame from now on.
            graphic.Enabled = false;
        }
    }
}
