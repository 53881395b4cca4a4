namespace Engine.Drawing;

/// <summary>How a picture differs from how it was painted.</summary>
/// <param name="Grey">0: its colours, 1: none.</param>
/// <param name="Tint">Multiplies its colours.</param>
/// <param name="Light">Is added to them.</param>
/// <param name="Hue">Degrees by which its colours are turned before all else: 120 makes red green. Each hue costs a batch.</param>
public readonly record struct Look(float Grey, Color Tint, Color Light, float Hue = 0)
{
    /// <summary>As a <see cref="Corner"/> wants it, without tint and hue.</summary>
    internal uint Packed
    {
        get
        {
            const uint WithoutAlpha = 0xffffff;
            uint grey = (uint)((Math.Clamp(Grey, 0, 1) * 255) + 0.5f);
            return (Light.Packed() & WithoutAlpha) | (grey << 24);
        }
    }

    /// <summary>A look of Styles.xml, such as "Gray" or "Disabled".</summary>
    public static Look Named([ContentName(ContentKind.Look)] string name) => World.Current.Service<NamedLooks>().Get(name);
}
