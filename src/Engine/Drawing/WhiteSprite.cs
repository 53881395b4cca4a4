/*
 * Hands out the sprite held by the current world's service; its page makes the texture on the
 * backend at the first read and keeps the number.
 */
using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>One white pixel, for what needs no picture: lines, carets, plain sheets.</summary>
internal sealed class WhiteSprite
{
    private readonly Sprite _sprite = new("white", Vector2.One, new Rect(0, 0, 1, 1), new Rect(0, 0, 1, 1), new WhitePage());

    public static Sprite Get() => World.Current.Service<WhiteSprite>()._sprite;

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
                // A new texture is fully transparent; opaque white leaves the colour it is
                // multiplied by unchanged.
                backend.UpdateTexture(texture, 0, 0, 1, 1, [255, 255, 255, 255]);
                // Set only after both calls succeed, so after an exception the next read tries
                // again.
                _texture = texture;
                return texture;
            }
        }
    }
}
