using CorvellGame;

namespace Game.Tests;

/// <summary>What the game has noted with <see cref="TAEvent"/>.</summary>
internal static class Reports
{
    /// <summary>The line of the latest event of this name; null if there was none. The file is written once a second.</summary>
    public static string? Last(string key) =>
        File.Exists(EventFile.Path) ? File.ReadLines(EventFile.Path).LastOrDefault(line => line.Contains($"\"{key}\"", StringComparison.Ordinal)) : null;
}
