namespace Engine.Motion;

/// <summary>How a movement shares out its way over its time: from 0 at the start to 1 at the end, on some ways beyond.</summary>
/// <param name="part">The part of the time that has passed, 0 to 1.</param>
public delegate float Ease(float part);
