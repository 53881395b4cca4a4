/*
 * Plays returns to the game at chosen times and checks which friend greets, what he says and
 * whether his gift arrives once. Begin puts two friends on the board and restarts. ComeBackAt then
 * closes the game, moves the clock, arrives and listens, and takes the greeting from the end of
 * the saved history. Other tests skip the clock and hand a greeting or an absence straight to
 * GreetingManager. The history in DataGreeting is shared by the game and the tests, which both
 * read and write it.
 */
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Hud;

/// <summary>Who says hello to a player who comes back, and what he brings.</summary>
public sealed class GreetingTests
{
    /// <summary>
    /// Three hours in seconds, 10800, which is long enough for a greeting; the 3600 of the "one
    /// hour" case is not.
    /// </summary>
    private const int LongAway = 3 * 3600;

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    private static DataGreetingDataSave History => DataGreeting.Instance.GetData();

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        Stage.Extras = [GreetingManager.Extra];
        Stage.FramesPerSecond = 15;
        LayOut(("NPC_A", 24, 11), ("NPC_B", 26, 11));
        _game.Restart(isKilled: false);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void AWeekOfVisitsBringsManyDifferentGreetings()
    {
        List<(int Day, GreetingObject Row)> heard = [];
        for (int day = 0; day < 7; day++)
        {
            // The visits lie 5, 6 and 13 hours apart, each longer than LongAway. A week makes 21
            // visits, of which at least 14 must bring a greeting.
            foreach (int hour in (int[])[8, 13, 19])
            {
                // Counted before the visit, because ComeBackAt returns after the greeting has
                // ended and its gift has already landed. Type 1 is mere talk and adds no piece;
                // the other types add one.
                int pieces = Island.Pieces.Count();
                if (ComeBackAt(new DateTime(2026, 6, 2 + day, hour, 0, 0)) is not { } greeting)
                    continue;
                heard.Add((day, greeting));
                Assert.That(Island.Pieces.Count(), Is.EqualTo(pieces + (greeting.Type == 1 ? 0 : 1)), greeting.Name);
                Assert.That(greeting.IsSaidAt(hour));
            }
        }

        Assert.That(heard, Has.Count.AtLeast(14));
        Assert.That(heard.Select(each => each.Day).Distinct().Count(), Is.EqualTo(7));
        string[] talks = [.. heard.Where(each => each.Row.Type == 1).Select(each => each.Row.Name)];
        // Zip pairs each talk with the one after it, so the same talk may return later but not
        // twice running.
        Assert.That(talks.Zip(talks.Skip(1), string.Equals), Has.None.True);
        // The last letter of the speaker's id stands for him: NPC_A, NPC_A, NPC_B becomes "AAB",
        // which passes, while "AAA" would fail.
        string speakers = string.Concat(heard.Select(each => each.Row.GiftCharactor[^1]));
        Assert.That(speakers, Does.Match("^[AB]+$").And.Not.Match("AAA|BBB"));
    }

    [Test]
    public void ADayHasThreeGiftsAlsoIfTheFirstComesWithTheNewDate()
    {
        int gifts = 0;
        // Eight visits from 0:30 to 21:30, the first of them just after midnight. The rates, whose
        // first number is 0 each time, alternate between the other two places, yet just three
        // visits may bring a gift. The visit on the next morning must bring one again.
        for (int hour = 0; hour < 24; hour += 3)
        {
            Stage.Restart(isKilled: false);
            Engine.Assets.Preferences.Set(ConstantsManager.PREFIX + "GreetingTypeRate", hour % 2 == 0 ? "0,1,0" : "0,0,1");
            _game.Arrive(andWaits: 0);
            gifts += ComeBackAt(new DateTime(2026, 6, 2, hour, 30, 0)) is { Type: > 1 } ? 1 : 0;
        }
        Assert.That(gifts, Is.EqualTo(3));
        Assert.That(ComeBackAt(new DateTime(2026, 6, 3, 9, 0, 0)), Has.Property(nameof(GreetingObject.Type)).GreaterThan(1));
    }

    [TestCase("nothing", true)]
    [TestCase("one hour", false)]
    [TestCase("lessons", false)]
    [TestCase("event island", false)]
    [TestCase("dialogue", false)]
    public void WhatKeepsAGreetingAway(string reason, bool isGreeted)
    {
        // Each reason sets up one obstacle and leaves the rest alone. The "nothing" case makes the
        // same call without any, which shows that the others fail to greet because of their
        // obstacle.
        if (reason == "lessons")
            PretendLesson(25);
        if (reason == "event island")
            GameManager.Instance.currentLandName = "Holm";
        if (reason == "dialogue")
            Windows.Story([]).Push();
        GreetingManager.Instance.LoginProcessGreeting(reason == "one hour" ? 3600 : LongAway);
        Assert.That(History.oldGreetingIdList, Has.Count.EqualTo(isGreeted ? 1 : 0));
    }

    [Test]
    public void AFriendWhoHasJustComeHomeGreetsFirst()
    {
        PieceManager.Instance.CreatePieceById("NPC_C", TileAt(25, 9));
        Stage.Run(1);
        // As long as the newcomer has not greeted, he is the sole candidate. Once he has been
        // heard, the choice is open to all three again.
        Assert.That(GreetingManager.Instance.GetAllCharacter(), Is.EqualTo(["NPC_C"]));
        Assert.That(ComeBackAt(Stage.Now.AddHours(3))?.GiftCharactor, Is.EqualTo("NPC_C"));
        Assert.That(GreetingManager.Instance.GetAllCharacter(), Is.EqualTo(["NPC_A", "NPC_B", "NPC_C"]));
    }

    [TestCase("abcde", 'a', false, "abcde", TestName = "one of the last five is not repeated")]
    [TestCase("abcdef", 'a', true, "abcdef", TestName = "the sixth from the end may be")]
    [TestCase("abcdefghijklmno", 'g', true, "fghijklmno", TestName = "an old one shortens a long history")]
    [TestCase("abcdefghijklmno", 'z', true, "abcdefghijklmno", TestName = "a new one does not")]
    public void TheHistoryOfGreetings(string before, char asked, bool isFree, string after)
    {
        History.oldGreetingIdList = [.. before.Select(id => $"{id}")];
        Assert.That(DataGreeting.Instance.IsCanSelectGreetingId($"{asked}"), Is.EqualTo(isFree));
        Assert.That(string.Concat(History.oldGreetingIdList), Is.EqualTo(after));
    }

    [TestCase("hello_noon_2", "^A2$")]
    [TestCase("hello_tamsin_gift_2", "^PR_C3$")]
    [TestCase("hello_bodo_gift_1", "^Soft2$")]
    public void OnAFullBoardTheGiftWaitsInAShip(string greeting, string gift)
    {
        FillUp();
        Greet(greeting);
        Listen();
        Assert.That(Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
        Assert.That(Reports.Last("login_greets"), Does.Contain(greeting));
        // The kill comes after the ship has appeared, so its load must already have been saved to
        // be found again.
        _game.Restart(isKilled: true);
        Assert.That(DataShip.Instance.GetShipList().Single().loots.Keys.Single(), Does.Match(gift));
    }

    [TestCase(0.1f, false, TestName = "killed while the greeting waits in the queue")]
    [TestCase(3, false, TestName = "killed while the friend speaks")]
    [TestCase(0, true, TestName = "killed after his last line")]
    public void TheGiftComesExactlyOnce(float seconds, bool listens)
    {
        Greet("hello_bodo_gift_1");
        Stage.Run(seconds);
        // Until the last line has been heard the gift is not on the board, whichever moment the
        // game is killed at.
        Assert.That(Island.GetAllPiecesByObid("Soft2"), Is.Empty);
        if (listens)
            Listen();
        _game.Restart(isKilled: true);
        // After the first restart the gift may be waiting in a ship, which is emptied if there is
        // one. The second restart then shows that the gift is neither lost nor handed out again:
        // one piece, no ship.
        if (Stage.TryClick("UIShip/RewardBtn"))
            Stage.Run(2);
        _game.Restart(isKilled: true);
        Assert.That((Island.GetAllPiecesByObid("Soft2").Count, Stage.All<UIShipLogic>().Count), Is.EqualTo((1, 0)));
    }

    /// <summary>
    /// The save holds a friend and greetings that do not exist, an empty id and duplicates; a
    /// greeting must still be found the next day.
    /// </summary>
    [Test]
    public void UnknownNamesInTheHistoryHinderNobody()
    {
        (History.newUnlockCharactor, History.oldGreetingIdList, History.oldGiftCharactorList) = ("NPC_Z", ["gone", "", "gone"], ["nobody", "nobody"]);
        DataGreeting.Instance.Save();
        Assert.That(ComeBackAt(Stage.Now.AddDays(1)), Is.Not.Null);
    }

    /// <summary>Closes the game, starts it at another time and hears the greeting to its end; null: there was none.</summary>
    private GreetingObject? ComeBackAt(DateTime time)
    {
        // The clock is moved between closing and arriving, so that the arrival sees the new time
        // and the absence has its full length.
        Stage.Restart(isKilled: false);
        Stage.Now = time;
        _game.Arrive(andWaits: 1);
        return Listen() ? GreetingManager.Instance.GetGreetingObject(History.oldGreetingIdList[^1]) : null;
    }

    private static void Greet(string name) =>
        GreetingManager.Instance.Greet(GreetingManager.Instance.GetGreetingObject(name) ?? throw new ArgumentException($"There is no greeting \"{name}\".", nameof(name)));

    /// <summary>
    /// Four seconds give a greeting time to come up. Without a story window there was none and the
    /// answer is false; otherwise one click must carry the story to its end.
    /// </summary>
    private bool Listen()
    {
        Stage.Run(4);
        if (Stage.All<UIStoryLogic>().Count == 0)
            return false;
        Stage.Click("MaskBtn");
        Stage.Run(2);
        Assert.That(Stage.All<UIStoryLogic>(), Is.Empty);
        return true;
    }
}
