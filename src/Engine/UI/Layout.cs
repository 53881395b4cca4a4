namespace Engine.UI;

/// <summary>All layouts of the game.</summary>
public static class Layout
{
    /// <summary>Works out all layouts that wait. Reading a size or a place does the same.</summary>
    public static void Settle() => World.Current.SettleLayouts();
}
