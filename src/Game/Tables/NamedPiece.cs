namespace Quillmere.Tables;

/// <summary>A piece that a table names, and a way to tell people what is wrong with it there.</summary>
public sealed record NamedPiece(string Obid, Action<string> Report);
