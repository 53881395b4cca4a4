/*
 * Serves two white sprites from one service of the current world, both painted from the same page
 * of a single opaque pixel. The page asks the backend for its texture only when its number is
 * first read, then keeps that number.
 */
using System.Numerics;

namespace Engine.Assets;

/// <summary>One white pixel, for what needs no picture: lines, carets, plain sheets.</summary>
internal sealed class WhiteSprite
{
    private const float SquareSide = 200;

    /// <summary>
    /// Fits the pixel sprite both as shown area and as texture part, since its picture measures 1
    /// by 1.
    /// </summary>
    private static readonly Rect WholePage = new(0, 0, 1, 1);

    private readonly Sprite _pixel;
    private readonly Sprite _square;

    public WhiteSprite()
    {
        var page = new WhitePage();
        _pixel = new Sprite("white", Vector2.One, WholePage, WholePage, page);
        // Stretches that one pixel; with PixelsPerUnit left at 1, Size is 200 / 1 = 200 units a
        // side.
        _square = new Sprite("white square", new Vector2(SquareSide), new Rect(0, 0, SquareSide, SquareSide), WholePage, page);
    }

    /// <summary>Large enough to be seen where it stands for something.</summary>
    public static Sprite Square => World.Current.Service<WhiteSprite>()._square;

    public static Sprite Get() => World.Current.Service<WhiteSprite>()._pixel;

    private sealed class WhitePage : Page
    {
        private int? _texture;

        public override int Texture
        {
            get
            {
                if (_texture is { } known)
                    return known;
                IBackend backend = World.Current.Backend;
                int texture = backend.CreateTexture(1, 1, repeat: false);
                backend.UpdateTexture(texture, 0, 0, 1, 1, [255, 255, 255, 255]);
                // Kept only after the upload, so if that throws, the next read starts again.
                _texture = texture;
                return texture;
            }
        }
    }
}
