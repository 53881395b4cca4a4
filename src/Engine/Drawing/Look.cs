namespace Engine.Drawing;

/// <summary>How a picture differs from how it was painted.</summary>
/// <param name="Grey">0: its colours, 1: none.</param>
/// <param name="Tint">Multiplies its colours.</param>
/// <param name="Light">Is added to them.</param>
public readonly record struct Look(float Grey, Color Tint, Color Light)
{
    /// <summary>A look of Styles.xml, such as "Gray" or "Disabled".</summary>
    public static Look Named(string name) => throw new NotImplementedException(name);
}
