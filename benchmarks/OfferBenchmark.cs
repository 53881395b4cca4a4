/*
 * Measures the frame cost of play first without offers, then with up to six running, and after
 * that how long two windows take to open. The steps build on one stage: the offers added for the
 * second figure are still there when the windows are timed.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for an offer, and what running offers cost while he plays.</summary>
internal static class OfferBenchmark
{
    private const int Frames = 600;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        // Or the first figure would be that of code which is still being compiled.
        stage.Run(20);
        Measure.PrintFrames("a frame of play without offers", aim: 0.002, Measure.Work(Frames, stage.Frame));

        OfferObject[] offers = [.. OfferManager.Instance.offerObjects.Where(offer => offer is { Duration: > 0, Field: OfferObject.MainField }).Take(6)];
        // The change is made on a copy, so the manager's own offers keep their delay.
        foreach (OfferObject offer in offers)
            DataOffer.Instance.AddNewOffer(offer with { ShowDelay = int.MaxValue }, "");
        EventDefine.UPDATE_PACKAGE_LIST.Send();
        stage.Run(1);
        Measure.PrintFrames("the same with six offers", aim: 0.002, Measure.Work(Frames, stage.Frame));

        // The sort ascends, so the last has the most rewards; without any offer this throws.
        string fullest = offers.OrderBy(offer => offer.RewardsDef.Count).Last().Uid;
        TimeOpening(stage, "an offer, until its goods are there", () => UIPurchasePackageLogic.Create(fullest, UIPurchasePackageLogic.ByButton));
        TimeOpening(stage, "the gem shop with six offers", () => UIGemShopLogic.Create());
    }

    /// <summary>
    /// The time includes destroying the window, so the next run starts without it. An opener that
    /// yields null ends the benchmark instead of passing for a fast window.
    /// </summary>
    private static void TimeOpening(Stage stage, string what, Func<UIBase?> open) => Measure.Time(what, aim: 0.05, times: 10, () =>
    {
        UIBase? window = open();
        if (window == null)
            throw new InvalidOperationException($"Nothing opens for {what}.");
        stage.Frame();
        window.Host.Destroy();
    });
}
