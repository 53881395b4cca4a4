namespace Quillmere;

/// <summary>The sides of a tile on which something ends, and how the pictures for them are named. Those for the right are mirrored.</summary>
internal readonly record struct TileSides(bool BackLeft, bool BackRight, bool FrontLeft, bool FrontRight)
{
    /// <param name="cell">The tile.</param>
    /// <param name="endsAt">Tells it of a cell beside the tile.</param>
    public static TileSides Of(GridCell cell, Func<GridCell, bool> endsAt) =>
        new(endsAt(cell.Step(-1, 0)), endsAt(cell.Step(0, -1)), endsAt(cell.Step(0, 1)), endsAt(cell.Step(1, 0)));

    /// <summary>Null: nothing ends here.</summary>
    public (string? Name, bool IsMirrored) Picture => this switch
    {
        (false, false, false, false) => (null, false),
        // A heap by itself shows its light, which always comes from the left.
        (true, _, _, true) or (_, true, true, _) => ("alone", false),
        (true, true, _, _) => ("back", false),
        (_, _, true, true) => ("front", false),
        (true, _, true, _) or (_, true, _, true) => ("left", BackRight),
        _ when BackLeft || BackRight => ("back_left", BackRight),
        _ => ("front_left", FrontRight),
    };
}
