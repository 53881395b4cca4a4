using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>What a pointer event tells. All events of one touch share one.</summary>
public sealed class Touch
{
    private SceneObject? _over;
    private bool _hasLooked;

    /// <summary>Pixels, from the lower left corner.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>From the place of the event before. The first one of a drag counts from the start.</summary>
    public Vector2 Delta { get; private set; }

    public Vector2 Start { get; private set; }

    /// <summary>2 for a double click.</summary>
    public int ClickCount { get; internal set; }

    /// <summary>The front object that takes touches there; null above the board.</summary>
    public SceneObject? Over
    {
        get
        {
            if (!_hasLooked)
            {
                _hasLooked = true;
                _over = Picker.Under(Position) is [Graphic front, ..] ? front.Host : null;
            }
            return _over;
        }
    }

    internal void Begin(Vector2 position)
    {
        (Start, Position, Delta) = (position, position, Vector2.Zero);
        LookAgain();
    }

    internal void Move(Vector2 position)
    {
        Delta = position - Position;
        Position = position;
        LookAgain();
    }

    internal void CountFromStart() => Delta = Position - Start;

    /// <summary>Something may have changed under the finger.</summary>
    internal void LookAgain() => _hasLooked = false;
}
