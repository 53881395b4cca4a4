using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>What a chest and a pack can hold that are still to be won.</summary>
public sealed class ChestInfoDemo : WindowDemo
{
    protected override void Open()
    {
        ChestsDemo.LoadTables();
        UIChestInfoLogic.Create(Unplaced("CH3_M"));
    }

    protected override void Steps()
    {
        Step("closes", () => Stage.Click("CloseBtn"));
        Step("shows a pack", () =>
        {
            UIChestInfoLogic.Create(new SKPack(3));
            Stage.Run(1);
            Assert.That(Stage.Text("UIChestInfo/Title"), Is.EqualTo(Texts.Get("piece.name.SK3_PR")));
        });
    }
}
