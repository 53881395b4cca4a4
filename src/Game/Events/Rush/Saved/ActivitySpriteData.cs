namespace Quillmere;

/// <summary>A token sprite of a rush or a season that waits on the main island.</summary>
public sealed class ActivitySpriteData
{
    /// <summary>The piece that it pays for.</summary>
    [Owned]
    public string obid { get; set; } = "";

    public int spriteIndex { get; set; }

    public float x { get; set; }

    public float y { get; set; }

    public float z { get; set; }
}
