/*
 * Checks that what the chest windows show agrees with what a chest drops on the board. Each test
 * gets a fresh BoardStage, opens a window through Windows or by tapping a chest, and reads the
 * icons of the rows with Shown. Friends at home and keepsakes already found change the contents,
 * so it matters whether BringHome runs before a chest is laid out or while it already stands
 * there. The Run calls give windows time to open and close before the next step.
 */
using System.Reflection;
using CorvellGame;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Rewards;

public sealed class ChestWindowTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void AChestIsLookedIntoBeforeItIsOpened()
    {
        LayOut(("CH2_B", 27, 11));
        // The loot is rolled before the chest is opened, so its total can be read here and
        // compared with the pieces on the island afterwards.
        int inside = PieceAt(27, 11).data.loots.Values.Sum();
        _game.Tap(27, 11);
        _game.Stage.Run(1);
        _game.Stage.Picture("Chest/window");
        Assert.That(_game.Stage.All<Image>().Count(image => image.Name == "Icon" && image.Sprite is null), Is.Zero);
        _game.Stage.Click("UIChests/CloseBtn");
        _game.Stage.Run(1.5f);
        // The one piece is the chest itself, which closing the window must not use up.
        Assert.That(Island.Pieces.Count(), Is.EqualTo(1), "it stays shut");

        _game.Tap(27, 11);
        _game.Stage.Run(1);
        _game.Stage.Click("UIChests/OpenBtn");
        _game.Stage.Run(1.5f);
        Assert.That(Island.Pieces.Count(), Is.EqualTo(inside));
    }

    [TestCase(0, TestName = "with the first friend to come")]
    [TestCase(7, TestName = "with a later friend to come")]
    [TestCase(13, TestName = "with all friends home")]
    public void WhatLandsOnTheBoardStoodInTheWindows(int friendsAtHome)
    {
        string[] friends = [.. CollectionManager.Instance.GetChracterList().Select(CollectionManager.CharacterOf)];
        BringHome(friends.Take(friendsAtHome));
        // The first friend in list order who is not at home; null when all 13 are, and then no
        // friend's piece may appear.
        string? next = friends.ElementAtOrDefault(friendsAtHome);
        foreach (string obid in Pieces.ChestContentsTests.Chests.Concat(["SN_CH_A_Free", "SN_CH_A_Rich", "SN_CH1_B"]))
        {
            // Look closes each window again, because Shown reads the rows of the whole stage and
            // would mix two open windows.
            string[] info = Look(Windows.ChestInfo(PieceFactory.CreateKnown(obid)).Open());
            string[] odds = Look(Windows.ChestProbability(PieceFactory.CreateKnown(obid)).Open());
            (string[] shown, string[] landed) = OpenOnTheBoard(obid, whileItStands: () => { });
            // A player's first basket holds one animal more than its kind does.
            if (obid == "SN_CH1_B")
                (info, odds) = ([.. info, "SN_A2"], [.. odds, "SN_A2"]);

            // The window of a tapped chest must repeat the info window in the same order and
            // without doubles.
            Assert.That(shown, Is.Unique.And.EqualTo(info), obid);
            // The odds may name a piece in more than one group, hence Distinct, and their order is
            // free.
            Assert.That(odds.Distinct(), Is.EquivalentTo(shown), obid);
            // Landed pieces are only a subset, since one opening need not yield every possible
            // piece.
            Assert.That(landed, Is.Not.Empty.And.SubsetOf(shown), obid);
            // Has.All also accepts an empty list, so a chest without any friend's piece passes
            // too.
            Assert.That(shown.Where(piece => piece.StartsWith("NPC_", StringComparison.Ordinal)), next is null ? Is.Empty : Has.All.StartsWith(next), obid);
        }
    }

    [TestCase("CH_NPC", 7)]
    [TestCase("CH_NPC", 13)]
    [TestCase("SK3_PR", 7)]
    [TestCase("SK3_PR", 13)]
    public void WhatWasRolledForAFriendWhoIsHomeNowGoesToTheNext(string obid, int friendsAtHome)
    {
        // These friends come home only after the chest has been laid out, so its loot may hold
        // pieces of a friend who is home by the time it is tapped. With 13 at home no friend's
        // piece may be left.
        string[] home = [.. CollectionManager.Instance.GetChracterList().Select(CollectionManager.CharacterOf).Take(friendsAtHome)];
        (string[] shown, string[] landed) = OpenOnTheBoard(obid, whileItStands: () => BringHome(home));

        Assert.That(landed, Is.SubsetOf(shown));
        Assert.That(shown.Where(piece => home.Any(friend => piece.StartsWith(friend, StringComparison.Ordinal))), Is.Empty);
    }

    [Test]
    public void AKeepsakeBetweenTheDrawnOnesIsShownOnlyWhileItIsMissing()
    {
        // With all but the last friend at home, the keepsakes on offer are those of NPC_M.
        BringHome(CollectionManager.Instance.GetChracterList().Select(CollectionManager.CharacterOf).SkipLast(1));
        MergeObject chest = PieceFactory.CreateKnown("CH1_M");
        Assert.That(Keepsakes(), Is.EqualTo(Enumerable.Range(1, 8).Select(level => $"NPC_M{level}")));
        Windows.ChestProbability(chest).Open();
        _game.Stage.Run(1);
        _game.Stage.Scroll(-20, "UIChestProbability/ScrollView");
        _game.Stage.Run(1);
        _game.Stage.Picture("Chest/odds-of-missing-keepsakes");

        foreach (int level in Enumerable.Range(1, 6))
            DataCollection.Instance.UpdateCollection(PieceFactory.CreateKnown($"NPC_M{level}"));
        // All of 1 to 6 are owned now, yet 1 to 3 stay in the chest; 4 to 6 drop out, and 7 and 8
        // stay as they are still missing.
        Assert.That(Keepsakes(), Is.EqualTo(["NPC_M1", "NPC_M2", "NPC_M3", "NPC_M7", "NPC_M8"]));

        // Asks ChestContents anew at each call, so the same chest object shows the effect of the
        // changed collection.
        IEnumerable<string> Keepsakes() => ChestContents.Possible(chest).Where(piece => piece.StartsWith("NPC_", StringComparison.Ordinal));
    }

    /// <summary>
    /// Rows are pairs of piece and weight. In the second case Main1 and A1 share a piece, so 2 of 3
    /// gives 66.67%; in the last one 1 of 1 + 7 gives 12.5%, although Dynamic2 has no entry of its
    /// own.
    /// </summary>
    [TestCase("Main1 60 Main2 25 Soft1 10 Mana1 5", "60% 25% 10% 5%", TestName = "the odds are those of the weights")]
    [TestCase("Main1 1 Soft1 1 A1 1", "66.67% 33.33%", TestName = "two rows with one piece are added up")]
    [TestCase("Main1 0 Soft1 0", "0% 0%", TestName = "without weights there is no chance")]
    [TestCase("Main1 1 Dynamic2 7", "12.5%", TestName = "a row that gives this chest nothing still has its weight")]
    public void TheOddsOfTheHomeCoffer(string rows, string chances)
    {
        ChestObject coffer = ChestsManager.Instance.GetChest("CH1_A")!;
        // The weights of the manager's own chest are replaced in place, which must happen before
        // the window opens and reads them.
        var weights = (IList<WeightObject>)coffer.PieceWeights;
        weights.Clear();
        foreach (string[] row in rows.Split(' ').Chunk(2))
            weights.Add(new WeightObject { Uid = row[0], Weight = int.Parse(row[1]) });
        Windows.ChestProbability(PieceFactory.CreateKnown("CH1_A")).Open();
        _game.Stage.Run(1);

        Assert.That(_game.Stage.Text("Group1/Title"), Is.EqualTo($"Seeds, {coffer.ProductionAmount.Min}~{coffer.ProductionAmount.Max}"));
        Assert.That(_game.Stage.Text("Group4/Title"), Is.EqualTo($"Buildings and more, {coffer.PieceAmount}"));
        // Index 3 is the fourth group, the one whose title was checked just above.
        Assert.That(_game.Stage.All<UIChestProbabilityItemLogic>()[3].m_Item.Select(item => item.m_Number.Text), Is.EqualTo(chances.Split(' ')));
    }

    /// <summary>
    /// An unknown id gives an empty name and no picture instead of an exception.
    /// </summary>
    [TestCase("ProductionAmount", "Seeds", "PR_C1")]
    [TestCase("Nonsense", "", null)]
    public void EachSortOfThingsHasANameAndAPicture(string id, string name, string? picture) =>
        Assert.That((UIChestProbabilityLogic.GetIntro(id), UIChestProbabilityLogic.GetImg(id)?.Name), Is.EqualTo((name, picture)));

    [Test]
    public void AKeepsakeWithoutAWeightHasNoChance()
    {
        BringHome(CollectionManager.Instance.GetChracterList().Select(CollectionManager.CharacterOf).SkipLast(1));
        // The table is private and found by its name as a string, so renaming the field or
        // changing its type breaks this test only when it runs.
        var table = (Dictionary<string, int[]>)typeof(PieceManager).GetField("_keepsakeWeights", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(PieceManager.Instance)!;
        // Level 1 weighs 0, level 2 weighs 7 and level 3 has no entry, which gives 0, 100 and 0
        // percent; hence all twenty rolled keepsakes are NPC_M2.
        table["ChestWeights"] = [0, 7];
        var pack = new SKPack(3);

        ChestGroup keepsakes = ChestContents.Groups(pack).Last();
        Assert.That(keepsakes.Weights.Keys.Select(keepsakes.Percent), Is.EqualTo(["0", "100", "0"]));
        Assert.That(GameManager.Instance.ReCalSKPackObjects(pack, 0, 0, charCount: 20).Keys, Is.EqualTo(["NPC_M2"]));
    }

    private static void BringHome(IEnumerable<string> friends)
    {
        foreach (string friend in friends)
            DataCollection.Instance.Note(PieceFactory.CreateKnown(friend));
    }

    /// <summary>
    /// Takes the rows of the info window first, then those of the odds window. An icon without a
    /// sprite makes it throw.
    /// </summary>
    private string[] Shown() =>
        [.. _game.Stage.All<ChestItemRow>().Select(row => row.m_Icon).Concat(_game.Stage.All<ChestChanceRow>().Select(row => row.m_Icon)).Select(icon => icon.Sprite!.Name)];

    /// <summary>The pieces in a window, which is closed then.</summary>
    private string[] Look(UIBase? window)
    {
        _game.Stage.Run(0.6f);
        string[] shown = Shown();
        _game.Stage.Click($"{window!.Name}/CloseBtn");
        _game.Stage.Run(0.7f);
        return shown;
    }

    /// <summary>
    /// The callback runs between laying out the chest and tapping it. The icons are read before
    /// OpenBtn is clicked, the landed pieces after, each kind once and without the chest itself.
    /// </summary>
    private (string[] Shown, string[] Landed) OpenOnTheBoard(string obid, Action whileItStands)
    {
        LayOut((obid, 27, 11));
        whileItStands();
        _game.Stage.Run(0.5f);
        _game.Tap(27, 11);
        _game.Stage.Run(0.6f);
        string[] shown = Shown();
        _game.Stage.Click("OpenBtn");
        _game.Stage.Run(0.7f);
        // A pack that is too large for the first meadow stays with the rest.
        return (shown, [.. Island.Pieces.Select(piece => piece.obid).Where(piece => piece != obid).Distinct()]);
    }
}
