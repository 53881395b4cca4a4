namespace Quillmere.Demos;

/// <summary>A withered plant, and what it takes to clear it away.</summary>
public sealed class RemoveTipsDemo : IslandDemo
{
    protected override void Open()
    {
        var clearing = new ObstacleObject { Delay = 45, Price = new CurrencyObject { Currency = "Energy", Amount = 3 } };
        UIRemoveTipsLogic.Create((UIPlant)Put("PR_A4"), new ObstacleConfig(clearing));
    }

    protected override void Steps() => Step("offers a worker", () =>
        Assert.That((Stage.Text("UIRemoveTips/Time"), Stage.Text("UIRemoveTips/Num")), Is.EqualTo(("00:45", "3"))));
}
