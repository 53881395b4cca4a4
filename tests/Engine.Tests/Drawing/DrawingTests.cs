using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;

namespace Engine.Tests.Drawing;

/// <summary>A game in a small window, in which ten units of a window canvas are one pixel.</summary>
public abstract class DrawingTests
{
    protected Stage Stage { get; private set; } = null!;

    /// <summary>A canvas that fits the window.</summary>
    protected SceneObject UI { get; private set; } = null!;

    [SetUp]
    public void Begin()
    {
        Stage = new Stage(192, 108);
        UI = new SceneObject("UI");
        UI.Add<Canvas>();
    }

    [TearDown]
    public void End() => Stage.Dispose();

    /// <summary>A touchable white picture, in the middle of its parent unless told otherwise.</summary>
    private protected static Image Square(string name, SceneObject parent, float size = 200, Sprite? sprite = null)
    {
        var square = new SceneObject(name, parent).Add<Image>();
        square.RectTransform.Size = new Vector2(size, size);
        square.Sprite = sprite ?? WhiteSprite.Get();
        square.Touchable = true;
        return square;
    }

    /// <summary>Runs a frame and tells what one sees at a place, as "#rrggbb".</summary>
    private protected string Seen(float x = 0, float y = 0)
    {
        Stage.Frame();
        Picture picture = Stage.Backend.TakePicture();
        Vector2 pixel = Camera.Window.ToScreen(new Vector2(x, y));
        int start = 4 * (((picture.Height - 1 - (int)pixel.Y) * picture.Width) + (int)pixel.X);
        return "#" + Convert.ToHexStringLower(picture.Rgba, start, 3);
    }
}
