namespace Engine.Drawing;

/// <summary>All that is drawn stands below one.</summary>
public sealed class Canvas : Component
{
    /// <summary>Null: fits the window.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Drawn by layer and order, in place of its turn in the tree.</summary>
    public bool OwnSorting { get; set; }

    /// <summary>"Default", "UI1", "UI2", "UIMASK" or "EF3", from the back to the front.</summary>
    public string SortingLayer { get; set; } = "Default";

    public int Order { get; set; }

    public bool Touchable { get; set; } = true;
}
