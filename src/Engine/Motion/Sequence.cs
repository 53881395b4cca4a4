namespace Engine.Motion;

/// <summary>One tween after another, or side by side. Longer chains are sequences within sequences.</summary>
/// <param name="first">Runs before the others; null: they begin at once.</param>
/// <param name="then">Run side by side.</param>
internal sealed class Sequence(Tween? first, params List<Tween> then) : Course
{
    public void Add(Tween beside) => then.Add(beside);

    public override void Begin()
    {
    }

    public override float Advance(float seconds)
    {
        // A tween that was stopped or replaced from outside counts as over, and the next one has its turn.
        if (first is { IsRunning: true })
            seconds = first.Advance(seconds);
        if (seconds < 0)
            return StillRunning;

        bool isOver = true;
        float left = seconds;
        for (int i = 0; i < then.Count; i++)
        {
            if (!then[i].IsRunning)
                continue;
            float leftHere = then[i].Advance(seconds);
            isOver &= leftHere >= 0;
            left = Math.Min(left, leftHere);
        }
        return isOver ? left : StillRunning;
    }

    public override void Repeat(bool backwards) => ForAll(static tween => tween.Renew());

    public override void Finish(bool backwards) => ForAll(static tween => tween.Finish());

    public override void Stop() => ForAll(static tween => tween.Stop());

    private void ForAll(Action<Tween> action)
    {
        if (first is not null)
            action(first);
        for (int i = 0; i < then.Count; i++)
            action(then[i]);
    }
}
