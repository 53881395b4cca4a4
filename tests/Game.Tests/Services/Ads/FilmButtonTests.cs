/*
 * Runs the same five tests for each row of Offers, as NUnit builds one fixture per key through
 * Placements. OpenItsWindow brings up the window and notes what the player owns; the tests then
 * click the button, run or leave the film and compare Gained, the count of the place and the
 * cool-down. A row's Owned has to rise with the reward, whatever its unit, since the tests ask
 * only whether it grew and then stood still.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.UI;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Services.Ads;

/// <summary>Every button that offers an ad, with the real theatre behind it. A new button is a new row of <see cref="Offers"/>.</summary>
[TestFixtureSource(nameof(Placements))]
public sealed class FilmButtonTests(string placement) : TheatreStage
{
    private static readonly Dictionary<string, Offer> Offers = new()
    {
        [AdPlaces.EnergyShop] = new(OpenEnergy, "AdBtn", () => User.curEnergy),
        [AdPlaces.EventEnergyShop] = new(OpenEventEnergy, "AdBtn", () => DataEventLand.Instance.datasave.curEnergy),
        [AdPlaces.ShopFreeCoin] = new(() => Windows.Shop(ShopTab.Coins).Open(), "AdBtn", () => User.coin),
        [AdPlaces.ShopFreeMaterials] = new(OpenLastMaterials, "AdBtn", GoodsInShips),
        [AdPlaces.ShopFreeSpecial] = new(() => Windows.Shop(ShopTab.Special).Open(), "AdBtn", GoodsInShips),
        [AdPlaces.BuildSpeedUp] = new(OpenConstruction, "ADBtn", SkippedMinutes),
        [AdPlaces.FireflyAd] = new(TapFirefly, "Item1/AdBtn", () => DataMap.Instance.GetDataMap().pieces.Count),
    };

    private Offer _offer = null!;
    private int _before;

    private static IEnumerable<string> Placements => Offers.Keys;

    private int Gained => _offer.Owned() - _before;

    [SetUp]
    public void OpenItsWindow()
    {
        ReachLevel(7);
        _offer = Offers[placement];
        _offer.Open();
        Stage.Run(2);
        // Read last, so that nothing that opening the window has changed is taken for a gain.
        _before = _offer.Owned();
    }

    [Test]
    public void A_double_click_opens_one_theatre_which_pays_once_and_starts_the_cool_down()
    {
        // The place is looked up once, before the first click, so the second click hits the same
        // spot even with the theatre already over it.
        Vector2 place = Stage.Where(_offer.Button);
        for (int i = 0; i < 2; i++)
        {
            Stage.Press(place);
            Stage.Release();
        }
        Assert.That(Theatres, Is.EqualTo(1));
        Stage.Run(FilmObject.Seconds + 0.1f);
        int paid = Gained;
        Assert.That(paid, Is.Positive);

        // Three more seconds let a second payment or a second theatre show itself, if there were
        // one.
        Stage.Run(3);
        Assert.That((Gained, Counted(placement), Theatres), Is.EqualTo((paid, 1, 0)));
        Assert.That(ShowsCoolDown(), "It counts the minutes down, or the offer has gone.");
    }

    [Test]
    public void Left_at_second_11_nothing_has_changed_and_it_can_be_watched_at_once()
    {
        Stage.Click(_offer.Button);
        Stage.Run(11);
        LeaveFilm();
        Assert.That((Gained, Counted(placement), ShowsCoolDown()), Is.EqualTo((0, 0, false)));

        Stage.Click(_offer.Button);
        Stage.Run(WholeShow);
        Assert.That((Gained > 0, Counted(placement)), Is.EqualTo((true, 1)));
    }

    /// <summary>
    /// The page is rebuilt while the film covers it, and the film is left afterwards: the new
    /// button must be there and show no countdown.
    /// </summary>
    [Test]
    public void The_offer_is_still_there_when_its_page_was_built_anew_under_a_film_that_is_left()
    {
        Stage.Click(_offer.Button);
        RebuildShop();
        Stage.Run(2);
        LeaveFilm();
        Stage.Run(2);

        Assert.That(ShowsCoolDown(), Is.False);
    }

    [Test]
    public void It_pays_although_its_window_has_gone()
    {
        // Taken before the click, while the window of the offer is still the front one.
        UIBase window = LayerManager.Instance.GetFrontWindow()!;
        Stage.Click(_offer.Button);
        window.OnClose();
        Stage.Run(WholeShow);

        Assert.That((window.IsDestroyed, Gained > 0, Counted(placement)), Is.EqualTo((true, true, 1)));
    }

    [Test]
    public void It_pays_although_the_day_has_turned_and_its_page_was_built_anew()
    {
        Stage.Click(_offer.Button);
        Stage.Run(5);
        // The day's data is reset in the middle of the film, so the count of 1 at the end must
        // come from the film's end, after the reset.
        DataUser.Instance.ResetData();
        RebuildShop();
        Stage.Run(WholeShow);

        Assert.That((Gained > 0, Counted(placement)), Is.EqualTo((true, 1)));
    }

    private static void OpenEnergy()
    {
        // A new player gets his gifts in place of the ad.
        (User.freebigEnergyPack, User.freeScratchEnergyPack) = (false, false);
        Windows.Shop(ShopTab.Energy).Open();
    }

    /// <summary>
    /// The island is entered first, so that the energy shop opens there and not on the main board.
    /// </summary>
    private static void OpenEventEnergy()
    {
        ScriptedIsland.Enter(knownChest: null);
        OpenEnergy();
    }

    private static void OpenLastMaterials()
    {
        UIShopLogic shop = Windows.Shop(ShopTab.Materials).Open()!;
        // The timer fires within the two seconds that OpenItsWindow runs, so the page has been
        // moved before a test looks for the button.
        shop.AddTimer(0.5f, _ => shop.m_Materials.Position = Vector2.Zero);
    }

    private static void TapFirefly()
    {
        FireflyManager.Instance.CreatetFirefly(0);
        UIControl.Shown.uiGameCanvas.Host.GetAll<UIFireflySprite>().Single(sprite => sprite.obid == UIFireflySprite.Ad).OnPointerClick();
    }

    private static int GoodsInShips() => DataShip.Instance.GetShipList().Sum(ship => ship.loots.Values.Sum());

    /// <summary>
    /// The sketch must lie at 25, 9, where SkippedMinutes looks for it.
    /// </summary>
    private static void OpenConstruction()
    {
        LayOut(("G8", 25, 9));
        var house = (UISketch)PieceAt(25, 9);
        house.StartBuilding();
        house.CheckBuildingTips();
    }

    /// <summary>Only the end of the job counts, which stands still while its seconds run.</summary>
    private static int SkippedMinutes() => -(int)((Utils.GetTimeStamp() + ((UISketch)PieceAt(25, 9)).GetBuildingTimeDelay()) / 60);

    /// <summary>
    /// Where no shop is open the list is empty and nothing happens.
    /// </summary>
    private void RebuildShop() => Stage.All<UIShopLogic>().ToList().ForEach(shop => shop.UpdateCurrentTab());

    /// <summary>
    /// True also when no button of that name is left, as with an offer that vanishes once used.
    /// "Item1/AdBtn" is a path, so its last part is compared. Otherwise a label must show the
    /// delay, give or take a second: for 120 the texts of 119, 120 and 121 count.
    /// </summary>
    private bool ShowsCoolDown()
    {
        int delay = ADManager.Instance.GetVideoDelay(placement);
        return Stage.All<Button>().All(button => button.Name != _offer.Button.Split('/')[^1])
            || (delay > 0 && Stage.All<Label>().Any(label => Enumerable.Range(delay - 1, 3).Any(seconds => label.Text == Utils.GetTimeText(seconds))));
    }

    /// <param name="Open">Opens the window with the button.</param>
    /// <param name="Button">Its name.</param>
    /// <param name="Owned">A number that the reward raises, and that nothing else changes meanwhile.</param>
    private sealed record Offer(Action Open, string Button, Func<int> Owned);
}
