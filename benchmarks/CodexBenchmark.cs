using System.Numerics;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for a codex in which everything is found, and how its longest page moves.</summary>
internal static class CodexBenchmark
{
    private const double Frame = 0.016;
    private const int Rounds = 10;

    /// <summary>The first page follows the window after 0.05 s.</summary>
    private const int FramesUntilFirstPage = 5;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        foreach (MergeObject piece in CollectionManager.Instance.MainChains.SelectMany(chain => chain.Icons).Select(Island.NewPiece))
        {
            if (piece is Character character)
                DataCollection.Instance.UpdateCollection(character);
            else
                DataCollection.Instance.UpdateCollection(piece);
        }
        stage.Run(1);

        Measure.Time("the codex, until its first cards are there", aim: 0.05, Rounds, () =>
        {
            UICollectionLogic codex = UICollectionLogic.Create();
            for (int i = 0; i < FramesUntilFirstPage; i++)
                stage.Frame();
            codex.Host.Destroy();
        });

        List<double> frames = [];
        for (int round = 0; round < Rounds; round++)
        {
            UICollectionLogic codex = UICollectionLogic.Create(isBuilding: true);
            stage.Frame();
            for (int i = 0; i < FramesUntilFirstPage + CollectionManager.Instance.GetBuildingList().Count; i++)
                frames.Add(Measure.Clock(1, stage.Frame).First);
            codex.Host.Destroy();
        }
        Measure.PrintFrames("a frame while the buildings are built", Frame, new Times(frames));

        UICollectionLogic.Create(isBuilding: true);
        stage.Run(2);
        Vector2 page = stage.Where("Building");
        Measure.PrintFrames("a frame while they scroll, each with a gift", Frame, Measure.Clock(300, () => stage.Scroll(-0.15f, page)));
    }
}
