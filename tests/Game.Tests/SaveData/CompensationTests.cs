/*
 * Checks what the game does with the answers of its servers when the player comes to an island:
 * which compensations are offered, when a copy of the island is sent in, and what remains after a
 * fresh start. One local server plays all parts, told apart by path. Begin loads the game without
 * arriving, so that a test can first put files on the server and change the player; Arrive then
 * announces the island and lets the answers come in, and TakeAll clicks through the windows that
 * follow.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

/// <summary>Compensations, requests for a copy of their island, and the fresh start.</summary>
public sealed class CompensationTests
{
    private const string Account = "f00dcafe5eaf00d5";

    private Stage _stage = null!;
    private SaveServer _server = null!;

    private static DataUser User => DataUser.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _server = new SaveServer();
        File.WriteAllText(
            Path.Combine(App.DataFolder, Settings.FileName),
            $$"""{"SaveServer":"{{_server.Address}}","GiftServer":"{{_server.Address}}","CompensationServer":"{{_server.Address}}mine/"}""");
        Load();
        // Gives the player some levels, because one without experience is offered no compensations
        // at all.
        User.dataUserSave.exp = LevelManager.Instance.levelConfig.Take(3).Sum(row => row.exp);
    }

    [TearDown]
    public void End()
    {
        _stage.Dispose();
        _server.Dispose();
    }

    [Test]
    public void EachCompensationIsOfferedOnce()
    {
        // Number 2 counts as received before the server is asked, so its 70 coins must never
        // arrive.
        DataCompensation.Instance.AddCompensationObject(new CompensationObject { UniqueID = "2" });
        // The numbers come both as numerals and as text and must be treated alike. The entry
        // without a number is passed over, and its 900 coins with it.
        _server.Put($"mine/{TAEvent.GetDeviceId()}.json", """[{"UniqueID":1,"CreateDate":20260601,"items":[{"id":"coin","num":5}]},{"UniqueID":"2","items":[{"id":"coin","num":70}]},{"UniqueID":"3"},{"UniqueID":null,"items":[{"id":"coin","num":900}]}]""");
        // Of these, 4 and 3 are for everybody and 7 is for this device. 5 names somebody else and
        // 6 names nobody, so neither is offered.
        _server.Put("gifts/GroupCompensation.json", $$"""
            [{"UniqueID":"4","UserIDGroup":["ALL"]},{"UniqueID":"5","UserIDGroup":["somebody else"]},{"UniqueID":"6"},
             {"UniqueID":"7","UserIDGroup":["{{TAEvent.GetDeviceId()}}"]},{"UniqueID":"3","UserIDGroup":["ALL"]}]
            """);

        Arrive();
        // Several compensations are waiting, but their windows open one at a time.
        Assert.That(_stage.All<UICompensationLogic>(), Has.Count.EqualTo(1));

        // None was taken, so all come back. On a trip to another island the player gets nothing.
        _stage.Restart(isKilled: false);
        Load();
        GameManager.Instance.currentLandName = "elsewhere";
        Arrive();
        Assert.That(TakeAll(), Is.Zero);
        GameManager.Instance.currentLandName = "Main";
        // Arriving twice before anything is taken must not queue the same windows twice.
        Arrive();
        Arrive();
        int coins = User.dataUserSave.coin;
        // One window for this computer's own compensations; "3" stands in both lists, and whichever comes first brings it.
        Assert.That(TakeAll(), Is.InRange(3, 4));
        // 2 is in the list because it was noted at the beginning, and the others because their
        // windows were closed.
        Assert.That(Enumerable.Range(1, 7).Where(id => DataCompensation.Instance.IsExist($"{id}")), Is.EqualTo(new[] { 1, 2, 3, 4, 7 }));
        // Only number 1 brings anything new: its 5 coins.
        Assert.That(User.dataUserSave.coin, Is.EqualTo(coins + 5));
    }

    [Test]
    public void BeginnersGetNone()
    {
        User.dataUserSave.exp = 0;
        _server.Put("gifts/GroupCompensation.json", """[{"UniqueID":"4","UserIDGroup":["ALL"]}]""");
        Arrive();
        Assert.That(TakeAll(), Is.Zero);
    }

    /// <summary>
    /// Goes through the life of a request: without a recipient, without an account, refused by the
    /// server, fulfilled, and finally not repeated, even after a restart.
    /// </summary>
    [Test]
    public void ARequestForACopyIsAnsweredOnceItHasArrived()
    {
        _server.Put("uploads/ForceUploadData.json", """{"UniqueID":6,"UserIDGroup":null}""");
        Arrive();
        _server.Put("uploads/ForceUploadData.json", $$"""{"UniqueID":7,"UserIDGroup":["{{TAEvent.GetDeviceId()}}"]}""");
        Arrive();
        Assert.That(_server.Asked, Is.Empty, "nobody is signed in");

        User.dataUserSave.facebookUserId = Account;
        // A refused upload must leave the request open, so that the next arrival tries again.
        _server.Answers = SaveServer.Mood.Refuses;
        Arrive();
        _server.Answers = SaveServer.Mood.Fine;
        Assert.That(_server.CopyOf(Account), Is.Empty);
        Arrive();
        Assert.That(_server.CopyOf(Account), Does.Contain(DataMap.DataMapSaveName));
        Arrive();
        _stage.Restart(isKilled: false);
        Load();
        Arrive();
        // One upload was refused and one succeeded. The two later arrivals added none.
        Assert.That(_server.Asked, Is.EqualTo(new[] { "uoload", "uoload" }));
    }

    [Test]
    public void AFreshStartKeepsLanguageAndComputerAndOwesAGift()
    {
        Texts.Language = "German";
        string device = TAEvent.GetDeviceId();
        StorageManager.Instance.DeleteUserData();
        // Coins gained after the deletion must not bring the old save back; the next start finds 0
        // and not 5.
        User.UpdateCoin(5, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Frame();

        _stage.Restart(isKilled: false);
        Load();
        Assert.That((User.dataUserSave.exp, User.dataUserSave.coin, Texts.Language, TAEvent.GetDeviceId()), Is.EqualTo((0, 0, "German", device)));
        Assert.That(StorageManager.IsOwedForReset);
    }

    private static void Load() => PlayerStage.Load(arrives: false);

    /// <summary>The player comes to an island, and the servers answer.</summary>
    private void Arrive()
    {
        // The tests write experience straight into the save, so the level is worked out anew
        // before the arrival is announced.
        LevelManager.Instance.SetLevelData();
        EventDefine.GAME_START.Send();
        // The answer to one request can lead to another, so waiting once would not be enough.
        for (int i = 0; i < 6; i++)
        {
            WebRequest.WaitForAll();
            _stage.Run(1);
        }
    }

    /// <returns>How many windows there were.</returns>
    private int TakeAll()
    {
        int windows = 0;
        // Counts by closing: each click takes the open window away, and two seconds let the next
        // one open.
        for (; UIManager.Instance.IsExistUI(ModuleEnum.UICompensationLogic); windows++)
        {
            _stage.Click("OpenBtn");
            _stage.Run(2);
        }
        return windows;
    }
}
