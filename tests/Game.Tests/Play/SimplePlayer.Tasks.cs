using Game.Tests.Quests.Daily;
using Quillmere;

namespace Game.Tests.Play;

internal sealed partial class SimplePlayer
{
    private bool ClaimTasks() => _game.Stage.Find<UIFrameLogic>("UIFrame").m_DailyGreenPoint.Host.IsActiveInScene && Watch("claiming tasks", _ => false, () =>
    {
        var tasks = new TaskWindow(_game.Stage);
        tasks.Open();
        if (DataQuestWeekly.Instance.GetAllCompleteQuest().Count > 0)
            tasks.ClaimWeek();
        tasks.ClaimDay();
        tasks.Close();
    });

    private bool UnloadShips()
    {
        if (Room == 0 || _game.Stage.All<UIShipLogic>() is not [var ship, ..] || DataShip.Instance.GetShipList().Count == 0)
            return false;
        _hand.LookAt(ship.Transform.Position);
        return Watch("unloading a ship", _ => false, () => Accept("UIShip/RewardBtn"));
    }
}
