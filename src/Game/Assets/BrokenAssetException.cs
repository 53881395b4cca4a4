namespace Pelmor;

/// <summary>Something that the game comes with is missing or damaged, and it cannot go on without it.</summary>
public sealed class BrokenAssetException(string asset, string reason, Exception? innerException = null)
    : Exception($"{asset}: {reason}", innerException)
{
    /// <summary>What players are told: the name of a table or file.</summary>
    public string Asset { get; } = asset;
}
