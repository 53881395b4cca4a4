using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A demo with the sketch of a flower on an empty holm.</summary>
public abstract class EventBuildingDemo : LandDemo
{
    /// <summary>The player has energy and gems for it.</summary>
    protected EventBuildingPiece PutSketch()
    {
        SailToEmptyHolm();
        SetGems(20);
        DataEventLand.Instance.UpdateEnergy(30, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        return (EventBuildingPiece)PutOnLand("E99_B6Fake");
    }
}

/// <summary>What it takes to build a flower.</summary>
public sealed class EventBuildingTipsDemo : EventBuildingDemo
{
    protected override void Open() => PutSketch().CheckBuildingTips();

    protected override void Steps() => Step("begins", () =>
    {
        Stage.Click("BuidlingBtn");
        Assert.That(Stage.All<UILandBuildingTimeLogic>(), Has.Count.EqualTo(1));
    });
}

/// <summary>The colours grow over a flower while its time runs down.</summary>
public sealed class LandBuildingTimeDemo : EventBuildingDemo
{
    private UILandBuildingTimeLogic Bubble => Stage.All<UILandBuildingTimeLogic>().Single();

    protected override void Open() => PutSketch().StartBuilding();

    protected override void Steps()
    {
        Step("is half built", () => Pass(Bubble.m_Countdown.SecondsLeft / 2));
        Step("is free at the end", () =>
        {
            Assert.That(Bubble.m_FreeBtn.Active, Is.False);
            Pass(Bubble.m_Countdown.SecondsLeft - ConstantsManager.FreeSeconds);
            Assert.That(Bubble.m_FreeBtn.Active);
        });
    }

    private void Pass(long seconds)
    {
        Stage.Sleep(TimeSpan.FromSeconds(seconds));
        Stage.Run(2);
    }
}

/// <summary>A flower that needs some minutes more.</summary>
public sealed class EventCompleteNowDemo : EventBuildingDemo
{
    protected override void Open()
    {
        EventBuildingPiece flower = PutSketch();
        flower.StartBuilding();
        flower.CheckBuildingTips();
    }

    protected override void Steps() => Step("goes on growing", () => Stage.Click("CloseBtn"));
}
