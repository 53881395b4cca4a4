/*
 * Checks the hints and cards built from rows of the step table: which presses they take, when they
 * close and how they tell their step about it. Each test gets its own BoardStage, picks a row by
 * id, opens its popup or window and lets time run before it acts, since some of the behaviour
 * depends on how long the popup has been open.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Tables;

namespace Game.Tests.Tutorial;

/// <summary>The hints and cards that the table of steps names.</summary>
public sealed class GuidePopupTests
{
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void Cards_take_all_clicks_but_for_the_one_beside_the_drag_and_hints_take_none()
    {
        // The rows are chosen by the underscore in their popup name, and "UIGuide2" in it marks a
        // card. A card is pressed far from its content and a hint right on it, which is the harder
        // place for each. A card whose row sets HandStartPos must let the press through.
        foreach (GuideStepObject step in GameTables.GuideStep.Rows().Where(step => step.PopupName.Contains('_', StringComparison.Ordinal)))
        {
            var popup = GuidePopup.Show(step);
            Stage.Run(1);
            bool isCard = step.PopupName.Contains("UIGuide2", StringComparison.Ordinal);

            Stage.Press(isCard ? new Vector2(1500, 800) : Stage.Where("content"));
            Assert.That(Fingers.All[0].StartedOverUI, Is.EqualTo(isCard && step.HandStartPos == Vector2.Zero), step.PopupName);
            BoardStage.Island.ResetPieceAndCamera();
            Stage.Release();
            popup.Close();
        }
    }

    /// <summary>
    /// The click at 0.2 seconds must not count, the one at 1.2 seconds ends the step, and the
    /// second click right after it must not end it again.
    /// </summary>
    [Test]
    public void A_card_ends_its_step_once_and_not_by_the_click_that_brought_it()
    {
        int ended = 0;
        GuidePopup.Show(Row(23), () => ended++);
        Stage.Run(0.2f);
        Stage.Click("NextBtn");
        Assert.That(ended, Is.Zero);

        Stage.Run(1);
        Stage.Click("NextBtn");
        Stage.Click("NextBtn");
        Assert.That(ended, Is.EqualTo(1));
    }

    [Test]
    public void A_hint_gives_way_to_each_window_and_comes_back()
    {
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        GuidePopup.Show(Row(13));
        foreach (Action open in new Action[] { () => Windows.Order().Open(), () => Windows.Setting().Open() })
        {
            Stage.Run(1);
            // Single also demands that the hint still exists. It fades to alpha 0 under a window
            // but is not closed, so it can return when Escape closes that window.
            Assert.That(Stage.All<HintAside>().Single().Group.Alpha, Is.EqualTo(1));
            open();
            Stage.Run(1);
            Assert.That(Stage.All<HintAside>().Single().Group.Alpha, Is.Zero);
            Stage.Press(Key.Escape);
        }
        Stage.Run(1);
        Assert.That(Stage.All<UIOrderLogic>().Count + Stage.All<UISettingLogic>().Count, Is.Zero, "the hint is no window that Escape would stop at");
    }

    /// <summary>
    /// Either deed alone is not enough: after the drag the popup is still there, and the scroll
    /// then removes it.
    /// </summary>
    [Test]
    public void The_hint_about_the_view_goes_once_the_player_has_dragged_and_zoomed()
    {
        var sky = new Vector2(1500, 800);
        GuidePopup.Show(Row(19));
        Stage.Run(1);
        Stage.Press(sky);
        Stage.MoveTo(sky - new Vector2(200, 100));
        Stage.Release();
        Stage.Run(1);
        Assert.That(Stage.All<GuidePopup>(), Has.Count.EqualTo(1));
        Stage.Scroll(-1, sky);
        Stage.Run(1);
        Assert.That(Stage.All<GuidePopup>(), Is.Empty);
    }

    [Test]
    public void The_words_for_a_drag_show_its_pieces_and_change_without_a_new_window()
    {
        Windows.Guide4(Row(6)).Open();
        Stage.Run(1);
        UIGuide4Logic window = Stage.All<UIGuide4Logic>().Single();
        Assert.That(Things(), Is.EqualTo(["PR_C1", "PR_C1", "PR_C1", "icon_arrow_green", "PR_C2"]));

        // The same window instance is given another row. Things searches the row afresh on each
        // call, so pictures left over from row 6 would show up in the second list.
        window.UpdateUI(Row(10));
        Assert.That(Things(), Is.EqualTo(["PR_C2", "PR_C2"]));

        IEnumerable<string?> Things() => Stage.Find<RowLayout>("Things").Host.GetAll<Image>().Select(image => image.Sprite?.Name);
    }

    [Test]
    public void The_window_that_waits_releases_its_step_however_it_is_closed()
    {
        int released = 0;
        Windows.Guide6(Vector2.Zero, () => released++).Open();
        Stage.Frame();

        // The close goes through UIManager and not through a button of the window, so the callback
        // has to hang on the closing itself.
        UIManager.Instance.CloseUI(ModuleEnum.UIGuide6Logic);

        Assert.That(released, Is.EqualTo(1));
    }

    private static GuideStepObject Row(int id) => GameTables.GuideStep.Rows().First(row => row.Id == id);
}
