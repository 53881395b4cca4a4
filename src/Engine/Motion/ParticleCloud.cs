using System.Numerics;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.Motion;

/// <summary>One small picture on its way.</summary>
internal struct Particle
{
    public Vector2 Place;
    public Vector2 Velocity;
    public float Age;
    public float Life;
    public float Size;

    /// <summary>Degrees.</summary>
    public float Turn;

    /// <summary>Degrees a second.</summary>
    public float Spin;

    /// <summary>Which of the pictures it begins with.</summary>
    public int Picture;
}

/// <summary>All particles of one source, the oldest first, so that newer ones always lie in front.</summary>
internal sealed class ParticleCloud
{
    /// <summary>Half the diagonal of a square with the side 1: as far as a turned picture reaches.</summary>
    private const float Reach = 0.7072f;

    private Particle[] _all = new Particle[16];

    public int Count { get; private set; }

    /// <summary>What they cover.</summary>
    public Rect Extent { get; private set; }

    public void Clear()
    {
        Count = 0;
        Extent = default;
    }

    public void Add(in Particle particle)
    {
        if (Count == _all.Length)
            Array.Resize(ref _all, Count * 2);
        _all[Count++] = particle;
        Extend(particle.Place, particle.Size * Reach);
    }

    /// <param name="seconds">Since the last call.</param>
    /// <param name="shift">Added to all places.</param>
    /// <param name="gravity">Downwards.</param>
    /// <param name="speedLeft">What the air leaves of their speed; a factor.</param>
    /// <param name="grow">How large they are in the end; a factor.</param>
    public void Advance(float seconds, Vector2 shift, float gravity, float speedLeft, float grow)
    {
        int count = Count;
        Clear();
        for (int i = 0; i < count; i++)
        {
            Particle particle = _all[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            particle.Velocity = (particle.Velocity * speedLeft) - new Vector2(0, gravity * seconds);
            particle.Place += shift + (particle.Velocity * seconds);
            particle.Turn += particle.Spin * seconds;
            _all[Count++] = particle;
            Extend(particle.Place, particle.Size * Math.Max(1, grow) * Reach);
        }
    }

    public void Draw(DrawList list, in Matrix3x2 toPixels, Particles source, Color color, uint look)
    {
        for (int i = 0; i < Count; i++)
        {
            ref readonly Particle particle = ref _all[i];
            float part = particle.Age / particle.Life;
            uint packed = color.Packed(source.Fade.At(part));
            if (packed == 0)
                continue;
            // Colours are premultiplied: without alpha they are added to what lies below.
            if (source.Glow)
                packed &= 0xffffff;

            int picture = particle.Picture + (int)(particle.Age * source.PicturesPerSecond);
            Sprite sprite = source.Sprites[picture % source.Sprites.Count];
            float size = particle.Size * float.Lerp(1, source.Grow, part);
            float unit = size / Math.Max(sprite.Pixels.X, sprite.Pixels.Y);
            (float sin, float cos) = MathF.SinCos(particle.Turn * MathF.PI / 180);
            var place = new Matrix3x2(cos, sin, -sin, cos, particle.Place.X, particle.Place.Y);
            var area = new Rect(-sprite.Pixels.X * unit / 2, -sprite.Pixels.Y * unit / 2, sprite.Pixels.X * unit, sprite.Pixels.Y * unit);
            foreach (Patch patch in sprite.Patches)
            {
                Rect shown = patch.Shown;
                list.Quad(patch, place * toPixels, new Rect(area.X + (shown.X * unit), area.Top - (shown.Top * unit), shown.Width * unit, shown.Height * unit), packed, look);
            }
        }
    }

    private void Extend(Vector2 place, float reach)
    {
        var own = new Rect(place.X - reach, place.Y - reach, reach * 2, reach * 2);
        if (Count <= 1)
        {
            Extent = own;
            return;
        }
        float x = Math.Min(own.X, Extent.X);
        float y = Math.Min(own.Y, Extent.Y);
        Extent = new Rect(x, y, Math.Max(own.Right, Extent.Right) - x, Math.Max(own.Top, Extent.Top) - y);
    }
}
