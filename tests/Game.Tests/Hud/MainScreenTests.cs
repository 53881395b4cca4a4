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
}
