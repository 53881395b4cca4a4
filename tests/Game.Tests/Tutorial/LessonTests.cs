/*
 * Plays the lessons of a new game up to a chosen step, disturbs them there, and checks that they
 * go on, end or stay as they should. Nearly all the tests own a LessonStage: PlayUntil moves its
 * player until Reached gets to the wanted step, Kill restarts the game from its save, and
 * RestartWith puts another record of finished steps in place first. Reached, Row, Guide and Frame
 * are static and read the running game, so a value of the current step has to be taken before a
 * move that may end that step. The camera test needs no lessons played and pretends its steps on a
 * bare board.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Tutorial.LessonStage;

namespace Game.Tests.Tutorial;

[Parallelizable(ParallelScope.All)]
public sealed class LessonTests
{
    [Test]
    public void TheScreenBeginsEmptyAndFillsWithTheSteps()
    {
        using var lessons = new LessonStage();
        Assert.That(Shown(), Is.Empty);
        lessons.PlayUntil(10);
        Assert.That(Shown(), Is.EqualTo("Left Options"));

        // The purse is emptied first, and then seven coins are sent flying. At step 10 the coin
        // counter is still hidden, so no flying image may appear in the guide layer.
        DataUser.Instance.UpdateCoin(-DataUser.Instance.dataUserSave.coin, onlyData: false, Define.CurrencyChangeType.SHOP);
        GameManager.Instance.PlayCurrencyAnimateWithUI(Define.Currency.COIN, 7, Vector2.Zero, Define.CurrencyChangeType.SHOP);
        lessons.Stage.Run(0.2f);
        Assert.That(LayerManager.Instance.GetLayer(CoreUILayer.Guide).GetAll<Image>().Where(image => image.Name.StartsWith("UICurrencyAnimate", StringComparison.Ordinal)), Is.Empty, "nothing flies to a hidden counter");

        lessons.PlayUntil(13);
        Assert.That(Shown(), Is.EqualTo("UserLevel Left Mana Coins Options Order"));
        // The steps that revealed these parts are not played again after the restart, so the
        // screen has to be built from the saved progress.
        lessons.Kill();
        Assert.That(Shown(), Is.EqualTo("UserLevel Left Mana Coins Options Order"));

        // Names come in the order of this array, not in the order in which the parts appeared, so
        // the expected texts must keep to it.
        static string Shown() => string.Join(' ', new Component[]
        {
            Frame.m_UserLevel, Frame.m_Left, Frame.m_Worker, Frame.m_Energy, Frame.m_Mana, Frame.m_Coins, Frame.m_Crystals, Frame.m_Options, Frame.m_Daily,
            Frame.m_Order, Frame.m_Collection, Frame.m_Shop, Frame.m_Remove, Frame.m_AddEnergyBtn, Frame.m_AddCoinsBtn, Frame.m_AddCrystalsBtn,
        }.Where(part => part.Active).Select(part => part.Name));
    }

    [TestCase(1440, 1080)]
    [TestCase(1920, 1080)]
    [TestCase(2520, 1080)]
    public void TheHeldTilesLieClearOfListAndWords(int width, int height)
    {
        using var lessons = new LessonStage(width: width, height: height);
        lessons.PlayUntil(8);
        lessons.Stage.Picture($"Lessons/step-8-{width}");
        // The list, the words and the tiles are compared in the coordinates of the guide layer,
        // where y grows upwards. The free area begins at the right edge of the list and at the
        // upper edge of the words.
        Transform layer = LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide);
        float left = Frame.m_Left.RectTransform.BoundsIn(layer).Right;
        float bottom = lessons.Stage.All<UIGuide4Logic>().Single().m_newtips_1.RectTransform.BoundsIn(layer).Top;
        // Half the window in interface units, which is its upper right corner when counted from
        // the middle. With a ratio of 1, a window of 1920 by 1080 gives (960, 540).
        Vector2 corner = Screen.Size / Screen.Ratio / 2;
        // The rows come from the table, so a tile that is added to a step with a locked map is
        // checked here as well.
        foreach (Vector2 tile in GameTables.GuideStep.Rows().Where(row => row.isLockMap).SelectMany(row => row.TileLight.Concat(row.MaskTile)))
        {
            // The box around a tile is 180 wide and 180 high, but reaches 50 down and 130 up from
            // the place of the tile.
            Vector2 from = UIControl.GameToUiPosition(GuideStepObject.PlaceOf(tile) - new Vector2(90, 50));
            Vector2 to = UIControl.GameToUiPosition(GuideStepObject.PlaceOf(tile) + new Vector2(90, 130));
            Assert.That(from.X > left && from.Y > bottom && to.X < corner.X && to.Y < corner.Y, $"{tile} lies from {from} to {to}");
        }

        (Vector2, float) view = (Camera.Main.Transform.Position, Camera.Main.Size);
        lessons.PlayUntil(13);
        // The view was noted at step 8. It has to be the same at step 13, even after a direct
        // request to go to the merged piece.
        Island.CameraQuickGo("PR_C4");
        lessons.Stage.Run(1);
        Assert.That((Camera.Main.Transform.Position, Camera.Main.Size), Is.EqualTo(view), "the view stays, also when a piece is pointed at");
    }

    [TestCase(7, 28, 8, TestName = "a pair that the hand does not show is left alone")]
    [TestCase(7, 27, 9, TestName = "a drop on free ground sends the piece home")]
    [TestCase(10, 27, 6, TestName = "the third tree is not the neighbour that is meant")]
    public void AWrongDropCostsNothing(int step, int x, int y)
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(step);
        // Piece and home tile are noted before the drag, because afterwards they are what the
        // result is compared with.
        UIPiece piece = PieceAt((int)Row.HandStartPos.X, (int)Row.HandStartPos.Y);
        UIGrass home = piece.Tile;

        // Without the drop the finger stays down, so that the missing hand can be checked in the
        // middle of the drag. The release follows separately.
        lessons.Game.Drag((int)Row.HandStartPos.X, (int)Row.HandStartPos.Y, x, y, drop: false);
        Assert.That(lessons.Stage.All<UIHand>(), Is.Empty, "the hand is gone during a drag");
        lessons.Stage.Release();
        lessons.Stage.Run(1);

        Assert.That((Reached, piece.AttachGrass), Is.EqualTo((step, home)));
        // Exactly one: the hand has to come back after the failed drop, and not twice.
        Assert.That(lessons.Stage.All<UIHand>(), Has.Count.EqualTo(1));
    }

    /// <summary>Dropped on the other of the pair, or on another side of the neighbour, the piece still ends where the next lessons look for it.</summary>
    [TestCase(2, 27, 12, "NPC_A")]
    [TestCase(7, 30, 10, "PR_C3")]
    [TestCase(8, 25, 7, "PR_C2")]
    [TestCase(9, 28, 7, "PR_C3")]
    [TestCase(10, 28, 8, "PR_C3")]
    [TestCase(10, 27, 8, "PR_C3")]
    [TestCase(10, 28, 9, "PR_C3")]
    [TestCase(11, 28, 8, "PR_C4")]
    public void ADropBesideTheHandCounts(int step, int x, int y, string obid)
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(step);
        // Must be read before the drag, since Row belongs to the next step once this one ends.
        Vector2 lit = Row.HandEndPos;

        lessons.Player.DragAsShown(new Vector2(x, y));
        lessons.Stage.Run(1);

        // The piece is looked for where the hand pointed, not at the tile it was dropped on. Later
        // steps are allowed too, as only the end of this one matters.
        Assert.That((Reached > step, PieceAt((int)lit.X, (int)lit.Y).obid), Is.EqualTo((true, obid)));
        // Shows that the following steps find their pieces where they expect them.
        lessons.PlayUntil(13);
    }

    [TestCase(29, 9, TestName = "the other tree is moved beside the one that the hand moves")]
    [TestCase(29, 8, TestName = "the other tree is moved to where the hand points")]
    public void TheOtherOfTheTwoTreesMayBeMoved(int x, int y)
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(10);
        lessons.Game.Drag(28, 8, x, y);
        lessons.Stage.Run(1);

        // Both cases must give the same picture, trees on (28, 8) and (29, 8), though in one of
        // them the tree was dropped on (29, 9).
        Assert.That((Reached, PieceAt(28, 8).obid, PieceAt(29, 8).obid), Is.EqualTo((11, "PR_C3", "PR_C3")));
        lessons.PlayUntil(13);
    }

    [Test]
    public void AnOlderGameWhosePieceLiesBesideTheLightGoesOn()
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(7);
        UIPiece seedling = PieceAt(26, 9);
        // The order counts: the seedling gives up (26, 9), then takes (26, 10), and is saved last,
        // so that the restart loads it from the new tile.
        seedling.LeaveTiles();
        Island.UpdatePiecePlace(TileAt(26, 10), seedling);
        UIMap.Save(seedling);

        // With steps 1 to 6 done the game begins in step 7, and PreHandPos tells it where the
        // piece of the hand lies. The next check sees that the hand starts there and not at (26,
        // 9).
        lessons.RestartWith(new DataGuideSave { guideId = [1, 2, 3, 4, 5, 6], PreHandPos = new Vector2(26, 10) });

        Assert.That(Row.HandStartPos, Is.EqualTo(new Vector2(26, 10)));
        lessons.PlayUntil(13);
    }

    /// <summary>A merge is made 0.2 seconds after the drop, and its step ends 0.2 seconds after that.</summary>
    [Test]
    public void KilledJustAfterEachDrag([Values(0, 0.3f)] float seconds)
    {
        // With 0 seconds the kill comes before the merge. With 0.3 it falls between the merge at
        // 0.2 and the end of the step at 0.4.
        using var lessons = new LessonStage();
        HashSet<int> killedIn = [];
        lessons.PlayUntil(13, () =>
        {
            // Add returns false for a step that was killed before, so its second run is played
            // normally. Otherwise a step that begins again would be killed forever.
            if (Guide.curStepObject is not { HasHand: true } step || !killedIn.Add(step.Id))
            {
                lessons.Player.Move();
                return;
            }
            // In steps 2, 6 and 8 the piece is dropped on the third lit tile instead of where the
            // hand points, so a kill is tried after such drops too.
            lessons.Player.DragAsShown(step.Id is 2 or 6 or 8 ? step.TileLight[2] : step.HandEndPos);
            lessons.Stage.Run(seconds);
            lessons.Kill();
        });
        lessons.PlayUntil(14);

        // One friend, one finished tree and no smaller ones left: no kill may lose a merge or make
        // it twice.
        Assert.That((Count("NPC_A"), Count("PR_C4"), Count("PR_C1") + Count("PR_C2") + Count("PR_C3")), Is.EqualTo((1, 1, 0)));
        // Paid is kept over the restarts, so a reward that is given again after a kill would be
        // counted as 2.
        Assert.That(lessons.Paid.Count(questId => questId == "1_CreatePiece_PR_C4"), Is.EqualTo(1));
    }

    [Test]
    public void AKillAtTheCardOfTheFirstObstaclesLeavesTheirLesson()
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(15);
        // Goes on inside step 15 until the card of the quest is open, so that the kill hits just
        // that moment. The game must then begin in step 16.
        while (!UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UITaskNewLogic))
            lessons.Player.Move();
        lessons.Kill();
        lessons.Stage.Run(5);
        Assert.That(Reached, Is.EqualTo(16));
    }

    [TestCase(7)]
    [TestCase(13)]
    [TestCase(28)]
    public void LevelSixEndsTheLessons(int step)
    {
        using var lessons = new LessonStage();
        // SkipTo itself plays the first twelve steps, so it is of use only for later ones. For
        // step 28 it goes to 27, and 28 is then reached by playing.
        if (step > 13)
            lessons.SkipTo(step - 1);
        lessons.PlayUntil(step);

        DataUser.Instance.UpdateExp(ExpOfLevel(GuideManager.LevelOfEnd), onlyData: false);
        lessons.Stage.Run(4);

        lessons.AssertAllIsCleared();
        // Checked here because AssertAllIsCleared does not look at the collection button.
        Assert.That(Frame.m_Collection.Active);
        // The end has to be in the save as well, or the lessons would return with the restart.
        lessons.Kill();
        lessons.AssertAllIsCleared();
    }

    [Test]
    public void TheFirstFogIsSeenToLiftAndThenOneArrowLeadsToTheObstacles()
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(14);
        while (!Island.Badges.Any(badge => badge.IsOffering))
            lessons.Player.Move();
        lessons.Stage.Run(1);
        lessons.Stage.Click("ClearFogBtn");
        // Stops 0.3 seconds before the fog has lifted. Until then step 15 must still run, and no
        // window may cover the sight.
        lessons.Stage.Run(UIFog.SecondsOfLifting - 0.3f);
        Assert.That((Reached, UIManager.Instance.GetUICount()), Is.EqualTo((15, 0)));

        lessons.PlayUntil(16);
        // Currency pieces may show an arrow of the same name on this canvas. They are added to the
        // expected number, which leaves one for the lesson.
        Assert.That(UIControl.Shown.uiGameCanvas.Children.Count(child => child.Name == "effects_UI_Arrowtip" && child.Active), Is.EqualTo(1 + Island.Pieces.Count(piece => piece is UICurrency { isShowArrow: true })));
    }

    [Test]
    public void TheCameraShowsABadgeFromTheSideAndOnlyWhenItHasNews()
    {
        using var game = new Board.BoardStage();
        Vector2 aside = new(-220, 0);
        PretendLesson(14);
        // Gives just the mana that the area asks for, so its badge gets news and the camera goes
        // there. It stops 220 to the left of the badge.
        Gain(MapManager.Instance.GetAreaById("Fog 2_1")?.unlockMana ?? 0, exp: 0);
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, BadgeOf("Fog 2_1") + aside), Is.LessThan(1));

        game.Stage.Click("ClearFogBtn");
        PretendLesson(17);
        Gain(0, ExpOfLevel(2));
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, BadgeOf("Fog 3_1") + aside), Is.LessThan(1));

        // The camera is put at zero, so any later trip would show. Neither one mana in step 17 nor
        // a hundred in step 20 may move it.
        Camera.Main.Transform.Position = Vector2.Zero;
        Gain(1, exp: 0);
        PretendLesson(20);
        Gain(100, exp: 0);
        Assert.That(Camera.Main.Transform.Position, Is.EqualTo(Vector2.Zero));

        static Vector2 BadgeOf(string area) => Island.Badges.Single(badge => badge.areaId == area).Transform.Position;

        // Four seconds let the camera arrive before its place is compared.
        void Gain(int mana, int exp)
        {
            DataUser.Instance.UpdateMana(mana, onlyData: false);
            DataUser.Instance.UpdateExp(exp, onlyData: false);
            game.Stage.Run(4);
        }
    }

    [TestCase(1440, 22, 11)]
    [TestCase(2520, 22, 10)]
    public void TheMagicBallMergesWithoutAQuestionAndLeavesNothingRaised(int width, int x, int y)
    {
        using var lessons = new LessonStage(width: width);
        lessons.SkipTo(27);
        lessons.PlayUntil(28);
        lessons.Stage.Run(1);
        lessons.Stage.Picture($"Lessons/step-28-{width}");

        Vector2 view = Camera.Main.Transform.Position;
        lessons.Stage.Press(ScreenPlace(PieceAt(20, 11).Figure?.Center ?? default));
        // Held five pixels from the edge for a second, where the view would have time to move
        // along.
        lessons.Stage.MoveTo(new Vector2(Screen.Size.X - 5, Screen.Size.Y / 2));
        lessons.Stage.Run(1);
        Assert.That(Camera.Main.Transform.Position, Is.EqualTo(view), "the holes stay in view when the ball is held at the edge");
        // Back over its own tile before the release, so that this first drag moves nothing and the
        // next one starts from the same board.
        lessons.Stage.MoveTo(ScreenPlace(PieceAt(20, 11).Tile.Transform.Position));
        lessons.Stage.Release();
        lessons.Stage.Run(1);

        lessons.Game.Drag(20, 11, 21, 11);
        lessons.Stage.Run(1);
        Assert.That(PieceAt(20, 11).obid, Is.EqualTo("Boost_CR"), "dropped beside the pair it goes home, and does not lie in the dark");

        lessons.Player.DragAsShown(new Vector2(x, y));
        lessons.Stage.Run(1);
        // The ball and the pair have become one PR_A3, whichever of the two tiles it was dropped
        // on.
        Assert.That((Reached, Count("PR_A3"), Count("Boost_CR")), Is.EqualTo((29, 1, 0)));

        // These get the pooled objects of the three that have merged.
        foreach (UIGrass tile in Island.Tiles.Free.Take(40).ToList())
            PieceManager.Instance.CreatePieceById("Soft1", tile);
        lessons.PlayUntil(End);
        // Pooled objects that kept their raised canvas would be found here among the new pieces.
        lessons.AssertAllIsCleared();
    }

    [Test]
    public void ACardWaitsForTheWindowsAndThenHoldsThemBack()
    {
        using var lessons = new LessonStage();
        lessons.SkipTo(22);
        Windows.Setting().Open();
        // Sent by hand to call for the card of step 22 while the settings are open. The card has
        // to wait for three seconds, and comes once the player has closed the window.
        EventDefine.FOG_CLEARED.Send("Fog 6_1");
        lessons.Stage.Run(3);
        Assert.That(lessons.Stage.All<GuidePopup>(), Is.Empty);
        lessons.PlayUntil(23);

        Windows.Setting().Push();
        // At 4 frames a second a frame lasts 0.25 seconds. The waiting window must not slip in
        // between the cards of steps 23 and 24 even then.
        lessons.Stage.FramesPerSecond = 4; // A weak machine.
        lessons.Stage.Run(1);
        lessons.Stage.FramesPerSecond = 15;
        lessons.Stage.Click("NextBtn");
        lessons.Stage.Run(1);
        Assert.That((Reached, UIManager.Instance.GetUICount()), Is.EqualTo((24, 0)));
        lessons.Stage.Click("NextBtn");
        lessons.Stage.Run(1);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UISettingLogic));
    }

    /// <summary>
    /// Each case gives the finished steps, the remembered place of the hand and the step that must
    /// be reached in the end. A record that holds 29 or more means that the lessons are over.
    /// </summary>
    [TestCase(new[] { 0, -3 }, 0, 0, 13, TestName = "steps that do not exist count for nothing")]
    [TestCase(new[] { 5, 1, 5, 5 }, 1, 39, 13, TestName = "doubled steps and a last tile in the sea")]
    [TestCase(new[] { 1, 99 }, 0, 0, End, TestName = "a step beyond the last ends the lessons")]
    [TestCase(new[] { int.MaxValue }, 0, 0, End, TestName = "so does the largest number")]
    [TestCase(new[] { 29 }, 0, 0, End, TestName = "all steps are done, but the end was not noted")]
    public void AnOddRecordCanBePlayed(int[] steps, float x, float y, int reached)
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(6);
        lessons.RestartWith(new DataGuideSave { guideId = [.. steps], PreHandPos = new Vector2(x, y) });

        lessons.PlayUntil(13);
        // Where the lessons are over PlayUntil returns at once, and these ten seconds are the only
        // play after the restart.
        lessons.Player.Play(TimeSpan.FromSeconds(10));

        Assert.That((Reached, Count("NPC_A"), Count("NPC_A1")), Is.EqualTo((reached, 1, 0)));
        Assert.That(lessons.Player.Errors, Is.Empty);
    }

    [Test]
    public void AStepWhosePiecesAreGoneIsOver()
    {
        using var lessons = new LessonStage();
        lessons.PlayUntil(7);
        // Step 7 needs this piece for its pair. Without it the step cannot be played, so the
        // restart has to pass on to step 8.
        TileAt(30, 10).RemovePiece(destroy: true);
        lessons.Stage.Run(3);
        lessons.Kill();

        Assert.That(Reached, Is.EqualTo(8));
        lessons.PlayUntil(13);
        // False stands for a free camera, the reverse of what the name suggests.
        // AssertAllIsCleared reads it the same way.
        Assert.That(Guide.isUnLockCamerMove, Is.False);
    }

    [Test]
    public void ASaveThatIsTooOldBeginsAnewWithAGift()
    {
        using var lessons = new LessonStage();
        int crystals = DataUser.Instance.dataUserSave.crystal;
        lessons.PlayUntil(3);
        DataUser.Instance.SetNeedDeleteUserData();
        lessons.Stage.Frame();
        lessons.Kill();
        // No lesson may run while the notice about the old save is open.
        Assert.That(Guide.curStepObject, Is.Null);

        lessons.Stage.Click("OKBtn");
        // The first OK ends the game, which may take some frames. The limit of 100 keeps the test
        // from hanging if it does not.
        for (int i = 0; i < 100 && !lessons.Stage.IsOver; i++)
            lessons.Stage.Frame();
        lessons.Kill();
        Assert.That(Reached, Is.EqualTo(1));
        lessons.Stage.Click("OKBtn");
        lessons.Stage.Run(1);
        lessons.Kill();

        // Compared after a further restart, so a gift that is handed out twice would show.
        Assert.That(DataUser.Instance.dataUserSave.crystal, Is.EqualTo(crystals + StorageManager.CrystalsForReset));
        Assert.That(lessons.Stage.All<UIResetDataTipLogic>(), Is.Empty);
    }
}
