namespace Engine.UI;

/// <summary>A window that floats over the world, so that the camera decides how much of it is seen.</summary>
public interface IFloating
{
    /// <summary>It has the camera bring it onto the screen when it opens.</summary>
    bool KeepsInView { get; }
}
