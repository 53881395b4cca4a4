namespace Quillmere;

/// <summary>One piece that the game knows. All rows are made in code and never change.</summary>
/// <param name="id">Category, type and level in one number: categoryId × 10000 + typeId × 100 + level.</param>
/// <param name="level">The place in its chain, with the steps that are still under construction.</param>
/// <param name="realLevel">Equals <paramref name="level"/>, but in chains with steps under construction it is the number in the piece's name.</param>
/// <param name="obid">The name of the piece; some rows have two, with a comma between.</param>
public sealed record PieceType(int id, int categoryId, int typeId, int level, int realLevel, string obid)
{
    /// <summary>The row is no real piece but a stand-in, as used in the island's map and in the patterns of events.</summary>
    public bool IsPlaceholder => categoryId >= 9800;
}
