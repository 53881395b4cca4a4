namespace Quillmere;

/// <summary>The parts of the template of an event island's piece.</summary>
public sealed class PieceBase : UIPieceBase;
