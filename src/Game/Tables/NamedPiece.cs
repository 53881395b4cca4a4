namespace Quillmere.Tables;

/// <summary>A piece that a table names, and a way to report a mistake at that place.</summary>
public sealed record NamedPiece(string Obid, PieceType Type, Action<string> Report);
