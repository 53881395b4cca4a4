using System.Numerics;

namespace Engine.Drawing;

/// <summary>Shows a part of the world on the screen.</summary>
public sealed class Camera : Component
{
    /// <summary>The one of the scene.</summary>
    public static Camera Main => throw new NotImplementedException();

    /// <summary>The one of all canvases that fit the window.</summary>
    public static Camera Window => throw new NotImplementedException();

    /// <summary>Half the visible height, in world units.</summary>
    public float Size { get; set; } = 540;

    public Vector2 ToScreen(Vector2 world) => throw new NotImplementedException();

    public Vector2 ToWorld(Vector2 screen) => throw new NotImplementedException();
}
