namespace Engine.Motion;

/// <summary>One value on its way.</summary>
/// <param name="seconds">How long one round takes.</param>
/// <param name="begin">Reads the start value and returns what sets a part of the way.</param>
internal sealed class Movement(float seconds, Func<Action<float>> begin) : Course
{
    private Action<float>? _set;
    private float _time;
    private bool _isBackwards;

    public Ease Ease { get; set; } = Eases.OutQuad;

    /// <summary>The movement ends where it began, as a punch does, so a tween that replaces it midway must not start from the current value.</summary>
    public bool EndsAtStart { get; init; }

    public override void Begin()
    {
        _time = 0;
        _set = begin();
    }

    public override float Advance(float delta)
    {
        _time += delta;
        if (_time < seconds - Tolerance)
        {
            Show(_time / seconds);
            return StillRunning;
        }
        Show(1);
        return Math.Max(0, _time - seconds);
    }

    public override void Repeat(bool backwards)
    {
        _time = 0;
        _isBackwards = backwards;
    }

    public override void Finish(bool backwards)
    {
        _isBackwards = backwards;
        Show(1);
    }

    public override void GiveWay()
    {
        if (EndsAtStart)
            Show(1);
    }

    private void Show(float part) => _set?.Invoke(Ease(_isBackwards ? 1 - part : part));
}
