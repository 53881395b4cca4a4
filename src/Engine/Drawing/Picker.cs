using System.Numerics;

namespace Engine.Drawing;

/// <summary>Tells touch what lies under a finger.</summary>
internal static class Picker
{
    /// <summary>
    /// All graphics that take a touch at this point of the screen, the front one first: those that are touchable, not cut off
    /// by a clip area, not below an untouchable group or canvas, and not open there. The list is used again by the next call.
    /// </summary>
    public static IReadOnlyList<Graphic> Under(Vector2 screenPoint) => throw new NotImplementedException();
}
