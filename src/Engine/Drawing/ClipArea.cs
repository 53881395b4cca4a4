namespace Engine.Drawing;

/// <summary>Nothing below is seen or touched outside this rectangle.</summary>
public sealed class ClipArea : Component;
