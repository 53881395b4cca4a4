using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A parcel with three rewards, one with a single one, and one with so many that they scroll.</summary>
public sealed class CompensationDemo : IslandDemo
{
    public override void Leave()
    {
        // The window pays as it closes, and its icons take a while to land.
        UIManager.Instance.CloseUI(ModuleEnum.UICompensationLogic);
        Stage.Run(3);
        base.Leave();
    }

    protected override void Open() => Offer(("coin", 100), ("crystal", 20), ("energy", 50));

    protected override void Steps()
    {
        Step("pays, and brings one reward", () =>
        {
            Assert.That(Stage.Text("Desc"), Is.EqualTo(Texts.Get("tips.compensation.defalt")));
            int coins = DataUser.Instance.dataUserSave.coin;
            Take();
            Assert.That(DataUser.Instance.dataUserSave.coin, Is.EqualTo(coins + 100));
            Offer(("mana", 1));
        });
        Step("brings many", () =>
        {
            Take();
            Offer(("coin", 2500), ("crystal", 5), ("energy", 30), ("mana", 8), ("energy_event", 10), ("Island1", 1), ("Island2", 1), ("Island3", 1));
        });
        Step("scrolls to the last", () => Stage.Scroll(-20, "UICompensation/ScrollView"));
    }

    private static void Offer(params (string Id, int Num)[] items) =>
        Windows.Compensation([new CompensationObject { items = [.. items.Select(item => new ItemObject { id = item.Id, num = item.Num })] }], isRedeem: true).Open();

    private void Take()
    {
        Stage.Click("OpenBtn");
        Stage.Run(3);
    }
}
