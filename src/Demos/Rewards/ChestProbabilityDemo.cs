namespace Quillmere.Demos;

/// <summary>The odds of a rich chest, of one with a single sort of things, and of a pack.</summary>
public sealed class ChestProbabilityDemo : WindowDemo
{
    protected override void Open()
    {
        ChestsDemo.LoadTables();
        UIChestProbabilityLogic.Create(Unplaced("CH3_M"));
    }

    protected override void Steps()
    {
        Step("has gems", () => ShowInstead(Unplaced("CH2_TR")));
        Step("shows a pack", () => ShowInstead(new SKPack(3)));
    }

    private void ShowInstead(MergeObject giver)
    {
        Stage.Click("CloseBtn");
        Stage.Run(1);
        UIChestProbabilityLogic.Create(giver);
        Stage.Run(1);
        foreach (UIChestProbabilityItemLogic group in Stage.All<UIChestProbabilityItemLogic>())
            Assert.That(group.m_Item[^1].RectTransform.BoundsIn(group.Transform).Y, Is.AtLeast(group.RectTransform.Area.Y - 1), "a group is as high as its pictures");
    }
}
