using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The portal at home before the first visit, and on the holm with prizes aboard and a notice from home.</summary>
public sealed class LandPortalDemo : LandDemo
{
    private static readonly string[] Prizes = ["Soft2", "A2", "CH1_A", "Hard2", "Mana2", "B2"];

    protected override void Open()
    {
        BeginHolm();
        Windows.LandPortal().Open();
    }

    protected override void Steps()
    {
        Step("a notice reaches the holm", () =>
        {
            Stage.Click("CloseBtn");
            Sail();
            GameManager.Instance.bubbleTips.Add(NotificationSender.IdleWorkerTip);
            NotificationSender.Instance.LandTip.Send(Texts.Get("tips.island.attention.worker.ready"));
        });
        Step("the way home", () =>
        {
            foreach (string obid in Prizes)
                DataRush.Instance.UpdateEventLooks(obid, 2);
            Stage.Click("TravelBtn");
        });
        Step("sails", () =>
        {
            Assert.That(Stage.Text("State/Content"), Is.EqualTo(Texts.Get("tips.island.attention.worker.ready.text")));
            // Or the window of their arrival would meet the next round.
            DataRush.Instance.ClearEventLooks();
            Stage.Click("GoBtn");
            WaitForArrival();
            Assert.That(GameManager.Instance.currentLandName, Is.EqualTo(GameManager.MainLand));
        });
    }
}
