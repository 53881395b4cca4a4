using System.Numerics;

namespace Engine.Motion;

/// <summary>A component with four numbers of its own that a clip can move, with the track "Values".</summary>
public interface IAnimatedValues
{
    Vector4 Values { get; set; }
}
