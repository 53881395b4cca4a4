using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A demo with a running season, whatever the date.</summary>
public abstract class SeasonDemo : IslandDemo
{
    private const int Day = 86_400;

    /// <summary>Gives the player the level for seasons, and begins this one in place of whatever ran. No window announces it.</summary>
    protected void Begin(string name)
    {
        if (LevelManager.Instance.currentLevel < RushManager.FirstLevel)
            MarketCustomer.Become(Stage, RushManager.FirstLevel, coins: 0, crystals: 0);
        SeasonManager.Instance.ActivityClose();
        (DataSeason.Instance.datasave.endTime, DataSeason.Instance.datasave.isFirstOpenActivityUI) = (0, true);
        long now = Utils.GetTimeStamp();
        SeasonManager.Instance.EventConfig(Json.Write(new EventConfigList { on = 1, eventList = [EventConfig.Between(name, "", now - Day, now + (15 * Day) - 60)] }));
    }
}
