/*
 * Lets a simulated player go through nine visits to an event island and measures how far he gets.
 * PlayThreeDays does the work for all tests: it builds the stage from the seed, restarts the game
 * for each visit, sails out, plays and stops at the first visit that logged a warning or an error.
 * The tests then read the saved progress, the tallies of the returned player and _visitOfLastStep.
 * The seed and the size of the merged groups come from the test, so the stage is made there and
 * not in a setup.
 */
using Engine;
using Engine.Assets;
using Game.Tests.Events;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>Judges the balance of an event island: three days with three visits of twenty minutes each.</summary>
public sealed class PlayedVisitTests
{
    private HolmStage _holm = null!;
    /// <summary>
    /// The first visit, counted from 1, at whose end the track was complete, or null if none got
    /// that far.
    /// </summary>
    private int? _visitOfLastStep;

    [TearDown]
    public void End() => _holm.Dispose();

    [TestCase(1)]
    [TestCase(2, Category = "Long")]
    [TestCase(3, Category = "Long")]
    [TestCase(4, Category = "Long")]
    [TestCase(5, Category = "Long")]
    [TestCase(6, Category = "Long")]
    public void Merging_in_fives_leads_to_the_final_chest(int seed)
    {
        HolmPlayer player = PlayThreeDays(seed, group: 5);

        Assert.That(LandProgress.IsOpened(ChestData.Final));
        Assert.That(player.Scenes, Is.Unique.And.Count.EqualTo(3));
        Assert.That(player.Done.Keys, Is.SupersetOf(["cutting", "exchanging", "catching"]));
    }

    [Test]
    [Category("Long")]
    public void Merging_in_threes_clears_more_than_half_of_the_areas([Range(1, 3)] int seed)
    {
        PlayThreeDays(seed, group: 3);

        // The division drops the remainder: of 9 areas more than 4 must be cleared, that is 5.
        Assert.That(Saved.GetClearedAreaCount(), Is.GreaterThan(Land.areaList.Count / 2));
    }

    [Test]
    [Category("Long")]
    public void Whoever_exchanges_all_he_can_neither_rushes_through_the_track_nor_gets_stuck([Range(1, 3)] int seed)
    {
        PlayThreeDays(seed, group: 5, obeysArrow: true);

        // Visit 4 is the first of the second day and 9 the last of all, so the track must outlast
        // the first day and still be finished.
        Assert.That(_visitOfLastStep, Is.InRange(4, 9));
        Assert.That(Saved.GetClearedAreaCount(), Is.AtLeast(Land.areaList.Count - 1));
    }

    private HolmPlayer PlayThreeDays(int seed, int group, bool obeysArrow = false)
    {
        _holm = new HolmStage(seed, StoryManager.Extra, FireflyManager.Extra, UIChangePanelLogic.Extra);
        // At this rate twenty minutes are 6000 frames, which keeps nine visits bearable.
        _holm.Stage.FramesPerSecond = 5;
        var player = new HolmPlayer(_holm.Stage, group, obeysArrow);
        List<string> complaints = [];
        _visitOfLastStep = null;
        for (int visit = 0; visit < 9; visit++)
        {
            Preferences.Flush();
            // Three visits a day, five hours apart: for visit 7 that is 7 / 3 = 2 days and 7 % 3 *
            // 5 = 5 hours after Monday, plus five minutes. The log is listened to from within the
            // restart, so that complaints of the start itself count too.
            _holm.Events.Restart(at: EventStage.Monday.AddDays(visit / 3).AddHours(visit % 3 * 5).AddMinutes(5), () => Log.Written.Listen(line =>
            {
                if (line.Severity is "Error" or "Warn")
                    complaints.Add(line.Text);
            }));
            _holm.Stage.Run(2);
            player.AnswerWindows();
            Assert.That(Land.SailTo(Name));
            _holm.Stage.Run(SecondsOfTrip + 2);

            player.Play(TimeSpan.FromMinutes(20));

            RushDataSave slot = DataRush.Instance.EventSlot;
            if (RushManager.Instance.TrackOf(slot).IsComplete)
                _visitOfLastStep ??= visit + 1;
            TestContext.Out.WriteLine($"Visit {visit + 1}: {Saved.GetClearedAreaCount()} areas, {slot.token} tokens, step {slot.stepRewards.Count}, {Energy} energy, "
                + $"final chest {(LandProgress.IsOpened(ChestData.Final) ? "open" : "shut")}; "
                + string.Join(", ", Island.Pieces.Where(piece => piece.Tile.IsOpen).CountBy(piece => piece.obid).OrderBy(kind => kind.Key).Select(kind => $"{kind.Value} {kind.Key}")));
            // Checked within the loop, so that the report written just before shows the state of
            // the visit that went wrong.
            Assert.That(complaints, Is.Empty);
        }
        TestContext.Out.WriteLine(string.Join(", ", player.Done.Select(done => $"{done.Key} {done.Value}")));
        return player;
    }
}
