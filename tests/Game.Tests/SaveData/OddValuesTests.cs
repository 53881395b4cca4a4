/*
 * Checks that a save with one damaged value never loses the player's things silently. The one-time
 * setup plays a game, keeps the bytes of its preference files, walks their JSON to list the values
 * to spoil, and counts what an undamaged start owns. Each test passes a selection of that list to
 * Try, which opens a new stage per entry, writes the files back, changes the one value, starts the
 * game and counts again. A lower count is a fault unless a message box is open or the loss looks
 * like normal use; an exception is a fault too. The tests only read what the setup left in the
 * fields.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Play;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.SaveData;

/// <summary>
/// Sets one value of a played save after another to something odd, and starts the game. The records are those that the
/// game has saved, so a new one is covered as soon as <see cref="Play"/> puts something into it.
/// </summary>
public sealed class OddValuesTests
{
    /// <summary>
    /// Kept low because each oddity costs a whole start. Start also derives its frame limit from
    /// it: 10 * 10 = 100 frames, ten seconds of game time, to get into the game.
    /// </summary>
    private const int FramesPerSecond = 10;
    /// <summary>
    /// The index modulo this number picks the slice, so each oddity falls into exactly one: number
    /// 13 belongs to slice 5.
    /// </summary>
    private const int Slices = 8;
    /// <summary>
    /// Roughly how many the short test tries. The step is a whole-number division, so 1050 oddities
    /// give a step of 52 and 21 tries. The list must hold at least this many, or the step would be
    /// zero.
    /// </summary>
    private const int SampleSize = 20;
    /// <summary>
    /// This word and the next are not valid JSON, so they cannot be confused with a value to be
    /// parsed; Apply handles both before it parses anything.
    /// </summary>
    private const string Missing = "missing";
    private const string WrongType = "wrong type";

    /// <summary>
    /// One below zero, the largest int, and the largest long, which no longer fits into an int.
    /// </summary>
    private static readonly string[] Numbers = ["-1", "2147483647", "9223372036854775807"];
    private static readonly string[] Others = ["null", Missing, "\"\"", WrongType];

    /// <summary>
    /// File name to content, the good copy included. Start writes these back before every try, so
    /// no oddity builds on the one before.
    /// </summary>
    private readonly Dictionary<string, byte[]> _files = [];
    private readonly List<Oddity> _oddities = [];
    /// <summary>
    /// The counts of the undamaged start, which Try takes as the least that must still be there.
    /// </summary>
    private Dictionary<string, long> _owned = [];
    /// <summary>
    /// The game's clock when the files were taken. Starting each stage from it keeps the time away
    /// the same, so that timers and refills do not blur the comparison.
    /// </summary>
    private DateTime _now;

    /// <summary>
    /// The order matters: the files and the list of oddities are taken while the played game is
    /// still open, because Records reads the live preferences, and only then does a second stage
    /// start from those files to set the baseline.
    /// </summary>
    [OneTimeSetUp]
    public void PlayAndSave()
    {
        using (var game = new BoardStage())
        {
            game.Stage.FramesPerSecond = 15;
            Play(game);
            game.Restart(isKilled: false);
            game.Stage.Restart();
            _now = game.Stage.Now;
            foreach (string file in Directory.GetFiles(App.DataFolder, "preferences.*"))
                _files[Path.GetFileName(file)] = File.ReadAllBytes(file);
            // Shared by all records. The places noted in it begin with the record's name, so equal
            // members of two records do not hide each other.
            var seen = new HashSet<string>();
            foreach ((string name, JsonNode record) in Records())
                Collect(name, record, [], name, kind: "", seen);
        }
        using Stage healthy = Start(null, hasGoodCopy: true);
        // The baseline has to be free of message boxes, because Try accepts an open one as an
        // explanation for a loss.
        Assert.That(healthy.All<UIMessageBoxExLogic>(), Is.Empty);
        _owned = Owned();
        // The minute away may have completed a point that was only on its way when the game was saved.
        _owned["energy"]--;
    }

    /// <summary>
    /// Takes every n-th entry instead of the first twenty, so that the sample reaches into records
    /// all over the list.
    /// </summary>
    [Test]
    public void ASampleOfThem() => Try(_oddities.Where((_, i) => i % (_oddities.Count / SampleSize) == 0), hasGoodCopy: true);

    [Test]
    [Category("Long")]
    public void AllOfThem([Range(0, Slices - 1)] int slice) => Try(_oddities.Where((_, i) => i % Slices == slice), hasGoodCopy: true);

    /// <summary>Without a copy, a value that is missing cannot be told from one that an older version did not have.</summary>
    [Test]
    [Category("Long")]
    public void WithoutAGoodCopyTheIslandIsStillReached() => Try(_oddities.Where(oddity => oddity.Value == WrongType), hasGoodCopy: false);

    /// <summary>Leaves something in every record, and a piece of every kind on the board.</summary>
    private static void Play(BoardStage game)
    {
        new SimplePlayer(game).Play(TimeSpan.FromMinutes(3));
        foreach (string obid in (string[])["AM", "BMFake", "MN_A1", "A5", "SN_A3", "OB3_A", "HL2_A", "PR_C4", "CH1_A", "RC_A", "SK1_PR", "Boost_CR1", "Boost_WR", "Soft2", "NPC_B1"])
            DataMap.Instance.UpdatePieces(0, PieceFactory.CreateKnown(obid).Save(grassIndex: -1));
        // Areas that cost nothing are passed over; the four cheapest of the others are cleared.
        foreach (Area area in MapManager.Instance.areas.Where(area => area.unlockMana > 0).OrderBy(area => area.unlockMana).Take(4))
            DataMap.Instance.ClearArea(area.areaId);
        game.Restart(isKilled: false);
        DataShip.Instance.UpdateShip(new Dictionary<string, int> { ["A2"] = 2 });
        DataEventLand holm = DataEventLand.Instance;
        holm.NewEvent();
        holm.ClearArea("Fog 1");
        holm.UpdateShip(new Dictionary<string, int> { ["E99_B1"] = 2 });
        // The type is looked up by its obid, and First throws if there is none, so a renamed piece
        // stops the setup instead of quietly leaving the event island's chest out.
        var chest = new ChestData(PieceTypesManager.Instance.pieceTypes.Values.First(type => type.obid == "E99_CH1_A")) { loots = { ["E99_B1"] = 2 } };
        holm.UpdatePieces(chest, tileIndex: 1);
        holm.UpdateCollection(chest);
        DataEventLandMapFull.Instance.AddTileByTileIndex(1);
        DataShop.Instance.UpdateCapacity(18);
        DataShop.Instance.AddEnergyRewardIndex(1);
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        DataGameOrder.Instance.MakeOrder("RC_A", castTime: 600, Utils.GetTimeStamp());
        DataVideo.Instance.UpdateMaxLimit(AdPlaces.ShopFreeCoin, index: 0);
        FireflyManager.Instance.UpdateFireflyOnTap(FireflyManager.MainKind, "PR_A1");
        DataFestivalLimit.Instance.datasave.lastFestival = BoostDay.FastGrow.Name;
        DataFestivalLimit.Instance.Save();
        DataGuide.Instance.SetGuideFinish(1);
        DataRush.Instance.EventSlot.eventLooks["A2"] = 2;
        DataRush.Instance.MainSlot.historyRushs.Add(RushNames.Chest);
        DataRush.Instance.SetExistStory("scene");
        DataSeason.Instance.ClearArea("Mist 1");
        DataSeason.Instance.CreateActivitySprite("SN_A2", 10, 20, 0);
        DataSeason.Instance.UpdateToken(4, onlyData: true);
        DataGreeting.Instance.AddGreetingId("hello_any_2");
        DataGreeting.Instance.AddGiftCharactor("NPC_A");
        StoryManager.Instance.CreateNewQuest("3_KillTree");
        StoryManager.Instance.CreateNewQuest("Recurring_4");
        DataQuestDaily.Instance.NewDailyQuest(["Daily_1", QuestManager.DailyClearAll]);
        DataQuestWeekly.Instance.NewWeeklyQuest(["Weekly_Quest_3"]);
        DataQuestWeekly.Instance.SetWeeklyToken(QuestWeeklyManager.TokensPerGift);
        DataQuestWeekly.Instance.SetWeeklyStep(QuestWeeklyManager.GiftName(0), true);
        DataExtraWorker.Instance.SetAddWorkerBtnActive();
        DataExtraWorker.Instance.Deliver(ExtraWorkerOffers.Trial);
        Quillmere.Demos.OfferDemo.Begin(OfferNames.StarterEnergy);
        DataOrder.Instance.SetUniqueOrder([new OrderIAPItem { id = "Coins", count = 50 }], IAPManager.ORDER_RESOURCE_PACK_A);
        DataOrder.Instance.SetTappedInGemShop(IAPManager.XS_RUBY_PACK, isInGemShop: true);
        DataOrder.Instance.CreateOrder("bought", IAPManager.XS_RUBY_PACK);
        DataOrder.Instance.SetOrder("bought", OrderObject.Delivered);
        SpecialOfferManager.Instance.BuyCard("DiamondCardSmall");
        DataCompensation.Instance.AddCompensationObject(new CompensationObject { UniqueID = "parcel" });
        DataUser.Instance.UpdateCoin(120, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        DataUser.Instance.UpdateCrystal(30, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        DataUser.Instance.UpdateMana(7, onlyData: true);
        // Gives some pieces a state that the play may not have produced: each A5 is under
        // construction for 60 from now, and each BM has two building indexes. These fields are set
        // on the record objects themselves, which is why an explicit save follows.
        foreach (PieceSaveData record in DataMap.Instance.GetDataMap().pieces.Values)
        {
            if (record.obid == "A5")
                (record.startBuildingTime, record.castTime) = (Utils.GetTimeStamp(), 60);
            else if (record.obid == "BM")
                record.buildingIndexs = [0, 2];
        }
        DataMap.Instance.Save();
    }

    /// <summary>
    /// Only preferences whose text starts as a JSON object or list count as records; a plain
    /// number, an empty text or a missing one does not match the pattern. The names are copied into
    /// a list first, so the walk does not depend on the live key collection.
    /// </summary>
    private static IEnumerable<(string Name, JsonNode Record)> Records() =>
        from name in Preferences.Keys.ToList()
        where Preferences.Get(name) is ['{' or '[', ..] && !name.EndsWith(".damaged", StringComparison.Ordinal)
        select (name, JsonNode.Parse(Preferences.Get(name)));

    /// <summary>
    /// Gives the children of a node with their keys; a list item's key is its index as text, such
    /// as 0. Plain values and null have no children, which ends the recursion in Collect. Apply
    /// follows paths with the same method, so both must agree on the keys.
    /// </summary>
    private static IEnumerable<(string Key, JsonNode? Value)> Inside(JsonNode? node) => node switch
    {
        JsonObject members => members.Select(member => (member.Key, member.Value)),
        JsonArray items => items.Select((item, i) => ($"{i}", item)),
        _ => [],
    };

    /// <summary>All that counts: the wallet, the pieces with their loot, and the length of every list and map in any record.</summary>
    private static Dictionary<string, long> Owned()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        Dictionary<string, long> owned = new()
        {
            ["coins"] = user.coin,
            ["crystals"] = user.crystal,
            ["mana"] = user.mana,
            ["experience"] = user.exp,
            ["energy"] = user.curEnergy,
            ["workers"] = user.worker,
            ["ingredients"] = user.orders.Values.Sum(count => (long)count),
            ["cleared areas"] = MapManager.Instance.areas.Count(area => DataMap.Instance.IsClearArea(area.areaId)),
            ["tokens of the week"] = DataQuestWeekly.Instance.GetWeeklyToken(),
            ["event energy"] = DataEventLand.Instance.datasave.curEnergy,
            ["pieces of the event island"] = DataEventLand.Instance.datasave.pieces.Count,
            ["gifts in ships"] = DataShip.Instance.GetShipList().SelectMany(ship => ship.loots.Values).Sum(count => (long)count),
        };
        // Pieces of the same kind and level add up under one key, so one missing out of three
        // shows as 2 against 3. Only a Plant adds its remaining limit to its loot.
        foreach (MergeObject piece in Island.Pieces.Select(view => view.data))
        {
            Add($"{piece.obid} of level {piece.level}", 1);
            Add($"harvests and loot of {piece.obid}", piece.loots.Values.Sum(count => (long)count) + ((piece as Plant)?.curLimit ?? 0));
        }
        // Notes how many children each member of a record has: a map with two entries counts 2, a
        // plain value 0. Members new to the records are thus compared without a change here.
        foreach ((string name, JsonNode record) in Records())
        {
            foreach ((string member, JsonNode? value) in Inside(record))
                Add($"{name}/{member}", Inside(value).Count());
        }
        return owned;

        void Add(string what, long count) => owned[what] = owned.GetValueOrDefault(what) + count;
    }

    /// <summary>Of the items of a list or map only the first is tried; with odd numbers, the first of each kind of piece.</summary>
    private void Collect(string name, JsonNode? node, string[] path, string place, string kind, HashSet<string> seen)
    {
        // Place has a star for every index, so all items of a list share one place and only the
        // first gets the full set. Whether the node is null is part of the key: a null and a
        // filled value at the same place are both tried.
        bool isFirst = seen.Add($"{place} {node is null}");
        // The place is noted for this kind before the number test, so it counts as seen even if
        // the value is no number. A first node is noted here as well and is not repeated for its
        // own kind.
        bool isFirstOfKind = seen.Add($"{place} of {kind}") && node?.GetValueKind() == JsonValueKind.Number;
        // A new place gets all seven values, a known place with a new kind of piece only the three
        // numbers, and anything else none. Its children are still visited, as they may be new.
        IEnumerable<string> values = isFirst ? [.. Others, .. Numbers] : isFirstOfKind ? Numbers : [];
        _oddities.AddRange(values.Select(value => new Oddity(name, path, value)));
        foreach ((string key, JsonNode? inner) in Inside(node))
        {
            // An object with a dataType begins a kind of its own, made of that type, isBase and
            // startBuildingTime, so a finished piece and one under construction are tried
            // separately. Everything below it inherits the kind.
            string innerKind = inner is JsonObject piece && piece["dataType"] is { } type ? $"{type} {piece["isBase"]} {piece["startBuildingTime"]}" : kind;
            Collect(name, inner, [.. path, key], $"{place}/{(int.TryParse(key, out _) ? "*" : key)}", innerKind, seen);
        }
    }

    private void Try(IEnumerable<Oddity> oddities, bool hasGoodCopy)
    {
        List<string> faults = [];
        foreach (Oddity oddity in oddities)
        {
            // Caught per oddity, so one failing start does not keep the rest from being tried. The
            // stage is disposed at the end of each round, before the next one writes the files.
            try
            {
                using Stage stage = Start(oddity, hasGoodCopy);
                Dictionary<string, long> owned = Owned();
                // Only less is a loss, and a key that is absent now counts as 0. A coin value
                // turned into 2147483647 therefore passes, while one turned into -1 does not.
                string[] gone = [.. _owned.Where(had => owned.GetValueOrDefault(had.Key) < had.Value).Select(had => had.Key)];
                if (gone.Length > 0 && stage.All<UIMessageBoxExLogic>().Count == 0 && !oddity.IsBelievable)
                    faults.Add($"{oddity}: gone without a word: {string.Join(", ", gone.Take(5))}");
            }
            catch (Exception error) when (error is not AssertionException)
            {
                // Adds the first line of the stack trace that mentions Game, to show where in the
                // game it broke.
                faults.Add($"{oddity}: {error.Message} {error.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains("Game", StringComparison.Ordinal))}");
            }
        }
        TestContext.Out.WriteLine($"{oddities.Count()} of {_oddities.Count} were tried.");
        // Compares the joined text with an empty one, so a failing run prints all faults at once.
        Assert.That(string.Join('\n', faults), Is.Empty);
    }

    /// <summary>Plays until the title picture has gone, and leaves the game for a moment. Any error on the way is thrown.</summary>
    private Stage Start(Oddity? oddity, bool hasGoodCopy)
    {
        var stage = new Stage { FramesPerSecond = FramesPerSecond, Now = _now };
        try
        {
            foreach ((string name, byte[] file) in _files.Where(file => hasGoodCopy || file.Key != "preferences.good"))
                File.WriteAllBytes(Path.Combine(App.DataFolder, name), file);
            // Has to come after the files are written, since it changes what Preferences reads,
            // and before Init.Start, which loads the records. The healthy start passes null and
            // changes nothing.
            oddity?.Apply();
            Init.Start();
            // Ends as soon as the game is entered, or after 100 frames, so a start that hangs
            // cannot block the run.
            for (int frame = 0; frame < 10 * FramesPerSecond && !GameManager.Instance.enterGame; frame++)
                stage.Frame();
            stage.Run(2.5f);
            stage.Sleep(TimeSpan.FromMinutes(1));
            stage.Run(0.3f);
            return stage;
        }
        catch
        {
            // The caller owns the stage only once it is returned, so a failed start disposes it
            // here. The bare throw keeps the stack trace that Try searches.
            stage.Dispose();
            throw;
        }
    }

    /// <param name="Record">Its key.</param>
    /// <param name="Path">To the value; empty for the whole record.</param>
    /// <param name="Value">As JSON, or one of the two words.</param>
    private sealed record Oddity(string Record, string[] Path, string Value)
    {
        /// <summary>An item that is missing from its list or map looks just like one that was used up.</summary>
        public bool IsBelievable => Value == Missing && Path is [.., string last] && (char.IsDigit(last[0]) || Path is [.., "loots" or "orders" or "stepList" or "tappedItems", _]);

        public override string ToString() => $"{Record}/{string.Join('/', Path)} = {Value}";

        public void Apply()
        {
            // Wraps the record under its own name, so that an empty path, meaning the whole
            // record, can be replaced or removed like any other member.
            var holder = new JsonObject { [Record] = JsonNode.Parse(Preferences.Get(Record)) };
            string[] keys = [Record, .. Path];
            // Follows all keys but the last. The path pieces, 3 ends at the pieces map with 3 left
            // to change; an empty path ends at the holder itself. First throws if a key on the way
            // does not exist.
            JsonNode? parent = keys[..^1].Aggregate((JsonNode?)holder, (node, key) => Inside(node).First(inner => inner.Key == key).Value);
            // The wrong type depends on what is there: a text becomes an empty list, and
            // everything else becomes a text.
            bool isText = Inside(parent).First(inner => inner.Key == keys[^1]).Value?.GetValueKind() == JsonValueKind.String;
            // A missing value and a JSON null both yield a null reference here, so the code below
            // tells them apart by Value and not by the node.
            JsonNode? odd = Value switch
            {
                Missing => null,
                WrongType => isText ? new JsonArray() : JsonValue.Create("odd"),
                _ => JsonNode.Parse(Value),
            };
            if (parent is JsonArray items && int.TryParse(keys[^1], out int index))
            {
                // The old item goes in either case. For a missing one the later items move up;
                // otherwise the new value takes the same index, and the others keep theirs.
                items.RemoveAt(index);
                if (Value != Missing)
                    items.Insert(index, odd);
            }
            else if (Value == Missing)
            {
                parent?.AsObject().Remove(keys[^1]);
            }
            else
            {
                parent?[keys[^1]] = odd;
            }

            // The holder lacks the record only if the whole of it was to be missing. A record set
            // to JSON null is still a member, but its node is a null reference, hence the literal
            // text.
            if (holder.ContainsKey(Record))
                Preferences.Set(Record, holder[Record]?.ToJsonString() ?? "null");
            else
                Preferences.Delete(Record);
        }
    }
}
