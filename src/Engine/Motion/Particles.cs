using System.Numerics;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.Motion;

/// <summary>
/// Small pictures that fly, turn and fade. They start afresh whenever their object is switched on. A few dozen at once are
/// fine; for more, paint a picture.
/// </summary>
public sealed class Particles : Graphic
{
    private readonly ParticleCloud _cloud = new();
    private float _toCome;
    private float _time;
    private bool _isFresh;
    private bool _hasBurst;
    private Vector2 _placeBefore;

    /// <summary>The picture of each.</summary>
    public Sprite? Sprite
    {
        get => Sprites.Count > 0 ? Sprites[0] : null;
        set => Sprites = value is null ? [] : [value];
    }

    /// <summary>Several pictures in place of one: each particle takes one at random, or all of them in turn, see <see cref="PicturesPerSecond"/>.</summary>
    public IReadOnlyList<Sprite> Sprites { get; set; } = [];

    /// <summary>How many of the <see cref="Sprites"/> each shows in a second, one after the other; 0: it keeps its first.</summary>
    public float PicturesPerSecond { get; set; }

    /// <summary>They are light: added to what lies below them.</summary>
    public bool Glow { get; set; }

    /// <summary>Seconds until the first one.</summary>
    public float Delay { get; set; }

    /// <summary>How many come at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>How many come in a second after that.</summary>
    public float Rate { get; set; }

    /// <summary>How long they keep coming; 0: for ever.</summary>
    public float Seconds { get; set; }

    /// <summary>How many seconds each lives.</summary>
    public Spread Life { get; set; } = 1;

    /// <summary>The longer side of the picture, in units.</summary>
    public Spread Size { get; set; } = 30;

    /// <summary>How large it is in the end, as a factor of <see cref="Size"/>.</summary>
    public float Grow { get; set; } = 1;

    /// <summary>Its opacity through its life, which lasts from 0 to 1 here.</summary>
    public Curve Fade { get; set; } = Curve.Parse("0:1 0.5:1 1:0");

    /// <summary>Units a second.</summary>
    public Spread Speed { get; set; }

    /// <summary>Where it flies: 0 is to the right, 90 up.</summary>
    public Spread Angle { get; set; } = new(0, 360);

    /// <summary>Degrees a second. One that spins begins at any angle, the others stand upright.</summary>
    public Spread Spin { get; set; }

    /// <summary>Units by which it falls faster each second; what is below 0 rises.</summary>
    public float Gravity { get; set; }

    /// <summary>How much the air slows it; at 3 hardly anything is left of its speed after a second.</summary>
    public float Drag { get; set; }

    /// <summary>They begin anywhere on an ellipse of this width and height.</summary>
    public Vector2 Area { get; set; }

    /// <summary>They stay where they were made when the object moves on.</summary>
    public bool StayBehind { get; set; }

    /// <summary>The last one is gone, and no more will come.</summary>
    public bool IsOver => !_isFresh && _hasBurst && _cloud.Count == 0 && (Rate <= 0 || (Seconds > 0 && _time >= Delay + Seconds));

    /// <summary>How many there are now.</summary>
    internal int Count => _cloud.Count;

    /// <summary>It stands on the list of those that fly.</summary>
    internal bool IsEnlisted { get; set; }

    internal override Rect Extent => _cloud.Extent;

    /// <summary>Moves all of them on; false once it is over.</summary>
    internal bool Advance(float seconds, Random chance)
    {
        if (!IsOn)
            return false;
        if (_isFresh)
        {
            Begin();
            seconds = 0;
        }
        Vector2 movedFrom = StayBehind ? Transform.ToLocal(_placeBefore) : Vector2.Zero;
        _placeBefore = StayBehind ? Transform.Position : Vector2.Zero;

        _cloud.Advance(seconds, movedFrom, Gravity, MathF.Exp(-Drag * seconds), Grow);
        float before = _time;
        _time += seconds;
        if (_time < Delay)
            return true;
        if (!_hasBurst)
        {
            _hasBurst = true;
            // Each flies into a slice of its own, so that a handful of them never flies all to one side.
            for (int i = 0; i < Burst; i++)
                Add(Vector2.Zero, Angle.At((i + chance.NextSingle()) / Burst), chance);
        }
        Flow(before, movedFrom, chance);
        return !IsOver;
    }

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        if (Sprites.Count > 0)
            _cloud.Draw(list, toPixels, this, Tinted.WithAlpha(Tinted.A * alpha), PackedLook);
    }

    protected override void OnSwitchedOn()
    {
        _isFresh = true;
        World.Current.Service<ParticleRunner>().Add(this);
    }

    private void Begin()
    {
        _isFresh = false;
        _cloud.Clear();
        _time = 0;
        _hasBurst = false;
        // The first one comes at once, not after its share of a second.
        _toCome = 1;
        _placeBefore = Transform.Position;
    }

    /// <summary>Lets those come that are due since the frame before, along the way that the object has made.</summary>
    private void Flow(float before, Vector2 movedFrom, Random chance)
    {
        float end = Seconds > 0 ? Delay + Seconds : float.MaxValue;
        float flowed = Math.Min(_time, end) - Math.Max(before, Delay);
        if (Rate <= 0 || flowed < 0)
            return;
        _toCome += flowed * Rate;
        int due = (int)_toCome;
        _toCome -= due;
        for (int i = 1; i <= due; i++)
            Add(movedFrom * (1 - ((float)i / due)), Angle.Pick(chance), chance);
    }

    private void Add(Vector2 from, float angle, Random chance)
    {
        (float sin, float cos) = MathF.SinCos(angle * MathF.PI / 180);
        (float areaSin, float areaCos) = MathF.SinCos(chance.NextSingle() * 2 * MathF.PI);
        // The root spreads them evenly; without it they would crowd in the middle.
        Vector2 within = Area / 2 * MathF.Sqrt(chance.NextSingle()) * new Vector2(areaCos, areaSin);
        _cloud.Add(new Particle
        {
            Place = from + within,
            Velocity = Speed.Pick(chance) * new Vector2(cos, sin),
            Life = Life.Pick(chance),
            Size = Size.Pick(chance),
            Turn = Spin == default ? 0 : chance.NextSingle() * 360,
            Spin = Spin.Pick(chance),
            Picture = chance.Next(Math.Max(1, Sprites.Count)),
        });
    }
}
