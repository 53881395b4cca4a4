namespace Quillmere;

/// <summary>One row of "Icon": place and size of a picture in a window's cell, for a cell 280 wide.</summary>
public sealed record IconObject
{
    public string SpriteName { get; init; } = "";

    public float X { get; init; }

    public float Y { get; init; }

    public float Scale { get; init; }
}
