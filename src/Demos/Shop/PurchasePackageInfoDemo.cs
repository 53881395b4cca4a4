namespace Quillmere.Demos;

/// <summary>What the chest of a character's offer holds, and the tip about its chances.</summary>
public sealed class PurchasePackageInfoDemo : OfferDemo
{
    /// <summary>Notes the first characters as found, so that the next one has keepsakes of all levels that the chest holds.</summary>
    public static void FindFirstCharacters()
    {
        foreach (string obid in (string[])["NPC_A", "NPC_B", "NPC_C"])
            DataCollection.Instance.Note(PieceFactory.CreateKnown(obid));
    }

    protected override void Open()
    {
        FindFirstCharacters();
        OfferReward.Explain(new CurrencyObject { Currency = "CH_NPC", Desc = "piece.name.CH_NPC" });
    }

    protected override void Steps()
    {
        Step("tip", () => Stage.Click("BtnQuest"));
        Step("no tip", () => Stage.Click("BtnQuest"));
    }
}
