using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>What the pieces ask about the season. Until seasons are there, none runs.</summary>
public static class RunningSeason
{
    /// <summary>Such as "SeasonA"; empty while none runs.</summary>
    public static string Name => "";

    /// <summary>What a piece is worth in the running season's tokens.</summary>
    public static int GetToken(string obid) => 0;

    /// <summary>Pays tokens at once, and lets them fly from a place on the board.</summary>
    public static void PayTokens(Vector2 start, int tokens) => Log.Info($"No season keeps the {tokens} tokens from {start}.");
}
