using Engine.Testing;

namespace Engine.Tests;

public sealed class LifeCycleTests
{
    private readonly List<string> _log = [];
    private Stage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _log.Clear();
        _stage = new Stage();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void Arguments_set_after_making_are_there_in_the_first_frame()
    {
        var part = new SceneObject("a").Add<Part>();
        part.Log = _log;
        _stage.Frame();
        Assert.That(_log, Is.EqualTo(new[] { "a.First", "a.Frame" }));
    }

    [Test]
    public void A_destroyed_object_equals_null_at_once()
    {
        var host = new SceneObject("a");
        var part = host.Add<Part>();
        host.Destroy();
        Assert.That(() => host.Active = false, Throws.TypeOf<DestroyedException>().With.Message.EqualTo("\"a\" was destroyed. Ask IsNullOrDestroyed() first."));
        Assert.That(part == null && host == null && part.IsNullOrDestroyed());
    }

    private sealed class Part : Component
    {
        public List<string>? Log { get; set; }

        protected override void OnFirstFrame() => Log!.Add(Name + ".First");

        protected override void OnFrame() => Log!.Add(Name + ".Frame");
    }
}
