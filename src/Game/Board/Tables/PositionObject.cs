using Quillmere.Tables;

namespace Quillmere;

/// <summary>A cell as tables count: from 1 at the left and upwards from the bottom. On event islands a cell of their own grid.</summary>
public readonly record struct PositionObject([property: MayBeNegative] int X, [property: MayBeNegative] int Y);
