using Quillmere.Tables;

namespace Quillmere;

/// <summary>The ways to hire the extra worker. All but the trial are rows of the table "Shop".</summary>
public static class ExtraWorkerOffers
{
    public const int Trial = -1;
    public const int Regular = 701000;
    public const int AfterHire = 702000;
    public const int AfterTrial = 703000;

    /// <summary>Null for the trial, and for a number that sells no worker.</summary>
    public static ShopObject? Find(int id) => GameTables.Shop.Rows().FirstOrDefault(row => row.Uid == "Worker" && row.Id == id);

    /// <summary>The regular offer, if this one is cheaper.</summary>
    public static ShopObject? DearerThan(ShopObject offer) => Find(Regular) is { } regular && offer.Price?.Amount < regular.Price?.Amount ? regular : null;
}
