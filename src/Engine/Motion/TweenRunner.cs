namespace Engine.Motion;

/// <summary>Moves all tweens on, once a frame, and knows which one holds a property.</summary>
internal sealed class TweenRunner
{
    private readonly List<Tween> _all = [];
    private readonly Dictionary<(EngineObject Owner, Property Property), Tween> _holders = [];

    public int Count => _all.Count(tween => tween.IsRunning && !tween.IsInSequence);

    public void Add(Tween tween) => _all.Add(tween);

    public void TakeOver(Tween tween)
    {
        (EngineObject, Property) key = (tween.Owner, tween.Property);
        if (_holders.TryGetValue(key, out Tween? older))
            older.GiveWay();
        _holders[key] = tween;
    }

    public void Release(Tween tween)
    {
        (EngineObject, Property) key = (tween.Owner, tween.Property);
        if (tween.Property != Property.None && _holders.TryGetValue(key, out Tween? holder) && holder == tween)
            _holders.Remove(key);
    }

    public void Step()
    {
        Clock clock = World.Current.Clock;
        bool someAreGone = false;
        // Those that are made meanwhile begin in the next frame.
        int count = _all.Count;
        for (int i = 0; i < count; i++)
        {
            Tween tween = _all[i];
            if (tween.IsRunning && !tween.IsInSequence)
            {
                // No time has passed yet for what was made in this frame.
                float passed = tween.IsRealTime ? clock.RealDelta : clock.Delta;
                tween.Advance(tween.MadeInFrame == clock.Frame ? 0 : passed);
            }
            someAreGone |= !tween.IsRunning || tween.IsInSequence;
        }
        if (someAreGone)
            _all.RemoveAll(static tween => !tween.IsRunning || tween.IsInSequence);
        World.Current.Routines.GoOnAfterOthers();
    }
}
