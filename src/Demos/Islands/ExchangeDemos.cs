/*
 * Shows exchanges with the hosts of an emptied holm. The first demo writes two rules into the rush
 * data, opens the panel one flower short, and lets its steps bring that flower, make the exchange
 * and call the second host. The second demo asks the host piece itself what he wants and puts just
 * that on the holm.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>Both hosts of the holm: their bubbles, the panel, and an exchange.</summary>
public sealed class ChangePanelDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        DataRush.Instance.SetIsShowedChangeArrow(false);
        // The rule needs two E99_B2. Open puts down one and the first step the other, so the panel
        // changes from too few to enough.
        DataRush.Instance.SetRuleAData(new Rule { RuleId = "A3", Needs = [Some(2, "E99_B2")], Result = [Some(3, "E_SP_TA1"), Some(1, "IslandEnergy1")] });
        DataRush.Instance.SetRuleBData(new Rule { RuleId = "B2", Needs = [Some(1, "E_SP_TA1"), Some(2, "E_SP_TA3")], Result = [Some(1, "E99_CH1_A")] });
        Camera.Main.Transform.Position = PutOnLand("NPC_R").CameraPlace;
        PutOnLand("E99_B2");
        Windows.ChangePanel(0).Open();
    }

    protected override void Steps()
    {
        Step("has enough", () =>
        {
            PutOnLand("E99_B2");
            Stage.Run(0.5f);
        });
        Step("has exchanged", () =>
        {
            Stage.Click("BtnExchange");
            Stage.Run(4);
            // Takes the first empty tile, wherever it is in the view; the index throws if the holm
            // is full.
            LandManager.Instance.CreatePieceById("NPC_Q", LandManager.Instance.FindAllEmptyTileData()[0], null, CreatePieceSource.Normal);
            Stage.Run(0.5f);
            // One exchange yields three, and the holm was emptied at the start, so the count is
            // exactly 3.
            Assert.That(LandManager.Instance.GetPieceNumByObid("E_SP_TA1"), Is.EqualTo(3));
        });
        Step("shows the second host", () =>
        {
            Stage.Click("ActivityExchangeBtn");
            Stage.Run(1);
            Stage.Click("Toggle2");
        });
    }

    private static RuleObject Some(int amount, string obid) => new() { Uid = obid, Amount = amount };
}

/// <summary>The bubble over a host, before and after his wish is met, and the arrow that points at him.</summary>
public sealed class LandExchangeTipsDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        Camera.Main.Transform.Position = PutOnLand("NPC_R").CameraPlace;
    }

    protected override void Steps() => Step("has what he wants", () =>
    {
        // Single throws unless exactly one host is on the holm.
        Piece host = LandManager.Instance.Tiles.All.Select(tile => tile.Piece).OfType<NPCPiece>().Single();
        (string obid, int amount) = host.data.loots.First();
        // For an amount of 2, two pieces are put down and the bubble must read 2/2.
        for (int i = 0; i < amount; i++)
            PutOnLand(obid);
        host.ShowArrowDelay(5);
        Stage.Run(0.5f);
        Assert.That(Stage.Text("Box1/Number"), Is.EqualTo($"{amount}/{amount}"));
    });
}
