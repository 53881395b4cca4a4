namespace Engine.Motion;

/// <summary>Moves on the animators that play. Those that rest are not on its list and cost nothing.</summary>
internal sealed class AnimatorRunner
{
    private readonly List<Animator> _playing = [];

    public int Count => _playing.Count;

    public void Add(Animator animator)
    {
        if (animator.IsEnlisted)
            return;
        animator.IsEnlisted = true;
        _playing.Add(animator);
    }

    public void Step()
    {
        for (int i = 0; i < _playing.Count; i++)
            Advance(_playing[i]);
        _playing.RemoveAll(static animator => !animator.IsEnlisted);
    }

    /// <summary>Shows clips that started after their step, so that nothing is drawn as it looks without them.</summary>
    public void ShowFresh(World world)
    {
        for (int i = 0; i < _playing.Count; i++)
        {
            if (!_playing[i].IsFresh)
                continue;
            Advance(_playing[i]);
            // A clip may have switched on something new.
            world.RunFirstFrames();
        }
    }

    private static void Advance(Animator animator)
    {
        World world = World.Current;
        try
        {
            animator.IsEnlisted = animator.Advance(world.Clock);
        }
        catch (Exception error) when (world.Reports(error, animator))
        {
            animator.IsEnlisted = false;
        }
    }
}
