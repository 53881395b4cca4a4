using CorvellGame;
using Engine;
using Engine.Testing;
using Engine.UI;
using Quillmere.Demos;

namespace Game.Tests.UI;

/// <summary>What holds for every window. New ones are in it by themselves.</summary>
public sealed class WindowTests
{
    private const string Beginning = "UI";
    private const string Ending = "Logic";

    /// <summary>Their names, without "UI" and "Logic".</summary>
    private static readonly HashSet<string> Controllers =
    [
        .. typeof(UIBase).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(UIBase)) && type.Name.StartsWith(Beginning, StringComparison.Ordinal) && type.Name.EndsWith(Ending, StringComparison.Ordinal))
            .Select(type => type.Name[Beginning.Length..^Ending.Length]),
    ];

    /// <summary>The debug window is not meant for players.</summary>
    [Test]
    public void Each_has_a_demo() =>
        Assert.That(Controllers.Except(AllDemos.Names).Except(["GMDebug"]), Is.Empty, "The demo of UIShopLogic is the class ShopDemo in src/Demos.");

    /// <summary>No demo opens them, so they are looked at alone.</summary>
    [Test]
    public void Templates_without_a_controller_are_in_order()
    {
        var mistakes = new List<string>();
        using var stage = new Stage();
        foreach (string template in WindowCheck.Templates().Where(template => !Controllers.Contains(template.Split('/')[^1][Beginning.Length..])))
        {
            var layer = new SceneObject("Layer");
            layer.Add<Engine.Drawing.Canvas>();
            Templates.Make(template, layer);
            stage.Run(1);
            mistakes.AddRange(WindowCheck.Look(stage));
            layer.Destroy();
        }
        Assert.That(mistakes, Is.Empty);
    }
}
