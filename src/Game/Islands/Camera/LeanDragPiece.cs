namespace Quillmere;

/// <summary>Lets an event island's piece follow the finger.</summary>
public sealed class LeanDragPiece : UILeanDragPiece;
