using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>The main island of the real game, for the benchmarks that play on it.</summary>
internal static class Island
{
    public static UIMap Board => UIMap.Current != null ? UIMap.Current : throw new InvalidOperationException("The game has not arrived at the island.");

    /// <summary>Starts the game and runs it until the board stands.</summary>
    public static void Arrive(Stage stage)
    {
        Init.Start();
        while (UIMap.Current == null)
            stage.Frame();
    }

    public static MergeObject NewPiece(string obid) => PieceFactory.Create(obid) ?? throw new ArgumentException($"There is no piece \"{obid}\".", nameof(obid));
}
