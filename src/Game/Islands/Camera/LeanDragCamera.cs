namespace Quillmere;

/// <summary>Moves an event island under the finger, within the limits that its board names.</summary>
public sealed class LeanDragCamera : UILeanDragCamera;
