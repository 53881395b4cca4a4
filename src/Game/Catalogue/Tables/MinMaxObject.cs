namespace Quillmere;

/// <summary>A range; both ends belong to it.</summary>
public readonly record struct MinMaxObject(int Min, int Max);
