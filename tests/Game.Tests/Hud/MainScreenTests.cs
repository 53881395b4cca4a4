/*
 * Checks parts of the main screen on a running board: the travel button that can be raised above a
 * window, the level counter that is raised while stars fly to it, and the numbers in each
 * language. The first two read the sorting of the Canvas on the element, the last compares label
 * texts.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Hud;

public sealed class MainScreenTests
{
    [Test]
    public void The_travel_button_is_lifted_over_a_window_and_put_back()
    {
        using var game = new BoardStage();
        UIFrameLogic screen = game.Stage.All<UIFrameLogic>().Single();
        screen.HideOrStorageFail(true);
        Assert.That(screen.m_StorageFailBtn.Host.IsActiveInScene);

        screen.UpdateTravelOrder(4000);
        Canvas canvas = screen.m_Travel.Host.Require<Canvas>();
        Assert.That((canvas.OwnSorting, canvas.SortingLayer, canvas.Order), Is.EqualTo((true, "UI2", 4000)));

        // Order 0 takes the button's own sorting away again, so it is no usable order for lifting.
        screen.UpdateTravelOrder(0);
        Assert.That(canvas.OwnSorting, Is.False);
    }

    [Test]
    public void No_counter_is_lifted_over_the_loading_picture()
    {
        using var game = new BoardStage();
        UIFrameLogic screen = game.Stage.All<UIFrameLogic>().Single();
        // GetOrAdd lets the question be asked before anything has given the counter a canvas.
        bool IsLifted() => screen.m_UserLevel.Host.GetOrAdd<Canvas>().OwnSorting;

        UIMainLoadingLogic.Create();
        // Pushed while the loading window is open, the stars have to wait. ON_CLOSE_MAINLOADING
        // lets them go: the counter is lifted 0.2 seconds later and back in place after four more.
        AnimateManager.Instance.PushAnimateData(Define.Currency.EXP, 20, Vector2.Zero, isUIAnimate: false);
        game.Stage.Run(1);
        Assert.That(IsLifted(), Is.False);

        EventDefine.ON_CLOSE_MAINLOADING.Send();
        game.Stage.Run(0.2f);
        Assert.That(IsLifted(), "the stars fly now");
        game.Stage.Run(4);
        Assert.That(IsLifted(), Is.False);
    }

    [Test]
    public void Numbers_follow_the_language()
    {
        using var game = new BoardStage();
        // 5000 brings out the thousands separator, and the summed exp of the first 14 levels,
        // shown as 11.8K, the decimal sign.
        DataUserSave user = DataUser.Instance.dataUserSave;
        (user.coin, user.exp) = (5000, LevelManager.Instance.levelConfig.Take(14).Sum(level => level.exp));
        EventDefine.COIN_UPDATED.Send(user.coin);
        EventDefine.EXP_UPDATED.Send(0);
        UIBar badge = BoardStage.Island.Badges[0].uiBar;
        badge.totalPoint = 5000;
        badge.SetProcess(0, useTween: false);
        UIClearFogLogic offer = UIClearFogLogic.Create(5000, () => { }, Vector2.Zero);
        game.Stage.Run(1);

        UIAccount counters = game.Stage.All<UIAccount>().Single();
        foreach ((string language, string whole, string part) in ((string, string, string)[])
        [
            ("German", "5.000", "11,8K"),
            ("Taiwan", "5,000", "11.8K"),
            ("French", "5\u00A0000", "11,8K"),
            ("Simplified", "5,000", "11.8K"),
            ("Portuguese", "5.000", "11,8K"),
            ("English", "5,000", "11.8K"),
        ])
        {
            Texts.Language = language;
            // No frame runs between the change of language and the reading, so the four labels
            // must be right at once.
            string[] shown = [counters.uiCoinText.Text, counters.uiExpPrecent.Text, badge.uiText.Text, offer.m_ClearFogBtn.Amount.Text];
            Assert.That(shown, Is.EqualTo([whole, $"{part}/{part}", $"0/{whole}", whole]), language);
        }
    }
}
