/*
 * Collects the rewards of finished tasks and the cargo of ships. Both moves return false when
 * nothing is ready, and otherwise act through Watch.
 */
using Game.Tests.Quests.Daily;
using Quillmere;

namespace Game.Tests.Play;

internal sealed partial class SimplePlayer
{
    private bool ClaimTasks() => MainScreen.m_DailyGreenPoint.Host.IsActiveInScene && Watch("claiming tasks", _ => false, () =>
    {
        // The toast of a finished task may lie over the button.
        if (!_hand.Click("DailyBtn"))
            return;
        _game.Stage.Run(2);
        // Another window may have come between.
        if (!TaskWindow.IsOpen)
            return;
        var tasks = new TaskWindow(_game.Stage);
        // The week is claimed only when one of its quests is complete.
        if (DataQuestWeekly.Instance.GetAllCompleteQuest().Count > 0)
            tasks.ClaimWeek();
        tasks.ClaimDay();
        tasks.Close();
    });

    private bool UnloadShips()
    {
        // A listed ship may have no sprite on the board yet, and then he passes on.
        if (Room == 0 || DataShip.Instance.GetShipList().Count == 0 || OnBoard<UIShipLogic>() is not [var ship, ..])
            return false;
        _hand.LookAt(ship.Transform.Position);
        return Watch("unloading a ship", _ => false, () => Accept("UIShip/RewardBtn"));
    }
}
