namespace Engine.UI;

/// <summary>Keeps what <see cref="Keys"/> tells.</summary>
internal sealed class KeyStates
{
    private readonly HashSet<Key> _held = [];
    private readonly List<Key> _wentDown = [];

    public void BeginFrame() => _wentDown.Clear();

    public void Press(Key key)
    {
        // A key that is held reports itself again and again.
        if (_held.Add(key))
            _wentDown.Add(key);
    }

    public void Lift(Key key) => _held.Remove(key);

    public void LiftAll() => _held.Clear();

    public bool IsHeld(Key key) => _held.Contains(key);

    public bool WentDown(Key key) => _wentDown.Contains(key);
}
