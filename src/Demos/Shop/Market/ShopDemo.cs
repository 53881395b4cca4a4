namespace Quillmere.Demos;

/// <summary>The market of a player who has just found it.</summary>
public sealed class ShopDemo : IslandDemo
{
    protected override void Open() => Windows.Shop(ShopTab.Energy, FreeEnergyType.FreebigEnergyPack).Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
