namespace Quillmere.Demos;

/// <summary>The small window of a gate, for a player who has just enough energy.</summary>
public sealed class CastleCollectDemo : IslandDemo
{
    private int _opened;

    protected override void Open()
    {
        DataUser.Instance.dataUserSave.curEnergy = GateRules.Price(GateRules.Rule("CM", 2));
        DataUser.Instance.Save();
        Windows.CastleCollect("CM", castleLevel: 2, () => _opened++).Open();
    }

    protected override void Steps() => Step("opens the gate", () =>
    {
        Stage.Click("CollectBtn");
        Assert.That((_opened, DataUser.Instance.dataUserSave.curEnergy), Is.EqualTo((1, 0)));
    });
}
