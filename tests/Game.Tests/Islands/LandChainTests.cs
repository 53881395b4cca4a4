/*
 * Checks the chain cards that a held piece, a tap on thick fog and the guide window bring up, and
 * when they go again. The property Cards turns the shown cards into one string, such as "?> o!>
 * ?*", which the tests compare with what they expect. Begin makes a new stage before a test, and
 * the test then stands on the island itself, through StandWithButtons if it needs the guide's
 * button.
 */
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>The three places that show a chain of an event island: the held piece, thick fog and the guide.</summary>
public sealed class LandChainTests
{
    private HolmStage _holm = null!;

    private Stage Stage => _holm.Stage;

    private IReadOnlyList<UILandTouchLongPanelLogic> Panels => Stage.All<UILandTouchLongPanelLogic>();

    /// <summary>For each card: '?' unknown or 'o' known, then '!' if it glows, '*' at the top of its chain, '>' with an arrow.</summary>
    private string Cards => string.Join(' ', Stage.All<ChainCard>().Where(card => card.Active).Select(card =>
    {
        // Looks on the card for an active image of that name. The marks are joined in a fixed
        // order, so an unknown card that glows and has an arrow reads "?!>".
        string Mark(string widget, string on, string off = "") => card.Host.GetAll<Image>().Exists(image => image.Name == widget && image.Active) ? on : off;
        return Mark("Unknow", "?", "o") + Mark("effects_playSelected", "!") + Mark("Highlevel", "*") + Mark("ArrowIcon", ">");
    }));

    [SetUp]
    public void Begin() => _holm = new HolmStage();

    [TearDown]
    public void End() => _holm.Dispose();

    [TestCase("E99_B2", "?> o!> ?> ?> ?> ? ?> ?> ?*", TestName = "a held flower shows the flowers")]
    [TestCase("E_SP_TA3", "?> ?> o!> ?> ?> ? ?> ?*", TestName = "a held creature shows the creatures")]
    [TestCase("E99_B4Fake", "", TestName = "a held sketch shows nothing")]
    [TestCase("E99_OB1_A", "", TestName = "a held obstacle shows nothing")]
    public void Holding(string obid, string cards)
    {
        _holm.Stand(".");
        Piece piece = Put(obid, 0, 0);
        // Enters the piece among the discoveries, which is why its own card is the one 'o' in the
        // expected row.
        Saved.UpdateCollection(piece.data);
        Stage.Run(2);
        // No window may lie over the piece when it is pressed.
        _holm.Events.CloseWindows();

        Stage.Press(Camera.Main.ToScreen(piece.Tile.PiecePlace));
        // At 0.9 seconds the hold is still too short, at 3.9 the panel must be there, and a
        // release takes it away within a second.
        Stage.Run(0.9f);
        Assert.That(Panels, Is.Empty);
        Stage.Run(3);
        Assert.That((Cards, Panels.Count), Is.EqualTo((cards, cards.Length > 0 ? 1 : 0)));

        Stage.Release();
        Stage.Run(1);
        Assert.That(Panels, Is.Empty);
    }

    [Test]
    public void Thick_fog_names_its_piece_in_one_hint_at_a_time_which_takes_no_touch()
    {
        _holm.Stand();
        TileData tile = Land.GetAllTileDataByAreaId("Fog 4")!.First(each => each.FogStatus == TileFog.Thick);
        string wanted = Land.GetAreaObjectByAreaId("Fog 4")!.Locks[0];
        LookAt(tile);
        Stage.Frame();
        void Tap()
        {
            Stage.Press(Camera.Main.ToScreen(tile.PiecePlace));
            Stage.Release();
            Stage.Run(0.5f);
        }

        Tap();
        Assert.That(Stage.Text("Tips/TipsText"), Is.EqualTo(Texts.Get("tips.fog.need.character", Texts.Get($"piece.name.{wanted}"))));
        Assert.That(Cards, Does.Contain("?!"));
        // What a touch at the middle of the screen meets is not the hint, so the board can still
        // be tapped.
        Assert.That(Stage.InFront(Screen.Size / 2), Is.Not.SameAs(Stage.Find<Image>("UILandTouchLongPanel/Tips").Host));
        // A second tap while the hint is up must not add another. By 2.3 seconds after it the hint
        // has gone, and a third tap brings one back.
        Tap();
        Assert.That(Panels, Has.Count.EqualTo(1));
        Stage.Run(1.8f);
        Assert.That(Panels, Is.Empty);
        Tap();
        Assert.That(Panels, Has.Count.EqualTo(1));
    }

    [Test]
    public void The_guide_button_moves_on_with_each_discovery_and_goes_after_the_last()
    {
        StandWithButtons("..");
        Image icon = Stage.Find<Image>("EventGuideBtn/Icon");
        RectTransform button = Stage.Find<RectTransform>("EventGuide");
        foreach (GuideItems way in EventChangeManager.Instance.GetGuideItemList()!.ExchangeGuide)
        {
            Assert.That((button.Active, icon.Sprite?.Name), Is.EqualTo((true, way.Itemid)));
            // The discovery moves the guide on to the next item; Sweep then empties the tile for
            // the next Put.
            Put(way.Itemid, 0, 0).ActualUnlockPiece();
            Sweep();
        }
        Assert.That(button.Active, Is.False);
    }

    [TestCase("E99_B2", 1, TestName = "near the start of the chain the wanted card is the first in view")]
    [TestCase("E99_B5", 2, TestName = "further on two cards stand before it")]
    [TestCase("E99_B9", null, TestName = "the list does not scroll beyond its end")]
    public void The_guide_scrolls(string obid, int? first)
    {
        _holm.Stand(".");
        Windows.EventGuidePanel(obid).Open();
        Stage.Run(0.7f);

        ScrollView list = Stage.Find<ScrollView>("UIEventGuidePanel/ScrollView");
        ChainCard[] cards = [.. Stage.All<ChainCard>().Where(card => card.Active)];
        Rect view = list.RectTransform.Area;
        // Measured within the list, so that it can be compared with the view. E99_B5 is card 4,
        // counting from 0, and card 2 then stands at the left edge. At the end of the list the
        // right edge of the last card is compared instead.
        Rect card = cards[first ?? cards.Length - 1].RectTransform.BoundsIn(list.RectTransform);
        Assert.That(first is null ? view.X + view.Width - card.X - card.Width : card.X - view.X, Is.InRange(0, 20));
    }

    [Test]
    public void Show_me_leads_to_a_source_and_does_nothing_without_one()
    {
        StandWithButtons("........");
        Stage.Click("EventGuideBtn");
        Stage.Run(1);
        Assert.That(Cards, Does.StartWith("?> ?!> ?>"));
        Stage.Click("FindBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UIEventGuidePanelLogic>(), Has.Count.EqualTo(1));

        Piece source = Put("E99_OB1_A", 0, 0);
        // Taken before the click, as the camera must at least halve it.
        float distance = Vector2.Distance(Camera.Main.Transform.Position, source.CameraPlace);
        Stage.Click("FindBtn");
        Stage.Run(2);

        Assert.That(Stage.All<UIEventGuidePanelLogic>(), Is.Empty);
        Assert.That(source.isShowArrow);
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, source.CameraPlace), Is.LessThan(distance / 2));
    }

    [TestCase(true, TestName = "a held piece's chain goes with the island")]
    [TestCase(false, TestName = "the guide goes with the island")]
    public void Leaving(bool isHeld)
    {
        _holm.Stand(".");
        Piece flower = Put("E99_B2", 0, 0);
        Stage.Run(1);
        _holm.Events.CloseWindows();
        // The press is not released, so the island is left with the piece still held.
        if (isHeld)
            Stage.Press(Camera.Main.ToScreen(flower.Tile.PiecePlace));
        else
            Windows.EventGuidePanel("E99_B2").Open();
        Stage.Run(2);
        Assert.That(Cards, Is.Not.Empty);

        _holm.GoHome();
        Stage.Run(1);

        Assert.That(Cards, Is.Empty);
    }

    private void StandWithButtons(string row)
    {
        _holm.Stand(row);
        // Switches the frame of buttons to the island's, among which the guide button is looked
        // for.
        Stage.All<UIFrameLogic>().Single().SwapEventLand();
        Stage.Frame();
    }
}
