/*
 * Fills the main screen with all that can crowd its edges, to show whether it still has room. Open
 * brings in both events, a boost day, quests, a ship and fireflies, the steps add five and then
 * nine offers, and the last one clears up, since all of this lives in shared managers.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>
/// The main screen on its fullest day: six quests, a ship, glow-bees, both token buttons, a boost day, the gem card and more
/// and more offers.
/// </summary>
public sealed class CrowdedFrameDemo : RushDemo
{
    private static readonly string[] Quests = ["16_UseWorker", "41_CreatePiece_A7", "8_SuperMatch", "71_CreatePiece_NPC_B", "427_CreatePiece_A3", "3_KillTree"];

    protected override void Open()
    {
        Begin(RushNames.Chest, tokens: 7);
        // The holm goes into the event slot and the rush into the main one, so the second Begin
        // leaves the first event alone.
        Begin(DataRush.TutorialIsland, tokens: 3);
        ShowButtons(true);
        BoostDayDemo.Begin(BoostDay.FastEnergy);
        GemCardDemo.ShowOffer();
        foreach (string questId in Quests)
            StoryManager.Instance.CreateNewQuest(questId);
        EventDefine.UPDATE_TASK.Send([]);
        UIShipLogic.Create(DataShip.Instance.UpdateShip(new OrderedDictionary<string, int> { ["A2"] = 1, ["CH1_A"] = 1 }));
        FireflyManager.Instance.CreatetFirefly(0);
        // Only fireflies that already fly are gathered, so this has to follow their creation.
        FireflyAdDemo.Gather(Stage);
    }

    protected override void Steps()
    {
        foreach (int count in (int[])[5, 9])
        {
            Step($"{count} offers", () =>
            {
                // Take starts from the first offer each time, so the second round begins the same
                // five again and adds four: nine buttons, not fourteen. Offers without a duration
                // or of another field are left out, as they would upset the count.
                foreach (OfferObject offer in OfferManager.Instance.offerObjects.Where(offer => offer is { Duration: > 0, Field: OfferObject.MainField }).Take(count))
                    OfferDemo.Begin(offer.Uid);
                Stage.Run(1);
                Assert.That(Stage.All<OfferButton>(), Has.Count.EqualTo(count));
            });
        }
        Step("ends", () =>
        {
            // All offers are deleted, not only the nine begun here.
            foreach (OfferObject offer in OfferManager.Instance.offerObjects)
                DataOffer.Instance.DelOffer(offer.Uid);
            BoostDayDemo.Begin(null);
            DataRush.Instance.ResetData(clearActivity: true, clearEvent: true);
            ShowButtons(false);
            // The fireflies are sent to their aim, where they leave, instead of being waited for.
            FireflyAdDemo.Land(Stage);
            Stage.Click("UIShip/RewardBtn");
        });
    }
}
