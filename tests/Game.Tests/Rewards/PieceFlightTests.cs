/*
 * Checks the pictures that fly across the screen when the player gains something: where they start
 * and end, when they appear at all, and that the gain itself does not wait for them. Flying finds
 * such pictures by their name and sprite; WaitForFlight and FollowTo build on it, the first
 * running frames until one appears and the second until it is gone. Reach must come before a test
 * that depends on the player's level, since it also clears away the level-up windows.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Rewards;

/// <summary>New pieces fly to the codex button, and ingredients to the order button.</summary>
public sealed class PieceFlightTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    private static bool HasRedPoint => UIFrameLogic.instance!.m_CollectionRedPoint.Active;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ANewHouseFliesToTheCodexWhenItIsBuiltAndLightsItsButton()
    {
        Reach(level: 4);
        // Two "A4" lie side by side and a third two tiles away. Dragging it onto them makes three,
        // which merge into an "A5".
        LayOut(("A4", X - 2, Y), ("A4", X, Y), ("A4", X, Y + 1));
        // The three old houses count as built, so only the new "A5" is still a sketch.
        foreach (Building house in Island.Pieces.Select(piece => piece.data).OfType<Building>())
            house.isBuildingActive = true;
        // Takes the codex rewards of all main chains beforehand. Otherwise the red point could be
        // lit for another piece and would prove nothing about "A5".
        foreach (string obid in CollectionManager.Instance.MainChains.SelectMany(chain => chain.Icons))
            DataCollection.Instance.UpdateCollectionReward(obid);
        Stage.Run(2);
        _game.Drag(X - 2, Y, X, Y);
        Assert.That(WaitForFlight("A5", seconds: 2), Is.False, "it is only a sketch");
        Assert.That(HasRedPoint, Is.False);

        Stage.Click("UIBuildingTips/BuidlingBtn");
        // Building takes as long as the delay in the piece's table, and two more seconds are
        // allowed for the flight to begin.
        Assert.That(WaitForFlight("A5", seconds: PieceManager.Instance.GetPieceById("A5")!.delay + 2));
        FollowTo("Collection", "A5");
        Assert.That(HasRedPoint);

        _game.Restart(isKilled: true);
        Assert.That(HasRedPoint, "after a restart");
        Stage.Click("CollectionBtn");
        Stage.Run(1);
        Stage.Click("BuildingToggle");
        Stage.Run(2);
        // Taking the gift puts the red point out again; the restart before it did not.
        Stage.Click("UICollection/Gift");
        Assert.That(HasRedPoint, Is.False);
    }

    /// <summary>
    /// The pieces of this case return in the next one, so only the level can make the difference.
    /// </summary>
    [TestCase(3, "PR_D2 Soft3", false, TestName = "nothing flies below level 4")]
    [TestCase(4, "PR_D2 Soft3 CH2_A CH1_TR SK2_PR NPC_C1 HL2_B Boost_CR2 Boost_WR2 SN_A1", true, TestName = "what the codex lists flies the first time")]
    [TestCase(4, "OB2_C RC_A MN_B CH_NPC CH_Free CH2_GN SN_CH_A_Free SN_CH_B_Rich", false, TestName = "obstacles, dishes, mines and given chests never fly")]
    public void WhatFliesToTheCodex(int level, string obids, bool flies)
    {
        Reach(level);
        foreach (string obid in obids.Split(' '))
        {
            // The same piece is dropped twice. Only the first drop may fly, because the codex
            // knows the piece by the second.
            foreach (bool isFirst in new[] { true, false })
            {
                // Clears the island for each drop, so the pieces of earlier rounds take up no
                // room.
                LayOut();
                GameManager.Instance.LooksDrop(TileAt(X, Y), new Dictionary<string, int> { [obid] = 1 });
                Assert.That(Flying(obid), Has.Count.EqualTo(flies && isFirst ? 1 : 0), obid);
                // Lets the flight end; a picture still in the air would be counted in the next
                // round.
                Stage.Run(1.2f);
            }
        }
    }

    [Test]
    public void EachFruitIsInTheLarderBeforeItsPictureLands()
    {
        // With automatic collecting, a tap on one of the three fruits gathers them all.
        LayOut(("PR_C5", X, Y), ("PR_C5", X + 2, Y), ("PR_C5", X - 2, Y + 1));
        DataSetting.Instance.SetAutoCollect(true);
        Stage.Run(1);
        _game.Tap(X, Y);
        Stage.Run(0.3f);
        // After 0.3 seconds three pictures are still flying, yet the larder holds three already.
        // The landing must not add them again.
        Assert.That((Flying("PR_C5").Count, DataUser.Instance.GetOrderPricesCount("PR_C5")), Is.EqualTo((3, 3)));

        FollowTo("Order", "PR_C5");
        Assert.That(DataUser.Instance.GetOrderPricesCount("PR_C5"), Is.EqualTo(3));
    }

    /// <summary>
    /// One start lies on the left and one on the right, because the hop goes outward to the side on
    /// which the worker stands.
    /// </summary>
    [TestCase(-900)]
    [TestCase(400)]
    public void AWorkerHopsAwayFromHisCounterBeforeHeFliesThere(float x)
    {
        var start = new Vector2(x, -100);
        int arrived = 0;
        AnimateManager.Instance.WorkerAnimate(start, () => arrived++, index: 2);
        // Single also makes sure that no second worker is flying.
        Image worker = Stage.All<Image>().Single(image => image.Sprite == Sprites.Get("img_worker") && image.Name.StartsWith("UICurrencyAnimate", StringComparison.Ordinal));
        Stage.Run(0.25f);
        Vector2 hop = worker.Transform.LocalPosition - start;
        // After a quarter of a second he has moved outward and more than 60 down the y axis, and
        // has not arrived. By 1.05 seconds the callback has run exactly once.
        Assert.That((Math.Sign(hop.X), hop.Y < -60, arrived), Is.EqualTo((Math.Sign(x), true, 0)));
        Stage.Picture($"Flights/Worker-{x}");
        Stage.Run(0.8f);
        Assert.That(arrived, Is.EqualTo(1));
    }

    /// <summary>
    /// Gaining much experience at once can bring several level-up windows one after another, so
    /// five rounds of three seconds look for one and close it.
    /// </summary>
    private void Reach(int level)
    {
        DataUser.Instance.UpdateExp(ExpOfLevel(level), onlyData: false);
        for (int i = 0; i < 5; i++)
        {
            Stage.Run(3);
            if (UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UILevelUpLogic))
                Stage.Click("UILevelUp/ContinueBtn");
        }
    }

    /// <summary>
    /// The sprite alone is not enough, since the same picture may also be shown elsewhere, such as
    /// in the codex.
    /// </summary>
    private List<Image> Flying(string obid) =>
        [.. Stage.All<Image>().Where(image => image.Name.StartsWith("UICurrencyAnimate", StringComparison.Ordinal) && image.Sprite == SpritesManager.Instance.GetSpriteById(obid))];

    /// <summary>
    /// Returns at once, without running a frame, if such a picture is already flying.
    /// </summary>
    private bool WaitForFlight(string obid, float seconds)
    {
        for (int frame = 0; frame < seconds * Stage.FramesPerSecond && Flying(obid).Count == 0; frame++)
            Stage.Frame();
        return Flying(obid).Count > 0;
    }

    /// <summary>The last picture of a piece ends on a button, which answers with a sound and a pulse.</summary>
    private void FollowTo(string button, string obid)
    {
        Vector2 last = default;
        // The pattern takes the last of the pictures and ends the loop when none is left. Should
        // one still fly after 120 frames, the check below the loop fails.
        for (int frame = 0; frame < 120 && Flying(obid) is [.., Image icon]; frame++)
        {
            // Noted before each frame, because the picture can no longer be asked once it has
            // landed.
            last = icon.Transform.Position;
            if (frame % 18 == 0)
                Stage.Picture($"Flights/{button}-{frame / 18}");
            Stage.Frame();
        }
        Assert.That(Flying(obid), Is.Empty);
        Engine.Transform picture = Stage.Find<Image>($"{button}Btn/Icon").Transform;
        Assert.That(Vector2.Distance(last, picture.Position), Is.LessThan(70));
        Stage.Run(0.2f);
        Assert.That(Stage.Backend.Sounds.Select(sound => sound.File), Has.Some.Contains("FoodFly"));
        // The button is still enlarged 0.2 seconds after the landing and must be back at its exact
        // size a second later.
        Assert.That(picture.LocalScale.X, Is.GreaterThan(1.03f));
        Stage.Run(1);
        Assert.That(picture.LocalScale, Is.EqualTo(Vector2.One));
    }
}
