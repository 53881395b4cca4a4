using Engine.Testing;
using Quillmere.Demos;

namespace Game.Tests;

public sealed class DemoTests
{
    private static IEnumerable<string> Names => AllDemos.Names;

    [TestCaseSource(nameof(Names))]
    public void Demo(string name)
    {
        using var stage = new Stage();
        AllDemos.Make(name).Play(stage);
    }
}
