using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;
using Quillmere.Content.Pictures;

namespace Benchmarks;

/// <summary>
/// What the real game holds after ten minutes of looking around and zooming. The minutes are the game's: each frame counts
/// a quarter of a second, and no pixels are filled.
/// </summary>
internal static class MemoryBenchmark
{
    private const int Frames = 2400;
    private const float SecondsOfFrame = 0.25f;

    public static void Run()
    {
        using var screen = new VirtualScreen();
        Console.WriteLine($"{"megabytes",-36} {"arrived",8} {"10 min",8} {"most",8}   frames in ms: median, 99th, slowest");
        foreach ((string island, int aim) in new[] { ("new", 450), ("fullest", 700) })
        {
            foreach ((string build, string program) in Trial.Builds)
            {
                Figures found = Trial.Run<Figures>(screen, program, fills: false, "memory", island);
                Console.WriteLine($"{$"{island} island {build}",-36} {found.Arrived,8:0} {found.AtEnd,8:0} {found.Most,8:0}   {found.Median,6:0.0} {found.Slow,6:0.0} {found.Slowest,6:0.0}   aim {aim}{(found.Most > aim ? "   MISSED" : "")}");
            }
        }
    }

    public static void Try(string island) => Trial.InWindow((stage, _) =>
    {
        Island.Enter(stage);
        if (island == "fullest")
            PutEveryKind(stage);
        double arrived = Trial.Memory;
        double most = arrived;
        int turn = 0;
        stage.SecondsOfFrame = SecondsOfFrame;
        Times frames = Measure.Clock(Frames, () =>
        {
            Play(turn++);
            stage.Frame();
            most = Math.Max(most, Trial.Memory);
        });
        return new Figures(arrived, Trial.Memory, most, frames.Median, frames.Percentile(99), frames.Slowest);
    });

    /// <summary>Wanders over the whole island, zooms in and out, and now and then earns something and looks into the kitchen.</summary>
    private static void Play(int turn)
    {
        var where = new Vector2(MathF.Sin(turn * 0.013f), MathF.Sin(turn * 0.021f));
        Camera.Main.Transform.LocalPosition = Vector2.Lerp(BoardView.MIN, BoardView.MAX, (where + Vector2.One) / 2);
        Camera.Main.Size = float.Lerp(Island.Nearest, Island.Farthest, (MathF.Sin(turn * 0.1f) + 1) / 2);
        if (turn % 40 == 0)
            GameManager.Instance.PlayCurrencyAnimateWithUI(Define.Currency.COIN, 100, Vector2.Zero, Define.CurrencyChangeType.QUEST);
        if (turn % 200 == 100)
            Windows.Order().Open();
        if (turn % 200 == 120)
            UIManager.Instance.CloseUI(ModuleEnum.UIOrderLogic);
    }

    /// <summary>One picture of every piece there is, in the pieces' layer.</summary>
    private static void PutEveryKind(Stage stage)
    {
        string[] folders = ["Building", "Plant", "Character", "Currency", "SN"];
        int tile = 0;
        foreach (Sprite picture in folders.SelectMany(Sprites.InFolder).Where(picture => !PageFamilies.IsPortrait(picture.Name)))
        {
            UIGrass grass = Island.Board.grassList[tile++ * 7 % Island.Board.grassList.Count];
            Meadow.Show(UIGame.Instance.uiHandParent.Host, picture, grass.Transform.Position);
        }
        stage.Run(3);
    }

    private sealed record Figures(double Arrived, double AtEnd, double Most, double Median, double Slow, double Slowest);
}
