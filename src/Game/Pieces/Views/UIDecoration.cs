namespace Quillmere;

/// <summary>A piece that only adorns the island. It has a class of its own so that the board can tell it from the other kinds.</summary>
public sealed class UIDecoration : UIPiece;
