using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>The main island of the real game, for the benchmarks that play on it.</summary>
internal static class Island
{
    /// <summary>The sizes of the camera between which a player zooms.</summary>
    public const float Nearest = 312;
    public const float Farthest = 600;

    public static UIMap Board => UIMap.Current != null ? UIMap.Current : throw new InvalidOperationException("The game has not arrived at the island.");

    /// <summary>Starts the game and runs it until the board stands.</summary>
    public static void Arrive(Stage stage)
    {
        Init.Start();
        while (UIMap.Current == null)
            stage.Frame();
    }

    /// <summary>The same, and on until the title picture has gone and the camera rests.</summary>
    public static void Enter(Stage stage)
    {
        WarmUp.Begin();
        Arrive(stage);
        while (!GameManager.Instance.enterGame)
            stage.Frame();
        stage.Run(4);
    }

    public static MergeObject NewPiece(string obid) => PieceFactory.Create(obid) ?? throw new ArgumentException($"There is no piece \"{obid}\".", nameof(obid));
}
