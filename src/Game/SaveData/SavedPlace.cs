using System.Numerics;

namespace Quillmere;

/// <summary>A place in the form in which records keep it. The third number has no effect.</summary>
public readonly record struct SavedPlace(float x, float y, float z)
{
    public Vector2 InPlane => new(x, y);

    public static SavedPlace From(Vector2 place, float depth) => new(place.X, place.Y, depth);
}
