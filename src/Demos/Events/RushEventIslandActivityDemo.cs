namespace Quillmere.Demos;

/// <summary>The track of the holm as it is seen from home, and the same by night.</summary>
public sealed class RushEventIslandActivityDemo : RushDemo
{
    protected override void Open() => Open(DataRush.TutorialIsland);

    protected override void Steps()
    {
        Step("claims", () =>
        {
            Stage.Click("UIActivityItem2/NormalItem/Card");
            Stage.Run(0.5f);
            Assert.That(DataRush.Instance.EventSlot.stepRewards[1].normalState, Is.EqualTo(RushStepState.Claimed));
        });
        Step("by night", () =>
        {
            CloseTrack();
            Open("Halloween_event");
        });
        Step("closes", CloseTrack);
    }

    private static void Open(string island)
    {
        Begin(island, tokens: 27);
        Windows.RushEventIslandActivity(isShowArrow: false).Open();
    }
}
