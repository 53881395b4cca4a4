using System.Numerics;

namespace Engine.Drawing;

/// <summary>Shows a part of the world on the screen: what lies around the place of its object.</summary>
public sealed class Camera : Component
{
    private float _size = 540;

    /// <summary>The one of the scene.</summary>
    public static Camera Main => CanvasTree.Current.SceneCamera;

    /// <summary>The one of all canvases that fit the window.</summary>
    public static Camera Window => CanvasTree.Current.WindowCamera;

    /// <summary>Half the visible height, in world units.</summary>
    public float Size
    {
        get => FitsWindow ? Screen.Size.Y / (2 * Screen.Ratio) : _size;
        set
        {
            MustLive();
            if (FitsWindow)
                throw new InvalidOperationException("This camera always shows the whole design area. To zoom, take the scene's camera: Camera.Main.");
            if (!float.IsFinite(value) || value <= 0)
                throw new ArgumentException($"A camera cannot show {value} units. Its size must be above 0.", nameof(value));
            _size = value;
        }
    }

    /// <summary>Shows as much as the window has room for, in place of its own size.</summary>
    internal bool FitsWindow { get; init; }

    /// <summary>From the world to pixels.</summary>
    internal Matrix3x2 View => ViewOn(Screen.Size);

    public Vector2 ToScreen(Vector2 world) => Vector2.Transform(world, View);

    public Vector2 ToWorld(Vector2 screen)
    {
        Matrix3x2 view = View;
        return (screen - view.Translation) / view.M11;
    }

    /// <summary>
    /// Keeps what it shows now, without any window in front, for a picture of any size in pixels. The result paints it, which
    /// takes seconds for a large one and may be done on any thread.
    /// </summary>
    public Func<Picture> Paint(int width, int height) => Painter.Paint(this, width, height);

    /// <summary>From the world to the pixels of a picture that shows the same height.</summary>
    internal Matrix3x2 ViewOn(Vector2 picture)
    {
        float scale = picture.Y / (2 * Size);
        Vector2 shift = (picture / 2) - (Transform.WorldMatrix.Translation * scale);
        return new Matrix3x2(scale, 0, 0, scale, shift.X, shift.Y);
    }

    /// <summary>The one that shows this object.</summary>
    internal static Camera Of(SceneObject shown)
    {
        Canvas? canvas = Canvas.Around(shown.Transform);
        return canvas is null ? Main : canvas.Eye;
    }
}
