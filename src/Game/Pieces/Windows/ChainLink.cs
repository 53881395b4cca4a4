namespace Quillmere;

/// <summary>A piece and its place in its chain, counted from 0.</summary>
public readonly record struct ChainLink(string Obid, int Index, bool IsLast)
{
    public const int InRow = 6;

    /// <summary>No arrow leads on from the top of the chain, nor from the end of a row of cards.</summary>
    public bool HasArrow => !IsLast && (Index + 1) % InRow != 0;

    public static IEnumerable<ChainLink> Of(IReadOnlyList<string> chain) => chain.Select((obid, index) => new ChainLink(obid, index, index == chain.Count - 1));
}
