/*
 * Starts an Initializer on a bare stage and notes the active scene twice: when onInitComplete is
 * called and after 0.1 seconds.
 */
using CorvellGame;
using Engine;
using Engine.Testing;

namespace Game.Tests.Boot;

public sealed class InitializerTests
{
    /// <summary>The game has no scene "Splash", which must not keep it from starting.</summary>
    [TestCase(false, "", "")]
    [TestCase(false, "EventLand", "EventLand")]
    [TestCase(true, "EventLand", "")]
    public void The_first_scene_comes_when_the_assets_are_ready(bool splash, string launchScene, string shown)
    {
        using var stage = new Stage();
        Initializer initializer = new SceneObject("first").Add<Initializer>();
        (initializer.splash, initializer.launchScene) = (splash, launchScene);
        var scenes = new List<string>();
        initializer.onInitComplete = () => scenes.Add(Scenes.Active);

        initializer.Init();
        stage.Run(0.1f);

        scenes.Add(Scenes.Active);
        // The first entry is empty because the callback comes before the change of scene. With
        // splash set, launchScene is not shown either.
        Assert.That(scenes, Is.EqualTo(["", shown]));
        Assert.That(initializer.IsDestroyed, Is.False);
    }
}
