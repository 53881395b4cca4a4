namespace Quillmere.Demos;

/// <summary>There is no higher level yet.</summary>
public sealed class MaxLevelTipDemo : IslandDemo
{
    protected override void Open() => UIMaxLevelTipLogic.Create();

    protected override void Steps() => Step("was read", () => Stage.Click("CloseBtn"));
}
