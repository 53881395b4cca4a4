namespace Engine.Motion;

/// <summary>What a tween moves. For each of them an object has one tween at a time.</summary>
internal enum Property
{
    /// <summary>Nothing that others could move too.</summary>
    None,
    Place,
    Rotation,
    Scale,
    Size,
    Alpha,
    Color,
    Fill,
    Zoom,
}
