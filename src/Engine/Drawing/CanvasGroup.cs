namespace Engine.Drawing;

/// <summary>Fades or locks everything below it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Touchable { get; set; } = true;
}
