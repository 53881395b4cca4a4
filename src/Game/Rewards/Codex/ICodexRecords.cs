namespace Quillmere;

/// <summary>Where a page of the codex reads what was found: the codex's own save, or that of an event island.</summary>
public interface ICodexRecords
{
    /// <summary>Null for what was never seen.</summary>
    Collection? GetCollectionById(string obid);

    /// <summary>Notes the gift as taken, saves, and sends <see cref="CorvellGame.EventDefine.COLLECTION_REDPOINT"/>.</summary>
    void UpdateRewardState(string obid);
}

/// <summary>The one rule for gifts, so that a red point never shows where nothing can be tapped.</summary>
public static class CodexGifts
{
    public static bool HasGift(this ICodexRecords records, string obid) =>
        records.GetCollectionById(obid) is { isRewarded: false } && PieceManager.Instance.GetPieceById(obid) is { unlockBonus.Count: > 0 };

    public static bool HasGift(this ICodexRecords records, CollectionObject chain) => chain.Icons.Any(records.HasGift);
}
