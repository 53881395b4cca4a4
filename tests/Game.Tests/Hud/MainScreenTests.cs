using System.Numerics;
using CorvellGame;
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

        screen.UpdateTravelOrder(0);
        Assert.That(canvas.OwnSorting, Is.False);
    }

    [Test]
    public void No_counter_is_lifted_over_the_loading_picture()
    {
        using var game = new BoardStage();
        UIFrameLogic screen = game.Stage.All<UIFrameLogic>().Single();
        bool IsLifted() => screen.m_UserLevel.Host.GetOrAdd<Canvas>().OwnSorting;

        UIMainLoadingLogic.Create();
        AnimateManager.Instance.PushAnimateData(Define.Currency.EXP, 20, Vector2.Zero, isUIAnimate: false);
        game.Stage.Run(1);
        Assert.That(IsLifted(), Is.False);

        EventDefine.ON_CLOSE_MAINLOADING.Send();
        game.Stage.Run(0.2f);
        Assert.That(IsLifted(), "the stars fly now");
        game.Stage.Run(4);
        Assert.That(IsLifted(), Is.False);
    }
}
