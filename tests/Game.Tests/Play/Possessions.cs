using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>All that a player would miss, each thing with its amount, and what he was paid for, so that nothing pays again.</summary>
internal sealed class Possessions
{
    /// <summary>Energy comes back, and work that ends while the game starts still counts for quests.</summary>
    private const int MostGrowth = 3;

    private const string Points = "points";
    private const string Levels = "paid levels";

    private readonly Dictionary<string, int> _amounts = [];
    private readonly HashSet<string> _growing = [];
    private readonly HashSet<string> _outlived = [];
    private readonly int _freeWorkers = DataUser.Instance.dataUserSave.curWorker;

    /// <summary>Looks at the game as it is now.</summary>
    public Possessions()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        (_amounts["coins"], _amounts["mana"], _amounts["crystals"], _amounts[Points], _amounts["workers"]) = (user.coin, user.mana, user.crystal, user.exp, user.worker);
        AddGrowing("energy", user.curEnergy);
        foreach ((string food, int count) in user.orders)
            _amounts[$"{food} in the larder"] = count;
        foreach ((string obid, int number, OrderedDictionary<string, int> loots) in PiecesAtHome.Concat(PiecesAbroad))
        {
            // Not by its tile, because one that was only moved may stand where it was.
            string name = $"{obid}, number {number},";
            _amounts[name] = 1;
            if (PieceFactory.Create(obid) is Decoration keepsake && DataCollection.Instance.GetCharacterById(Character.GetObid(keepsake.objType)) is not null)
                _outlived.Add(name);
            // What a shut chest holds is drawn anew with each level, so only its number counts.
            if (loots.Count > 0)
                _amounts[$"{name} holds {(PieceFactory.Create(obid) is Chest or SKPack ? "things" : Goods(loots))}"] = loots.Values.Sum();
        }
        foreach (QuestData quest in DataQuest.Instance.GetAllQuest())
            AddGrowing($"steps of {quest.questId}", quest.curValue);
        IEnumerable<string> paid =
        [
            .. DataQuest.Instance.GetAllCompleteQuestAndRewarded().Select(quest => quest.questId),
            .. DataQuestDaily.Instance.GetAllCompleteAndRewardedQuest().Select(task => $"{task.questId} of the day"),
            .. DataQuestWeekly.Instance.GetAllCompleteAndRewardedQuest().Select(task => $"{task.questId} of the week"),
        ];
        foreach (string quest in paid)
            _amounts[$"paid {quest}"] = 1;
        _amounts[Levels] = user.rewardedLevel;
        _amounts["packs of energy today"] = user.bigEnergyPackCount + (user.freebigEnergyPack ? 0 : 1);
        _amounts["paid gifts of the codex"] = CollectionManager.Instance.MainChains.SelectMany(chain => chain.Icons).Count(obid => DataCollection.Instance.GetCollectionById(obid) is { isRewarded: true });
        _amounts["clear areas"] = DataMap.Instance.GetClearedAreaCount();
        (_amounts["tokens of the season"], _amounts["cells of the season"]) = (DataSeason.Instance.datasave.token, DataSeason.Instance.datasave.areas.Count);
        foreach (RushDataSave slot in (RushDataSave[])[DataRush.Instance.MainSlot, DataRush.Instance.EventSlot])
        {
            _amounts[$"tokens of {slot.currentRush}"] = slot.token;
            _amounts[$"claims of {slot.currentRush}"] = slot.stepRewards.Sum(step => step.normalState + step.premiumState);
        }
        foreach (GameOrderData order in DataGameOrder.Instance.GetOrderList())
        {
            string name = $"{order.uid} for {order.characterId} since {order.startTime}";
            _amounts[name] = 1;
            // Friends who have rested ask for a dish as soon as the island stands.
            if (!order.IsStarted)
                _growing.Add(name);
        }
        // What was won on an event island waits there, and comes home by ship.
        foreach ((string obid, int count) in DataShip.Instance.GetShipList().SelectMany(ship => ship.loots).Concat(DataRush.Instance.EventSlot.eventLooks))
            _amounts[$"{obid} under way"] = _amounts.GetValueOrDefault($"{obid} under way") + count;
    }

    /// <summary>From the board, if it is shown: not everything that is saved need have found its place there.</summary>
    private static IEnumerable<(string Obid, int Number, OrderedDictionary<string, int> Loots)> PiecesAtHome => UIMap.Current != null
        ? BoardStage.Island.Pieces.Select(piece => (piece.obid, piece.data.objectIndex, piece.data.loots))
        : DataMap.Instance.GetDataMap().pieces.Select(saved => (saved.Value.obid ?? "", saved.Key, saved.Value.loots ?? []));

    private static IEnumerable<(string Obid, int Number, OrderedDictionary<string, int> Loots)> PiecesAbroad =>
        DataEventLand.Instance.datasave.pieces.Select(saved => (saved.Value.obid, saved.Key, saved.Value.loots));

    /// <summary>What differs from an earlier look. A tree may have borne since then, and work may have ended.</summary>
    public IEnumerable<string> ChangesSince(Possessions before)
    {
        // Keepsakes of a friend who is home become coins, at the latest with the next start.
        int exchanged = before._outlived.Count(keepsake => !_amounts.ContainsKey(keepsake));
        // Work that has ended brings points. They may bring a level, which pays and opens an area.
        bool hasWorked = _freeWorkers > before._freeWorkers;
        bool hasRisen = hasWorked && _amounts[Levels] > before._amounts[Levels];
        foreach (string thing in before._amounts.Keys.Union(_amounts.Keys))
        {
            (int had, int has) = (before._amounts.GetValueOrDefault(thing), _amounts.GetValueOrDefault(thing));
            bool mayGrow = _growing.Contains(thing) || (had == 0 && thing.Contains(" holds ", StringComparison.Ordinal) && !before.Holds(thing));
            if (has == 0 && before._outlived.Contains(thing))
                continue;
            if (had == 0 && thing.StartsWith("Soft", StringComparison.Ordinal) && exchanged-- > 0)
                continue;
            if (has > had && ((hasWorked && thing == Points) || hasRisen))
                continue;
            if (had != has && !(mayGrow && has > had && (had == 0 || has <= had + MostGrowth)))
                yield return $"{thing}: {had}, now {has}";
        }
    }

    private static string Goods(IEnumerable<KeyValuePair<string, int>> goods) => string.Join(", ", goods.OrderBy(kind => kind.Key, StringComparer.Ordinal).Select(kind => $"{kind.Value} {kind.Key}"));

    private void AddGrowing(string thing, int amount)
    {
        _amounts[thing] = amount;
        _growing.Add(thing);
    }

    /// <summary>The piece that this line is about held something already.</summary>
    private bool Holds(string line) => _amounts.Keys.Any(thing => thing.StartsWith(line[..(line.IndexOf(" holds ", StringComparison.Ordinal) + 1)] + "holds", StringComparison.Ordinal));
}
