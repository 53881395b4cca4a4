using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A boost day with thirteen hours to go: its window, and then its badge.</summary>
public abstract class BoostDayDemo(BoostDay day) : IslandDemo
{
    /// <summary>Lets a day run, whatever the date and the player's level; null ends it. No window announces it.</summary>
    public static void Begin(BoostDay? day, int seconds = 13 * 3600)
    {
        DataFestivalLimit.DataFestivalLimitSave save = DataFestivalLimit.Instance.datasave;
        (save.currentFestival, save.delayActivityEndTime) = day is null ? ("", 0) : (day.Name, Utils.GetTimeStamp() + seconds);
        DataFestivalLimit.Instance.Save();
        EventDefine.FESTIVAL_LIMIT_STATE_UPDATE.Send();
    }

    protected override void Open()
    {
        Begin(day);
        UIManager.Instance.OpenUI(day.Window);
    }

    protected override void Steps()
    {
        Step("leaves its badge", () =>
        {
            Assert.That(Stage.Text("Window/Desc"), Is.EqualTo(Texts.Get($"festival.{day.Name}.text")));
            Stage.Click("OpenBtn");
        });
        Step("ends", () => Begin(null));
    }
}

public sealed class BuildingPowerDemo() : BoostDayDemo(BoostDay.FastWorker);

public sealed class EnergeticTimeDemo() : BoostDayDemo(BoostDay.FastEnergy);

public sealed class EnergyFireflyDemo() : BoostDayDemo(BoostDay.EnergyFirefly);

public sealed class GoldAcceleratorDemo() : BoostDayDemo(BoostDay.CoinSpeedUp);

public sealed class GrowWildlyDemo() : BoostDayDemo(BoostDay.FastGrow);

public sealed class LuckyShopperDemo() : BoostDayDemo(BoostDay.EnergyShopping);

public sealed class MasterChefDemo() : BoostDayDemo(BoostDay.FastOrder);
