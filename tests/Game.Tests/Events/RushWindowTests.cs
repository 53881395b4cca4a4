/*
 * Clicks through the windows of a rush: the track with its two columns of prizes, the golden key,
 * the offers after the end, and the ships that carry the prizes. Begin starts on the first day of
 * "Chest" with given gems and steps, while BeginBoth feeds in a schedule in which a second event,
 * the holm, runs beside it. The tests then use OpenTrack and Click, which lets time pass after
 * each button, and compare InShips with the list from Prizes. Where a test is about the very
 * moment of a click, it calls Stage.Click directly, which runs no time afterwards. Expected prizes
 * are mostly worked out before the end of the rush, because closing its last window moves the slot
 * on to the next one.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Events.EventStage;

namespace Game.Tests.Events;

/// <summary>The windows of a rush, as the player clicks through them.</summary>
public sealed class RushWindowTests
{
    private const ModuleEnum RushWindow = ModuleEnum.UIRushChestActivityLogic, IslandWindow = ModuleEnum.UIRushEventIslandActivityLogic;

    /// <summary>The first day of "Chest", and the midnight at which it ends.</summary>
    private static readonly DateTime Wednesday = Monday.AddDays(2), End = Monday.Date.AddDays(4);

    /// <summary>
    /// Set by Begin or BeginBoth, one of which has to come first in a test; Stop disposes it
    /// unconditionally.
    /// </summary>
    private EventStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// The slot of the second event, with tokens, key and track apart from those in Slot.
    /// </summary>
    private static RushDataSave Holm => DataRush.Instance.EventSlot;

    private Stage Stage => _game.Stage;

    [TearDown]
    public void Stop() => _game.Dispose();

    /// <summary>
    /// Both cases run the same script and must end with the same prizes and prices. The
    /// expectations differ just where they concern windows or ships, which a kill cuts short.
    /// </summary>
    [TestCase(false, TestName = "A rush from its first crown to the next rush")]
    [TestCase(true, TestName = "A rush that is killed after each of its ten moments")]
    public void ARush(bool isKilled)
    {
        Begin(gems: 900);
        LayOut(("CH1_A", 26, 11), ("CH1_A", 27, 11), ("CH1_A", 24, 11));
        Stage.Run(2);
        // Kept from the beginning, so that the checks at the end still use the steps of this rush
        // after the slot has moved on to "Order".
        RushTrack track = Track;
        // Two steps are reached with tokens and the third is bought, and the key opens the premium
        // column for all three.
        IEnumerable<string> all = Prizes(track, steps: 3, withPremium: true);

        Moment(() => _game.Game.Drag(new Vector2(24, 11), new Vector2(27, 11)));
        LayOut(("CH2_A", 26, 11), ("CH2_A", 25, 11), ("CH2_A", 23, 11));
        Moment(() => _game.Game.Drag(new Vector2(23, 11), new Vector2(25, 11)));
        _game.CloseWindows();
        (int coins, int energy, int gems) = (User.coin, User.curEnergy, User.crystal);
        Moment(() => _game.Tap(Stage.All<UIActivitySprite>()[0]));
        Moment(() => _game.Tap(Stage.All<UIActivitySprite>()[0]));
        // Two steps were passed, so two celebrations come and then the track. A kill drops these
        // windows, yet the next check demands the same rewards in both cases.
        Assert.That(_game.CloseWindows(), Is.EqualTo(isKilled ? [] : (ModuleEnum[])[ModuleEnum.UIActivityLevelUpLogic, ModuleEnum.UIActivityLevelUpLogic, RushWindow]));
        Assert.That((Slot.token, User.coin - coins, User.curEnergy - energy), Is.EqualTo((15, track.Steps[0].StepRewards[0].Amount, track.Steps[1].StepRewards[0].Amount)));

        OpenTrack();
        Moment(() => Stage.Click("UIActivityItem1/NormalItem/Card"));
        OpenTrack();
        // The first card has been claimed already, the second lacks the key, and the third lies
        // beyond 15 tokens, so none of these clicks may add a prize.
        Click("UIActivityItem1/NormalItem/Card", "UIActivityItem1/PremiumItem/Card", "UIActivityItem3/NormalItem/Card");
        Assert.That(InShips, Is.EqualTo(Prizes(track, steps: 1, withPremium: false)), "once, and neither a locked one nor one beyond the tokens");
        Click("BuyPremiumRewards");
        Moment(() => Stage.Click("OpenBtn"));
        OpenTrack();
        Moment(() => Stage.Click("UIActivityItem1/PremiumItem/Card"));
        // Without a kill the track stayed open, and the premium prize joined the ship of the first
        // one. After a kill the track was opened anew, which takes a second ship.
        Assert.That(DataShip.Instance.GetShipList().Count, Is.EqualTo(isKilled ? 2 : 1), "one ship for each opening");
        Assert.That(_game.CloseWindows().Contains(ModuleEnum.UIShipRewardLogic), Is.EqualTo(!isKilled));

        Moment(() => _game.PlayThrough(End));
        Click("CloseBtn");
        // The key was paid before the end and the step is paid in the next click; the sum is taken
        // now, while the slot still belongs to "Chest".
        int price = ConstantsManager.Instance.GetRushGoldPrice(Slot) + Track.GemsFor(Track.Steps[2]);
        Moment(() => Stage.Click("UIAlomstDone/OpenBtn"));
        Moment(() => Stage.Click("CloseBtn"));
        _game.CloseWindows();

        Assert.That(InShips, Is.EqualTo(all));
        Assert.That((gems - User.crystal, User.coin - coins), Is.EqualTo((price, track.Steps[0].StepRewards[0].Amount)), "key and step; a bought step has no step rewards");
        Assert.That((Slot.currentRush, Slot.token, Slot.isLockPremiumReward), Is.EqualTo(("Order", 0, false)));
        // Laying out no pieces makes room on the island for what the ships unload.
        LayOut();
        Stage.Run(1);
        // Each ship is pressed somewhat off its position and given two seconds to unload, until
        // nothing is left on board.
        foreach (UIShipLogic ship in Stage.All<UIShipLogic>().Reverse())
        {
            Stage.Press(ScreenPlace(ship.Transform.Position + new Vector2(0, 60)));
            Stage.Release();
            Stage.Run(2);
        }
        Assert.That(InShips, Is.Empty);
        CurrencyObject prize = track.Steps[2].SourcePremiumRewards[0];
        // Counting pieces on the island closes the circle: the prize was bought, shipped, and
        // unloaded in its exact amount.
        Assert.That(Island.Pieces.Count(piece => piece.data.obid == prize.Currency), Is.EqualTo(prize.Amount), "the premium prize of the bought step");

        // Performs one step of the script and, if asked, restarts right after it. The steps use
        // Stage.Click and not Click, since Click would let 1.2 seconds pass before the kill and so
        // hide a result that is saved too late.
        void Moment(Action act)
        {
            act();
            if (isKilled)
                _game.Restart();
            Stage.Run(isKilled ? 0.1f : 1.2f);
        }
    }

    /// <summary>
    /// The arguments are the steps reached, whether the key is owned, whether the offer is
    /// accepted, the window of the offer, and then the steps, the premium column and the report to
    /// expect. For example, 0 steps with an accepted offer pays 1 step and reports "1".
    /// </summary>
    [TestCase(2, false, false, "UIAlomstDone", 2, false, "\"end_purchase\":\"None\"", TestName = "A declined step leaves what was reached")]
    [TestCase(0, false, true, "UIAlomstDone", 1, false, "\"end_purchase\":\"1\"", TestName = "Without any step the first one is on sale")]
    [TestCase(12, false, true, "UIGoldenKey", 12, true, "\"end_purchase\":\"GoldenKey\"", TestName = "With all steps the key is offered")]
    [TestCase(12, false, false, "UIGoldenKey", 12, false, null, TestName = "A declined key leaves the normal prizes")]
    [TestCase(12, true, false, null, 12, true, null, TestName = "With all steps and the key nothing is offered")]
    public void TheEnd(int reached, bool hasKey, bool buys, string? offer, int paidSteps, bool paidPremium, string? report)
    {
        Begin(gems: 900, reached);
        // In spite of its name the call gives the key: the flag it sets is false for a player who
        // has not bought it.
        if (hasKey)
            DataRush.Instance.SetLockPremiumReward(Slot);
        // Worked out before the end and with the step still to be bought, so Track.Unclaimed would
        // not do here.
        IEnumerable<string> paid = Prizes(Track, paidSteps, paidPremium);
        _game.PlayThrough(End);

        // Closing the track brings up the offer, and the button in the offer then accepts or
        // declines it.
        if (offer is not null)
            Click("CloseBtn", $"{offer}/{(buys ? "OpenBtn" : "CloseBtn")}");
        Assert.That(InShips, Is.Empty);
        // With an offer behind it the track is left through BtnComplete, otherwise by its usual
        // button. No time runs after the click, so the next check sees that the ship is loaded at
        // once.
        Stage.Click(offer is null ? "CloseBtn" : "BtnComplete");
        Assert.That(InShips, Is.EqualTo(paid), "before anything has flown");
        // A second attempt to close during the flight must not move the slot on, or the window
        // would lose the rush it is paying for.
        Stage.Click("CloseBtn");
        Assert.That(Slot.currentRush, Is.EqualTo("Chest"), "the window stays while they fly");

        Stage.Run(1.1f);
        Assert.That(_game.CloseWindows(), Is.EqualTo([ModuleEnum.UIShipRewardLogic, ModuleEnum.UIActivityTokenPrepareLogic]));
        Assert.That((DataShip.Instance.GetShipList().Count, Slot.currentRush), Is.EqualTo((1, "Order")));
        Assert.That(Reports.Last("festival_token_finish"), report is null ? Is.Null : Does.Contain(report));
        // A refused key is reported as well, with 0, so this holds for both answers.
        if (offer == "UIGoldenKey")
            Assert.That(Reports.Last("festival_token_golden_key"), Does.Contain($"\"golden_key\":{(buys ? 1 : 0)}").And.Contain("\"event_level\":12"));
    }

    [TestCase(1, "UIAlomstDone", TestName = "The missing step is offered again to who went to buy gems for it")]
    [TestCase(12, "UIGoldenKey", TestName = "So is the key")]
    public void TooFewGemsLeadToTheGemShopAndBack(int reached, string offer)
    {
        // One gem is too little for either offer, so the purchase leads to the shop and changes
        // nothing.
        Begin(gems: 1, reached);
        _game.PlayThrough(End);
        Click("CloseBtn", $"{offer}/OpenBtn");
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIGemShopLogic));
        Assert.That((User.crystal, Slot.isLockPremiumReward, Track.IsComplete), Is.EqualTo((1, false, reached == 12)));

        DataUser.Instance.UpdateCrystal(1000, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        // Closing the shop leads back to the track, and closing that brings the same offer again,
        // which can now be paid.
        Click("UIGemShop/CloseBtn", "UIRushChestActivity/CloseBtn", $"{offer}/OpenBtn");
        // With 1 step reached the purchase adds the second, min(12, 2) = 2, without premium. With
        // 12 there is no step to add, and it is the key that opens the premium column.
        IEnumerable<string> all = Prizes(Track, Math.Min(12, reached + 1), withPremium: reached == 12);
        Click("UIRushChestActivity/CloseBtn");
        Assert.That(InShips, Is.EqualTo(all));
    }

    /// <summary>
    /// The limit lies between 7 and 8 steps for both tracks: from 8 on, the prizes behind the key
    /// are worth what it costs.
    /// </summary>
    [TestCase(7, 0, TestName = "After the end neither track sells a key that costs more than it opens")]
    [TestCase(8, 2, TestName = "After the end both sell a key that is worth its price")]
    public void TheKeyAfterTheEnd(int reached, int keys)
    {
        BeginBoth();
        DataUser.Instance.UpdateCrystal(2000 - User.crystal, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        foreach (RushDataSave slot in new[] { Slot, Holm })
            DataRush.Instance.UpdateToken(TokensFor(slot, reached), slot, onlyData: true);
        _game.PlayThrough(End);

        // Both windows are open at the same time, so two buttons mean one in each.
        Assert.That(Stage.All<Button>().Count(button => button.Name == "BuyPremiumRewards"), Is.EqualTo(keys));
        // A window that was opened before midnight still asks for one.
        Assert.That(new[] { Slot, Holm }.Select(RushClaims.BuyGoldenKey), Is.All.EqualTo(keys > 0 ? RushPurchase.Bought : RushPurchase.NotOnSale));
        // Refused purchases must leave the full 2000 gems.
        Assert.That(User.crystal, keys > 0 ? Is.LessThan(2000) : Is.EqualTo(2000));

        // Gives the number of tokens at which a step is just reached; steps count from 1, the list
        // from 0.
        static int TokensFor(RushDataSave slot, int step)
        {
            RushTrack track = RushManager.Instance.TrackOf(slot);
            return track.ThresholdOf(track.Steps[step - 1]);
        }
    }

    /// <summary>
    /// The road has 12 equal parts. At 20 tokens three steps are done, 3 / 12 = 0.25; at 24 half of
    /// the fourth is filled, 3.5 / 12. With 240 the step stays at 12 and its bar is full.
    /// </summary>
    [TestCase(0, "1", "0/6", 0f, 0f)]
    [TestCase(20, "4", "0/8", 0.25f, 0f)]
    [TestCase(24, "4", "4/8", 3.5f / 12, 3.5f / 12)]
    [TestCase(240, "12", "50/50", 1f, 1f)]
    public void TheRoadShowsHowFarTheTokensReach(int tokens, string step, string bar, float road, float scrolled)
    {
        Begin();
        DataRush.Instance.UpdateToken(tokens, Slot, onlyData: true);
        OpenTrack();
        Assert.That((Stage.Text("CurIndex"), Stage.Text("Progress/Text")), Is.EqualTo((step, bar)));
        Assert.That(new[] { Stage.Find<Image>("Road/Fill").Fill, Stage.Find<ScrollView>("ScrollView").Position.X }, Is.EqualTo([road, scrolled]).Within(0.001f));
    }

    [Test]
    public void TheTrackExplainsItselfAndOutlastsItsClock()
    {
        Begin();
        OpenTrack();
        foreach ((string button, ModuleEnum window) in new[]
        {
            (TipsOfChest(isPremium: false), ModuleEnum.UIChestInfoLogic), (TipsOfChest(isPremium: true), ModuleEnum.UIChestInfoLogic),
            ("BtnTips", ModuleEnum.UIActivityTipsLogic), ("BtnDetails", ModuleEnum.UIActivityTokenInfoLogic),
        })
        {
            Click(button);
            Assert.That(UIManager.Instance.IsExistAndOpenedUI(window), button);
            Click("CloseBtn");
        }
        // Without the key this card cannot be claimed; the click makes the golden key react to
        // point the player to it.
        Stage.Click("UIActivityItem2/PremiumItem/Card");
        Assert.That(Stage.Find<Engine.Motion.Animator>("GoldKey").State, Is.EqualTo("reaction"));

        // Stops the clock 1 day, 1 hour, 1 minute and 1.5 seconds before the end. The last digit
        // is left out below, because the frame and its rounding decide it.
        Stage.Sleep(End - new TimeSpan(1, 1, 1, 1, 500) - Stage.Now);
        Stage.Frame();
        Assert.That(Stage.Text("ExpireTime/Time"), Does.StartWith("1d 01:01:0"));
        _game.PlayThrough(End);
        Stage.Find<Label>("Over");
        Assert.That(_game.CloseWindows(), Is.EqualTo([RushWindow, ModuleEnum.UIAlomstDoneLogic, ModuleEnum.UIActivityTokenPrepareLogic]), "no ship without a prize");

        // Finds the first step whose prize in the given column begins with a chest, as just those
        // cards lead to the chest window. First throws if the column has none.
        string TipsOfChest(bool isPremium) =>
            $"UIActivityItem{Track.Steps.First(step => PieceFactory.Create(new RushPrize(step, isPremium).Pieces[0].Currency) is Chest).Step}/{(isPremium ? "Premium" : "Normal")}Item/Tips_icon";
    }

    [Test]
    public void AStepIsCelebratedForASecondAndOnlyTheLastOneOpensTheTrack()
    {
        Begin();
        Reach(4);
        for (int step = 1; step <= 4; step++)
        {
            // All is true for an empty list too, so this waits both while no celebration exists
            // and while an old one is still closing.
            while (Stage.All<UIActivityLevelUpLogic>().All(window => window.UIIsClose()))
                Stage.Frame();
            Stage.Run(0.8f);
            // At 0.8 seconds the click comes too early and must be ignored. 0.6 seconds later the
            // same step still shows, and the second click then moves on.
            Stage.Click("ContinueBtn");
            Stage.Run(0.6f);
            Assert.That((Stage.Text("ActivityStep"), UIManager.Instance.IsExistAndOpenedUI(RushWindow)), Is.EqualTo(($"{step}/12", false)));
            Stage.Click("ContinueBtn");
        }
        Stage.Run(3);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(RushWindow));
        Assert.That(Stage.All<UIActivityLevelUpLogic>(), Is.Empty);
        Assert.That(Stage.Text("Coins/Text"), Is.EqualTo($"{User.coin}"));
    }

    [Test]
    public void TheCountersShowWhatAStepPaidAlsoIfItsWindowNeverComes()
    {
        Begin();
        (int coins, int energy, int gems) = (User.coin, User.curEnergy, User.crystal);
        Reach(4);
        // Closes the rush while four celebrations are still waiting. What the steps paid is
        // already in the save, so the counters have to catch up without those windows.
        RushManager.Instance.ActivityClose(Slot);
        Assert.That(_game.CloseWindows(), Has.No.Member(ModuleEnum.UIActivityLevelUpLogic));
        Stage.Run(3);
        Assert.That((int[])[User.coin - coins, User.curEnergy - energy, User.crystal - gems], Is.All.Positive);
        Assert.That((Stage.Text("Coins/Text"), Stage.Text("Counters/Energy/Text"), Stage.Text("Crystals/Text")),
            Is.EqualTo(($"{User.coin}", $"{User.curEnergy}/{User.energy}", $"{User.crystal}")));
    }

    /// <summary>It hangs over the edge of the card, and invites clicks there too.</summary>
    [Test]
    public void TheTagUnderAPrizeClaimsItDownToItsLowerEdge()
    {
        Begin(reached: 1);
        OpenTrack();
        // Aims 12 below the middle of the tag, where it hangs out over the card.
        Stage.Press(Stage.Where("UIActivityItem1/NormalItem/BtnClaim") - new Vector2(0, 12));
        Stage.Release();
        Click("CloseBtn");
        Assert.That(InShips, Is.EqualTo(Prizes(Track, steps: 1, withPremium: false)));
    }

    [Test]
    public void AClaimWaitsForItsInterstitialAndHoldsTheWindowWhileItFlies()
    {
        Begin(reached: 1);
        // The ads are installed before the configuration arrives that allows interstitials.
        var ads = ScriptedAds.Install();
        EventDefine.INSERT_AD_CONFIG.Send("""{"MaxLimit":5,"Showcase":null}""");
        OpenTrack();
        Stage.Click("UIActivityItem1/NormalItem/Card");
        // The click alone ships nothing, as the interstitial comes first.
        Assert.That(InShips, Is.Empty);
        // Goes frame by frame and stops as soon as the prize is on board, so that the next click
        // falls into its flight. The limit of 100 frames keeps a failure from hanging.
        for (int frames = 0; frames < 100 && !InShips.Any(); frames++)
            Stage.Frame();
        Click("CloseBtn");
        Assert.That(ads.Interstitials, Is.EqualTo([AdPlaces.EventReward]));
        Assert.That(InShips, Is.EqualTo(Prizes(Track, steps: 1, withPremium: false)));
        // The click on CloseBtn came during the flight and was ignored, although 1.2 seconds have
        // passed since.
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(RushWindow));
    }

    [Test]
    public void OnSundayNightBothWindowsPayTheirOwn()
    {
        BeginBoth();
        Reach(2);
        DataRush.Instance.UpdateToken(10, Holm, onlyData: false);
        _game.CloseWindows();
        // Both tracks are read before the end, since closing the windows empties the slots.
        IEnumerable<string> all = PiecesOf([.. Track.Unclaimed, .. RushManager.Instance.TrackOf(Holm).Unclaimed]);

        _game.PlayThrough(End);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(RushWindow) && UIManager.Instance.IsExistAndOpenedUI(IslandWindow));
        List<ModuleEnum> seen = _game.CloseWindows();
        // The order of the two events is left open, but each must bring its own track, offer and
        // ship window.
        Assert.That(seen, Is.EquivalentTo([RushWindow, IslandWindow, .. Enumerable.Repeat(ModuleEnum.UIAlomstDoneLogic, 2), .. Enumerable.Repeat(ModuleEnum.UIShipRewardLogic, 2)]));
        _game.Restart();
        Assert.That(InShips, Is.EqualTo(all));
        Assert.That((Slot.HasEvent, Holm.HasEvent, _game.CloseWindows().Count), Is.EqualTo((false, false, 0)));
    }

    [Test]
    public void WhatIsWonOnAnIslandSailsHomeOnce()
    {
        BeginBoth();
        DataRush.Instance.UpdateToken(10, Holm, onlyData: true);
        Click("EventToKenBtn");
        Stage.Find<Button>("BtnStart");
        Click("CloseBtn");

        // From here on the player is away from home, where ships do not show; the prize of the
        // track and another payout must both wait.
        GameManager.Instance.SwapLand(DataRush.TutorialIsland);
        RushManager.Instance.OpenTrack(Holm, isShowArrow: false);
        Stage.Run(1);
        Stage.Find<Button>("BtnDetails");
        Stage.Click("UIActivityItem1/NormalItem/Card");
        Click("CloseBtn");
        new Payout([new("A2", 3)]).PayByShip(Define.CurrencyChangeType.ISLAND);
        Assert.That(InShips, Is.Empty);
        Assert.That(_game.CloseWindows(), Is.Empty);

        _game.Restart();
        // A single window announces both. The second restart checks that handing them over is
        // remembered and does not happen again.
        Assert.That(_game.CloseWindows(), Is.EqualTo([ModuleEnum.UIShipRewardLogic]));
        _game.Restart();
        Assert.That(InShips, Is.EqualTo(["3 A2", .. Prizes(RushManager.Instance.TrackOf(Holm), steps: 1, withPremium: false)]));
    }

    [Test]
    public void TheCodexShowsAnEventOnceItWasPlayed()
    {
        Begin();
        // The first chain belongs to no event island and counts as played from the start; the
        // second opens with its event.
        CollectionObject[] chains = [CollectionManager.Instance.GetSpecialList()[0], CollectionManager.Instance.GetEventBuildingList(DataRush.TutorialIsland)[0]];
        Assert.That(chains.Select(CollectionManager.IsPlayed), Is.EqualTo([true, false]));
        DataRush.Instance.CreateNewActivityTest(DataRush.TutorialIsland);
        Assert.That(chains.Select(CollectionManager.IsPlayed), Is.All.True);
    }

    /// <summary>
    /// Yields the normal prize of each step and then its premium one. The filter keeps that order,
    /// which matters because InShips is compared item by item.
    /// </summary>
    private static IEnumerable<string> Prizes(RushTrack track, int steps, bool withPremium) =>
        PiecesOf(track.Steps.Take(steps).SelectMany(row => new RushPrize[] { new(row, false), new(row, true) }).Where(prize => withPremium || !prize.IsPremium));

    private void Begin(int gems = 0, int reached = 0)
    {
        _game = new EventStage(Wednesday);
        // Steps come before the restart and the closing of windows, so that their celebrations are
        // gone. Gems come last, because steps can pay gems and would spoil the exact balance.
        if (reached > 0)
            Reach(reached);
        _game.Restart();
        _game.CloseWindows();
        DataUser.Instance.UpdateCrystal(gems - User.crystal, onlyData: false, Define.CurrencyChangeType.UNKNOW);
    }

    /// <summary>A rush and the holm, which end in the same second.</summary>
    private void BeginBoth()
    {
        _game = new EventStage(Monday);
        long start = Utils.DateTimeToTimeStamp(Monday.Date), end = Utils.DateTimeToTimeStamp(End);
        var schedule = new EventConfigList
        {
            on = 1,
            eventList = [EventConfig.Between(RushNames.Chest, DataRush.ActivityType, start, end), EventConfig.Between(DataRush.TutorialIsland, DataRush.EventType, start, end)],
        };
        // The schedule is stored while the game is closed, so that the next start reads it and
        // opens both events for Wednesday.
        _game.Restart(at: Wednesday, meanwhile: () => KeepRemote((FireBaseDefine.RemoteConfigEventConfig, Engine.Assets.Json.Write(schedule))));
        // Set directly in the save, which is why it has to be saved before the restart that makes
        // the game read it.
        Holm.isOpenActivityUI = true;
        DataRush.Instance.Save();
        _game.Restart();
    }

    private void OpenTrack()
    {
        // The track may still be open if the game was not killed, and then the button of the
        // island is not clicked.
        if (!UIManager.Instance.IsExistAndOpenedUI(RushWindow))
            Click("ActivityToKenBtn");
    }

    private void Click(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            Stage.Click(button);
            // Gives windows time to open or close, so that the next button can be found and
            // reacts.
            Stage.Run(1.2f);
        }
    }
}
