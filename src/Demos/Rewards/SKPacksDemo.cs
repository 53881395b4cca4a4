namespace Quillmere.Demos;

/// <summary>What a pack of seeds can hold, and how it is opened.</summary>
public sealed class SKPacksDemo : WindowDemo
{
    private int _opened;

    protected override void Open()
    {
        ChestsDemo.LoadTables();
        UISKPacksLogic.Create(new SKPack(2), () => _opened++);
    }

    protected override void Steps() => Step("is opened at once", () =>
    {
        Stage.Click("OpenBtn");
        Assert.That(_opened, Is.EqualTo(1));
    });
}
