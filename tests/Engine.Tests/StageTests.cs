using Engine.Testing;

namespace Engine.Tests;

/// <summary>Gives each test a game of its own.</summary>
public abstract class StageTests
{
    protected Stage Stage { get; private set; } = null!;

    [SetUp]
    public void Begin() => Stage = new Stage();

    [TearDown]
    public void End() => Stage.Dispose();
}
