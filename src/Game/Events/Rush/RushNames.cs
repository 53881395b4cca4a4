namespace Quillmere;

/// <summary>The events of the main slot, as schedules, tables and saves call them.</summary>
public static class RushNames
{
    public const string Chest = "Chest";
    public const string Order = "Order";

    /// <summary>The rush of constructions.</summary>
    public const string Gnome = "Gnome";

    public const string Merge = "Merge";

    /// <summary>In the order of their prices in the constant "ActivityTokenPassPrise".</summary>
    public static IReadOnlyList<string> All { get; } = [Chest, Order, Gnome, Merge];
}
