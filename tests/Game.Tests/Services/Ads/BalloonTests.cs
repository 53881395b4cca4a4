/*
 * Plays the offer of a fifth piece: Merge makes a group of equal pieces by a real drag, a balloon
 * appears, and its RewardBtn opens a film that pays one more. The tests follow the balloon from
 * its conditions through its drifting and vanishing to the reward, which they count on the board
 * and in the ships. Stage, Game and the film helpers come from TheatreStage, the board helpers
 * from BoardStage. Time passes only as the tests run the stage, so the lengths of the runs matter.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Services.Ads;

public sealed class BalloonTests : TheatreStage
{
    private const string Result = "Mana2";

    private IReadOnlyList<UIHotAirBalloonAdLogic> Balloons => Stage.All<UIHotAirBalloonAdLogic>();

    private Vector2 Place => Balloons.Single().Transform.Position;

    private static int OnBoard => Island.GetAllPiecesByObid(Result).Count;

    /// <summary>
    /// Ships without the piece count as 0. A reward that finds no room on the board shows up here.
    /// </summary>
    private static int OnShips => DataShip.Instance.GetShipList().Sum(ship => ship.loots.GetValueOrDefault(Result));

    /// <summary>
    /// The merge adds one piece to the others: 3 others make four and bring the balloon, 2 make
    /// three and 4 make five, which do not. The place is counted as soon as the balloon appears,
    /// before any film, hence the same number for both.
    /// </summary>
    [TestCase(6, "A2,Mana2", 3, true, 1, TestName = "a merge that leaves four brings the balloon")]
    [TestCase(5, "Mana2", 3, true, 0, TestName = "no balloon below level 6")]
    [TestCase(6, "Mana3", 3, true, 0, TestName = "no balloon for a piece that is not listed")]
    [TestCase(6, "Mana2", 2, true, 0, TestName = "no balloon for three")]
    [TestCase(6, "Mana2", 4, true, 0, TestName = "no balloon for five")]
    [TestCase(6, "Mana2", 3, false, 0, TestName = "no balloon with the table as shipped")]
    public void Offer(int level, string listed, int others, bool isOn, int balloons)
    {
        Merge(level, listed, others, isOn);

        Assert.That((OnBoard, Balloons.Count, Counted(AdPlaces.FourPlusOne)), Is.EqualTo((others + 1, balloons, balloons)));
    }

    [Test]
    public void The_four_are_lit_for_five_seconds_also_when_one_of_them_goes()
    {
        Merge();
        Stage.Run(1);
        Assert.That(Lit(), Is.EqualTo(4));
        Assert.That(Reports.Last("video_ad"), Does.Contain("\"show\":1").And.Contain("4Plus1"));

        // Takes away one of the lit pieces while the light is on. One second has run already, so
        // five more pass the end of the five seconds, and the remaining three must have gone dark.
        PieceAt(27, 9).Tile.RemovePiece(destroy: true);
        Stage.Run(5);
        Assert.That(Lit(), Is.Zero);

        int Lit() => Stage.All<UIPieceBase>().Count(parts => parts.uiHighlight.Active);
    }

    /// <summary>
    /// Drift runs the stage for a second each time it is called and gives the rounded way in that
    /// second, so the calls are steps of the test and their order counts.
    /// </summary>
    [Test]
    public void It_drifts_but_waits_under_a_window_and_in_the_hand()
    {
        Merge();
        Stage.Run(3);
        Assert.That(Drift(), Is.EqualTo(new Vector2(20, -20)));

        Windows.Setting().Open();
        Assert.That(Drift(), Is.EqualTo(Vector2.Zero));
        UIManager.Instance.CloseUI(ModuleEnum.UISettingLogic);
        Stage.Run(1);

        (Vector2 from, Vector2 camera, Vector2 grip) = (Place, Camera.Main.Transform.Position, Stage.Where("RewardBtn"));
        Vector2 to = grip - new Vector2(300, 100);
        Stage.Press(grip);
        Stage.MoveTo(to);
        // In the hand the balloon follows the pointer: both ways are compared in world units, with
        // less than 5 of difference. After the release it drifts on, no theatre has opened
        // although the grip was on the button, and the camera has not moved along.
        Assert.That(Vector2.Distance(Place - from, Camera.Main.ToWorld(to) - Camera.Main.ToWorld(grip)), Is.LessThan(5));
        Assert.That(Drift(), Is.EqualTo(Vector2.Zero));
        Stage.Release();
        Assert.That((Drift(), Theatres, Camera.Main.Transform.Position), Is.EqualTo((new Vector2(20, -20), 0, camera)));

        Vector2 Drift()
        {
            Vector2 before = Place;
            Stage.Run(1);
            return Vector2.Round(Place - before);
        }
    }

    [Test]
    public void Beyond_its_limit_it_goes_only_when_nobody_sees_it()
    {
        Merge();
        Vector2 home = Camera.Main.Transform.Position;
        // Camera and balloon go to the same spot, so the balloon is far out but in view and must
        // outlast four seconds. Only when the camera leaves may it vanish.
        Camera.Main.Transform.Position = Balloons.Single().Transform.Position = new Vector2(2700, 0);
        Stage.Run(4);
        Assert.That(Balloons, Has.Count.EqualTo(1));

        Camera.Main.Transform.Position = home - new Vector2(2000, 0);
        Stage.Run(1);
        Assert.That(Balloons, Is.Empty);
    }

    [TestCase(false, false, 0, TestName = "the fifth piece is there in the frame of the reward")]
    [TestCase(true, false, 0, TestName = "the fifth piece comes although the balloon has gone")]
    [TestCase(false, true, 1, TestName = "the fifth piece comes by ship to a full board")]
    public void Reward(bool isGone, bool isFull, int ships)
    {
        Merge();
        Stage.Click("RewardBtn");
        if (isGone)
            Balloons.Single().Host.Destroy();
        if (isFull)
            FillUp();
        // Read after FillUp, so that the filling does not count as reward. The restart as a killed
        // game then proves that the piece was saved, on the board or in a ship, and the count
        // stays at the 1 of the balloon's appearance.
        int before = OnBoard;
        Stage.Run(FilmObject.Seconds + 0.1f);

        Game.Restart(isKilled: true);

        Assert.That((OnBoard - before, OnShips, Counted(AdPlaces.FourPlusOne)), Is.EqualTo((1 - ships, ships, 1)));
    }

    [Test]
    public void It_stays_after_a_film_that_was_left_and_gives_only_one_piece()
    {
        Merge();
        Stage.Click("RewardBtn");
        Stage.Run(1);
        LeaveFilm();
        Stage.Click("RewardBtn");
        Stage.Run(FilmObject.Seconds + 0.2f);

        // Calls the button's handler directly, past the pointer. Single demands that the balloon
        // is still there just after the payment; this late click must not pay again, so the board
        // ends with 4 + 1 = 5 pieces.
        Balloons.Single().m_RewardBtn.Clicked?.Invoke();
        Stage.Run(WholeShow);

        Assert.That((OnBoard, Balloons.Count), Is.EqualTo((5, 0)));
    }

    [Test]
    public void The_balloon_of_an_island_is_found_by_its_area_and_goes_at_once()
    {
        UIHotAirBalloonAdIslandLogic.Create("Island1", TileAt(25, 9));
        UIHotAirBalloonAdIslandLogic.Create("Island2", TileAt(27, 9));
        Stage.Run(1);

        // No time runs between closing and looking, so Find must miss the balloon at once and not
        // a frame later.
        UIHotAirBalloonAdIslandLogic.Find("Island2")!.OnClose();

        Assert.That(UIHotAirBalloonAdIslandLogic.Find("Island2"), Is.Null);
        Assert.That(Stage.All<UIHotAirBalloonAdIslandLogic>().Single().areaId, Is.EqualTo("Island1"));
    }

    /// <summary>Merges three pieces into one, of whose kind some others stand apart.</summary>
    private void Merge(int level = 6, string listed = Result, int others = 3, bool isOn = true)
    {
        ReachLevel(level);
        ConstantsManager.Instance.constantsDic["4Plus1Item"] = listed;
        if (isOn)
            EventDefine.AD_CONFIG.Send("""[{"Uid": "4Plus1", "Activate": 1, "MaxLimit": 3, "LifeTime": [{"LifeTimeEnd": 23, "LimitPerLife": 3}]}]""");
        (string, int, int)[] apart = [(Result, 27, 9), (Result, 27, 11), (Result, 28, 10), (Result, 28, 12)];
        LayOut([("Mana1", 24, 9), ("Mana1", 25, 9), ("Mana1", 25, 11), .. apart[..others]]);
        Game.Drag(new Vector2(25, 11), new Vector2(25, 9));
    }
}
