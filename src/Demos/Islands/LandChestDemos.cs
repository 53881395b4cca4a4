using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Chests, creatures, coins and sparks on the holm, and the preview of a chest.</summary>
public sealed class LandChestDemo : LandDemo
{
    private static readonly string[] Pieces = ["E_CH_Super", "E99_CH2_A", "E_SP_TA8", "IslandEnergy2", "Boost_CR", "Soft6", "E99_CH3_B", "E_CH1_Special"];

    protected override void Open()
    {
        SailToEmptyHolm();
        foreach (string obid in Pieces)
            PutOnLand(obid);
        Stage.Run(2);
    }

    protected override void Steps()
    {
        Step("shows what it can hold", () => Stage.All<ChestPiece>().Single(chest => chest.obid == "E99_CH2_A").OpenUI());
        Step("is opened", () =>
        {
            Stage.Click("OpenBtn");
            Stage.Run(2);
            Assert.That(DataEventLand.Instance.GetPieceById("E99_CH2_A"), Is.Null);
        });
    }
}

/// <summary>Half of the way to the final chest, and what that holds.</summary>
public sealed class UnlockProgressPanelDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        foreach (AreaObject area in LandManager.Instance.areaList.Take(5))
            DataEventLand.Instance.ClearArea(area.Uid);
        EventDefine.REFRESH_EVENT_PROGRESS.Send("");
        Stage.Click("ActivityProgressBtn");
    }

    protected override void Steps()
    {
        Step("tells what the chest holds", () =>
        {
            Stage.Click("QuestionBtn");
            Stage.Run(1);
            Assert.That(Stage.Text("ContentText"), Is.EqualTo(Texts.Get("window.chest.contain")));
        });
        Step("is back", () => Stage.Click("UICommonInfo/CloseBtn"));
    }
}

/// <summary>The prize chests along the bar: the first is opened, and the second unlocks.</summary>
public sealed class UnlockHalloweenProgressPanelDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        DataRush.Instance.SetSpecialChestRewardCompleteList("E_CH1_Special");
        Windows.UnlockHalloweenProgressPanel("E_CH2_Special").Open();
    }

    protected override void Steps() => Step("can be closed again", () => Stage.Run(3));
}
