/*
 * Adds the options for showing a template, showing a demo and playing by commands to the inherited
 * list, so that the base class reads them and prints them in its help without knowing them.
 */
using Engine.Assets;
using Quillmere.Demos;

namespace Quillmere.Workbench;

/// <summary>The game's own options, and those for people who work on it.</summary>
internal sealed class WorkbenchOptions : Options
{
    /// <summary>
    /// Goes before Demo if both are given. A wrong name is not refused here; TemplateShow puts the
    /// mistake on the screen.
    /// </summary>
    public string? Show { get; private set; }

    public string? Demo { get; private set; }

    public bool IsDriven { get; private set; }

    protected override IReadOnlyList<Option> All =>
    [
        .. base.All,
        new("--show", "TEMPLATE", "shows one template, such as Prefabs/UI/UIShop, and follows its changes", value => Show = value),
        new("--demo", "NAME", "shows a demo with its steps", value => Demo = ReadDemo(value)),
        new("--drive", "", "plays by commands from the standard input", _ => IsDriven = true),
    ];

    private static string ReadDemo(string name) => AllDemos.Names.Contains(name)
        ? name
        : throw new FormatException($"There is no demo \"{name}\"; near it: {NearNames.To(name, AllDemos.Names)}.");
}
