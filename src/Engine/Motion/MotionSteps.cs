/*
 * Registers the steps of tweens, animators and particles with the world, and a second pass for
 * animators at LastFirstFrames, which advances clips that started too late for the Animators step.
 */
namespace Engine.Motion;

/// <summary>Gives tweens, animations and particles their turn in each frame.</summary>
internal static class MotionSteps
{
    public static void Enter(World world)
    {
        TweenRunner tweens = world.Service<TweenRunner>();
        world.At(FrameStep.Tweens, tweens.Step);
        AnimatorRunner animators = world.Service<AnimatorRunner>();
        world.At(FrameStep.Animators, animators.Step);
        world.At(FrameStep.LastFirstFrames, () => animators.ShowFresh(world));
        world.At(FrameStep.Particles, world.Service<ParticleRunner>().Step);
        world.CountLeft("tweens", () => tweens.Count);
    }
}
