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
        Stage = new Stage(192, 108) { DrawsEachFrame = true };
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
        return ColorAt(Stage.Backend.TakePicture(), Camera.Window.ToScreen(new Vector2(x, y)));
    }

    /// <summary>Runs a frame and reads a part of the window as letters, the upper row first: r, g, b, w, a dot for black, a question mark for anything else.</summary>
    private protected string[] Seen(int left, int bottom, int width, int height)
    {
        Stage.Frame();
        Picture picture = Stage.Backend.TakePicture();
        return
        [
            .. Enumerable.Range(1, height).Select(row => string.Concat(Enumerable.Range(0, width).Select(column =>
                ColorAt(picture, new Vector2(left + column, bottom + height - row)) switch
                {
                    "#ff0000" => 'r',
                    "#00ff00" => 'g',
                    "#0000ff" => 'b',
                    "#ffffff" => 'w',
                    "#000000" => '.',
                    _ => '?',
                }))),
        ];
    }

    private protected static string ColorAt(Picture picture, Vector2 pixel)
    {
        int start = 4 * (((picture.Height - 1 - (int)pixel.Y) * picture.Width) + (int)pixel.X);
        return "#" + Convert.ToHexStringLower(picture.Rgba, start, 3);
    }
}
