using System.Numerics;
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What flies and pops up over the island while one plays.</summary>
internal static class EveningBenchmark
{
    private const int Frames = 20;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Init.Start();
        while (!GameManager.Instance.enterGame)
            stage.Frame();
        stage.Run(5);

        double quiet = Measure.Clock(Frames, stage.Frame).Median;
        for (int round = 0; round < 2; round++)
        {
            // The first round fills the pool.
            stage.Run(3);
            foreach (Define.Currency currency in new[] { Define.Currency.COIN, Define.Currency.CRYSTAL, Define.Currency.ENERGY, Define.Currency.MANA, Define.Currency.COIN, Define.Currency.CRYSTAL })
                GameManager.Instance.PlayCurrencyAnimateWithUI(currency, 100, Vector2.Zero, Define.CurrencyChangeType.QUEST);
            stage.Run(0.3f);
        }
        Measure.PrintFrames("a frame with forty icons in flight", aim: Math.Round(quiet + 2, 1) / 1000, Measure.Clock(Frames, stage.Frame));
        stage.Run(3);
        Measure.Time("a hundred tips at once", aim: 0.02, times: 3, () =>
        {
            for (int i = 0; i < 100; i++)
                GameManager.Instance.ShowTip(i % 2 == 0 ? Tip.BoardIsFull : Tip.PieceIsLocked);
            stage.Frame();
        });
        stage.Run(3);
        Measure.Time("the kitchen opened", aim: 0.05, times: 3, () =>
        {
            Windows.Order().Open();
            stage.Frame();
            UIManager.Instance.CloseUI(ModuleEnum.UIOrderLogic);
            stage.Run(1);
        });
    }
}
