using CorvellGame;

namespace Quillmere;

/// <summary>Keeps the codex: every piece and character that the player has seen, and whose gift he has taken.</summary>
public sealed class DataCollection() : Keeper<DataCollection, DataCollectionSave>(DataSaveName), ICodexRecords
{
    public const string DataSaveName = "DataCollectionSave";

    /// <summary>Notes a piece or a character, whichever it is.</summary>
    public void Note(MergeObject piece)
    {
        if (piece is Character character)
            UpdateCollection(character);
        else
            UpdateCollection(piece);
    }

    /// <summary>The player can use this piece; the first of its name is noted. Characters are not: see <see cref="Note"/>.</summary>
    public void UpdateCollection(MergeObject data)
    {
        if (ListOf(data.type) is not { } list || Find(list, data.obid) is not null)
            return;
        list.Add(new Collection { obid = data.obid });
        // These two stay in the order in which they were found.
        if (data.type is not (Define.PieceType.PLANT or Define.PieceType.CURRENCY))
            list.Sort(static (one, other) => string.CompareOrdinal(one.obid, other.obid));
        Save();
        Report(data.obid);
        EventDefine.NEW_PIECE_UNLOCKED.Send(data.obid);
        EventDefine.COLLECTION_REDPOINT.Send();
    }

    /// <summary>Notes a character that has come home. Workers do not count as characters here.</summary>
    public void UpdateCollection(Character data)
    {
        if (data.obid == PieceGrammar.PATTERN_WORKER_1 || GetCharacterById(data.obid) is not null)
            return;
        _save.character.Add(new Collection { obid = data.obid });
        Save();
        EventDefine.NEW_PIECE_UNLOCKED.Send(data.obid);
        EventDefine.NEW_CHARACTER_UNLOCKED.Send();
        EventDefine.COLLECTION_REDPOINT.Send();
        EventDefine.ORDER_REDPOINT.Send();
    }

    /// <summary>Notes the first of its name on any event island. Hosts are not noted.</summary>
    public void UpdateLandCollection(PieceData data)
    {
        if (data is NPCData || Find(_save.landevent, data.obid) is not null)
            return;
        _save.landevent.Add(new Collection { obid = data.obid, id = data.pieceType.id });
        Save();
        AnnounceLandPiece(data.obid);
    }

    /// <summary>The gift for a piece of an event island is taken. The island's own record hears of it too.</summary>
    public void UpdateLandRewardState(string obid)
    {
        if (Find(_save.landevent, obid) is not { isRewarded: false } entry)
            return;
        entry.isRewarded = true;
        Save();
        DataEventLand.Instance.UpdateRewardState(obid);
    }

    /// <summary>The player has taken the gift for a piece.</summary>
    public void UpdateCollectionReward(string obid)
    {
        if (ListOf(PieceGrammar.GetPieceTypeByKey(obid)) is null)
            UpdateLandRewardState(obid);
        else if (GetCollectionById(obid) is { } entry)
            entry.isRewarded = true;
        Save();
        EventDefine.COLLECTION_REDPOINT.Send();
    }

    /// <summary>Null for what was never seen, and for characters: see <see cref="GetCharacterById"/>.</summary>
    public Collection? GetCollectionById(string obid) => Find(ListOf(PieceGrammar.GetPieceTypeByKey(obid)) ?? _save.landevent, obid);

    public Collection? GetDecorationById(string obid) => Find(_save.decoration, obid);

    public Collection? GetBuildingById(string obid) => Find(_save.building, obid);

    public Collection? GetCastleById(string obid) => Find(_save.castle, obid);

    public Collection? GetCharacterById(string obid) => Find(_save.character, obid);

    /// <summary>In the order in which they came home.</summary>
    public IReadOnlyList<Collection> GetAllCharacter() => _save.character;

    /// <summary>One entry or none, because the codex notes the red worker once.</summary>
    public List<Collection> GetAllRedWorkers() => _save.boostwr.FindAll(entry => entry.obid == "Boost_WR");

    /// <summary>The last by name first.</summary>
    public List<Collection> GetAllBuilding() => [.. _save.building.OrderByDescending(entry => entry.obid, StringComparer.Ordinal)];

    /// <summary>The last by name; null while none was found.</summary>
    public Collection? GetMaxBuilding() => _save.building.MaxBy(entry => entry.obid, StringComparer.Ordinal);

    /// <summary>A gift waits on one of the pages.</summary>
    public bool CollectionNotReward() => CollectionManager.Instance.MainChains.SelectMany(chain => chain.Icons).Any(this.HasGift);

    /// <summary>The same for what event islands show of the main one's codex.</summary>
    public bool MainCollectionNotReward() => CollectionManager.Instance.GetCurrencyList().SelectMany(chain => chain.Icons).Any(this.HasGift);

    /// <summary>How many gifts wait; those of feasts are not counted.</summary>
    public int GetAllNotRewardCount() =>
        CollectionManager.Instance.MainChains.Except(CollectionManager.Instance.GetSpecialList()).SelectMany(chain => chain.Icons).Count(this.HasGift);

    /// <summary>The workers have left for their counter.</summary>
    public void ClearWorker()
    {
        _save.character.RemoveAll(entry => entry.obid.Contains("Worker", StringComparison.Ordinal));
        Save();
    }

    void ICodexRecords.UpdateRewardState(string obid) => UpdateCollectionReward(obid);

    internal static Collection? Find(List<Collection> list, string obid)
    {
        // A loop, because the unlock pass of the quests asks all the time, and a lambda would make garbage.
        foreach (Collection entry in list)
        {
            if (entry.obid == obid)
                return entry;
        }
        return null;
    }

    /// <summary>A piece of an event island is new in one of the two records that note it.</summary>
    internal static void AnnounceLandPiece(string obid)
    {
        EventDefine.LAND_NEW_PIECE_UNLOCKED.Send(obid);
        EventDefine.COLLECTION_REDPOINT.Send();
        Report(obid);
    }

    protected override void OnAdded()
    {
        Listen(EventDefine.ACTUAL_UNLOCK_PIECE, UpdateCollection);
        Listen(EventDefine.CHARACTER_CREATED, UpdateCollection);
        Listen(EventDefine.LAND_ACTUAL_UNLOCK_PIECE, UpdateLandCollection);
        Listen(EventDefine.GAME_START, NoteWhatStandsThere);
    }

    private static void Report(string obid)
    {
        var properties = new OrderedDictionary<string, object?>();
        WalletAnalytics.AddPlaceAndWallet(properties);
        properties["item_id"] = obid;
        TAEvent.SendEvent(TAEvent.COLLECTION_UNLOCK, properties);
    }

    /// <summary>A sketch and a site have the name of what they will be, but they are not that yet.</summary>
    private static bool IsFinished(MergeObject piece) => piece.IsAvailable && piece is not (Sketch { isBuildingActive: false } or Castle { isBase: true });

    /// <summary>Pieces say nothing while the island is being loaded, but the very first ones come that way.</summary>
    private void NoteWhatStandsThere()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        foreach (MergeObject piece in board.Pieces.Select(view => view.data).Where(IsFinished).DistinctBy(piece => piece.obid).ToList())
            Note(piece);
    }

    /// <summary>Where pieces of a kind are noted; null: nowhere.</summary>
    private List<Collection>? ListOf(Define.PieceType kind) => kind switch
    {
        Define.PieceType.BUILDING => _save.building,
        Define.PieceType.DECORATION => _save.decoration,
        Define.PieceType.PLANT => _save.plant,
        Define.PieceType.CURRENCY => _save.currency,
        Define.PieceType.OBSTACLE => _save.obstacle,
        Define.PieceType.CHEST => _save.chest,
        Define.PieceType.CASTLE => _save.castle,
        Define.PieceType.RESOURCE => _save.res,
        Define.PieceType.SK => _save.sk,
        Define.PieceType.BOOST_CR => _save.boostcr,
        Define.PieceType.BOOST_WR => _save.boostwr,
        Define.PieceType.SN => _save.sn,
        _ => null,
    };
}
