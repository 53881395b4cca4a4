namespace Quillmere.Demos;

/// <summary>A magic ball and the question mark over it.</summary>
public sealed class MagicUseTipsDemo : IslandDemo
{
    protected override void Open() => UIMagicUseTipsLogic.Create(Put("Boost_CR"));

    protected override void Steps() => Step("tells what it is for", () =>
    {
        Stage.Click("UIMagicUseTips/Button");
        Assert.That(Stage.All<UIMagicBallPopUpLogic>(), Has.Count.EqualTo(1));
    });
}
