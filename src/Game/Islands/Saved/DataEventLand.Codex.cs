using CorvellGame;

namespace Quillmere;

/// <content>What was discovered in this visit.</content>
public sealed partial class DataEventLand : ICodexRecords
{
    /// <summary>The player can use this piece; the first of its name is noted.</summary>
    public void UpdateCollection(PieceData data)
    {
        if (_isBoardOver || GetCollectionById(data.obid) is not null)
            return;
        Change(() => datasave.collections.Add(new Collection { obid = data.obid, id = data.pieceType.id }));
        DataCollection.AnnounceLandPiece(data.obid);
    }

    public Collection? GetCollectionById(string obid) => DataCollection.Find(datasave.collections, obid);

    public Collection? GetCollectionByCategoryId(int categoryId) =>
        datasave.collections.Find(entry => PieceTypesManager.Instance.GetPieceTypeByObid(entry.obid)?.categoryId == categoryId);

    public void UpdateRewardState(string obid)
    {
        if (GetCollectionById(obid) is { isRewarded: false } entry)
        {
            Change(() => entry.isRewarded = true);
            DataCollection.Instance.UpdateLandRewardState(obid);
        }
        EventDefine.COLLECTION_REDPOINT.Send();
    }

    /// <summary>A gift waits on one of the pages that the codex has on the island that is shown.</summary>
    public bool CollectionNotReward()
    {
        (CollectionManager codex, string island) = (CollectionManager.Instance, GameManager.Instance.currentLandName);
        return codex.GetEventBuildingList(island).Concat(codex.GetEventChestList(island)).Any(this.HasGift) || DataCollection.Instance.MainCollectionNotReward();
    }

    /// <summary>A chest of the last chain that the player knows; null while he knows none.</summary>
    public PieceType? GetShopChestType() => PieceTypesManager.Instance.GetPieceTypeByObid(CollectionManager.Instance.GetEventChestList(GameManager.Instance.currentLandName)
        .Select(chain => chain.Icons.FirstOrDefault(obid => GetCollectionById(obid) is not null)).LastOrDefault(obid => obid is not null));
}
