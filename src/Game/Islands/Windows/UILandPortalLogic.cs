/*
 * Lists the main island, the running event's island if there is one, and a last card for what is
 * still to come, and turns a click into a voyage. ShowIsland gives each card its content and its
 * click: GoTo sails at once, while GoHome may first let the ship fly to the card and then calls
 * SailHome. The flag _isShipFlying ties these together: it blocks a second click on the way home,
 * and OnClose does nothing until SailHome clears it.
 */
using CorvellGame;
using Engine.Motion;
using Notice = Quillmere.UILandPortalItem.Notice;

namespace Quillmere;

/// <summary>Lets the player travel between the main island and the island of the running event.</summary>
public sealed class UILandPortalLogic : UILandPortal
{
    private const float SecondsOfFlight = 0.3f;
    private const float ScaleOfLanding = 0.1f;

    private bool _isShipFlying;

    private static GameManager Game => GameManager.Instance;

    private static RushDataSave Slot => DataRush.Instance.EventSlot;

    public static UILandPortalLogic Create() => CreateUI<UILandPortalLogic>(CoreUILayer.Normal);

    /// <summary>While the ship flies the window stays.</summary>
    public override void OnClose()
    {
        if (!_isShipFlying)
            base.OnClose();
    }

    protected override void OnCreate()
    {
        List<ActivityModel?> islands = [Game.GetActivityModel(GameManager.MainLand), null];
        // Index 1 puts the event between the main island and the null that stands for the island
        // to come.
        if (Game.IsExistActivityNotMain(Slot.currentRush))
            islands.Insert(1, Game.GetActivityModel(Slot.currentRush));
        m_Islands.Show(islands, ShowIsland);
        m_Ship.Active = RushIsland.IsShown && Slot.eventLooks.Count > 0;
        if (m_Ship.Active)
            m_Ship.Load(new ShipData { loots = Slot.eventLooks });
    }

    /// <summary>The most urgent notice decides alone, even if its free energy has gone meanwhile.</summary>
    private static Notice? NoticeAtHome() => Game.FirstBubbleTip switch
    {
        NotificationSender.FreeEnergyTip => ShopManager.Instance.GetEnergySlots() is { IsOpen: true } ? Notice.FreeEnergy : null,
        NotificationSender.FullEnergyTip => Notice.FullEnergy,
        NotificationSender.IdleWorkerTip => Notice.IdleWorker,
        _ => null,
    };

    private void ShowIsland(UILandPortalItem card, ActivityModel? island)
    {
        if (island is null)
        {
            card.Show(null, null);
        }
        else if (island.Name == GameManager.MainLand)
        {
            card.Show(island, NoticeAtHome());
            card.Clicked = () => GoHome(card);
        }
        else
        {
            // A missing key yields null, and the comparison with true turns that into false.
            bool isFull = Game.eventAndAnimalsBubbleTips.GetValueOrDefault(GameManager.eventBubbleTipsKey)?.Contains(GameManager.EventEnergyFull) == true;
            card.Show(island, isFull ? Notice.FullEventEnergy : null);
            card.ShowEvent(Slot.delayActivityEndTime, DataEventLand.Instance.IsNewEventState(), OnClose);
            card.Clicked = () => GoTo(island.Name);
        }
    }

    private void GoTo(string island)
    {
        // The event may have been switched off behind this window.
        if (Slot.currentRush != island)
            OnClose();
        // If the close above went through, the method ends here. If SailTo refuses, the window
        // stays open and no arrival is reported.
        if (UIIsClose() || !LandManager.Instance.SailTo(island))
            return;
        LandReports.Entered(island);
        OnClose();
    }

    private void GoHome(UILandPortalItem card)
    {
        if (UIIsClose() || _isShipFlying)
            return;
        LandReports.Clicked("GoButtonClick");
        // Without a ship there is no flight to wait for.
        if (!m_Ship.Active)
        {
            SailHome();
            return;
        }
        _isShipFlying = true;
        // Shrinking waits 0.15 seconds and takes 0.15, so it ends together with the flight of 0.3.
        m_Ship.Transform.ScaleTo(ScaleOfLanding, SecondsOfFlight / 2).Delay(SecondsOfFlight / 2);
        m_Ship.Transform.MoveTo(card.Transform.Position, SecondsOfFlight).Done(SailHome);
    }

    private void SailHome()
    {
        // Cleared before OnClose below, which would otherwise leave the window open.
        _isShipFlying = m_Ship.Active = false;
        // Only a voyage that succeeds is reported, but the window closes either way.
        if (LandManager.Instance.SailHome())
            LandReports.Entered(LandReports.Home);
        OnClose();
    }
}
