/*
 * Checks that saved records survive damage, a kill, a failing disk and the replacement of the
 * whole island. The tests write through the game's data singletons, GameSaveData or Preferences,
 * let frames run so the changes reach the files, then restart the Stage and compare what is
 * loaded. Trouble that the player should know about is looked for in the message box on the Stage.
 * Block makes a preferences file unwritable and hands back the action that ends this.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.SaveData;

public sealed class GameSaveDataTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Whichever record is cut short, coins, piece and music setting must come back together. Only
    /// the named record is damaged, so each row shows both that it is restored and that it does not
    /// spoil the others.
    /// </summary>
    [TestCase(DataUser.DataUserSaveName)]
    [TestCase(DataMap.DataMapSaveName)]
    [TestCase(DataMapFull.SaveName)]
    [TestCase(DataSetting.SaveName)]
    [TestCase(DataStorage.SaveName)]
    [TestCase(DataCompensation.SaveName)]
    [TestCase(DataCollection.DataSaveName)]
    [TestCase(DataGameOrder.SaveName)]
    [TestCase(DataGuide.SaveName)]
    [TestCase(DataQuestWeekly.SaveName)]
    public void ADamagedRecordIsTakenFromTheLastGoodCopy(string name)
    {
        PlayerStage.Load();
        DataUser.Instance.UpdateCoin(12, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A1" });
        DataSetting.Instance.SetMusic(false);
        // The map's write waits for a quiet moment, so without these seconds the good copy could
        // lack the piece.
        _stage.Run(2);
        Preferences.KeepAsGood();
        // It is written in the background; this waits for it.
        Preferences.Flush();
        // Without its last character the text is no longer complete JSON. The frame after it gets
        // the damage stored before the kill.
        Preferences.Set(name, Preferences.Get(name)[..^1]);
        _stage.Frame();

        _stage.Restart(isKilled: true, TimeSpan.Zero);
        Assert.That((DataUser.Instance.dataUserSave.coin, DataMap.Instance.GetDataMap().pieces.Count, DataSetting.Instance.GetMusic()), Is.EqualTo((12, 1, false)));
        Assert.That(Preferences.Has(name + ".damaged"));
        _stage.Run(1);
        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Does.Contain("smudged"));
        _stage.Click("OKBtn");
        _stage.Run(1);
        EventDefine.GAME_START.Send();
        _stage.Run(1);
        Assert.That(_stage.All<UIMessageBoxExLogic>(), Is.Empty, "Nor is it told again on the way back from another island.");
        _stage.Restart(isKilled: false, TimeSpan.Zero);
        _stage.Run(1);
        Assert.That(_stage.All<UIMessageBoxExLogic>(), Is.Empty, "It is told once.");
        Assert.That(GameSaveData.Instance.Damaged, Is.Empty);
    }

    [TestCase("full", true, "disk is full", TestName = "a disk that fills up in play", IncludePlatform = "Linux")]
    [TestCase("full", false, "disk is full", TestName = "a disk that is full from the start", IncludePlatform = "Linux")]
    [TestCase("forbidden", false, "not allowed", TestName = "files that may not be written")]
    [TestCase("held", true, "Another program", TestName = "files that another program holds")]
    public void TroubleInSavingIsToldForAsLongAsItLasts(string trouble, bool isInPlay, string sentence)
    {
        if (isInPlay)
            PlayerStage.Load();
        Preferences.Set("first", "frame");
        _stage.Run(2);
        // Both files are blocked, so that neither is left to take the save. The list is filled at
        // once; a lazy query would block nothing until the cures were called.
        List<Action> cures = [.. new[] { "preferences.1", "preferences.2" }.Select(file => Block(Path.Combine(App.DataFolder, file), trouble))];
        Preferences.Set("second", "frame");
        _stage.Run(1);
        if (!isInPlay)
            PlayerStage.Load();
        DataUser.Instance.UpdateCoin(12, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Run(25);
        // After 25 seconds of failing there is still a single box, not one for each attempt.
        Assert.That(_stage.All<UIMessageBoxExLogic>(), Has.Count.EqualTo(1));
        Assert.That(_stage.Text("UIMessageBoxEx/Content"), Does.Contain(sentence));

        cures.ForEach(static cure => cure());
        // The box closes without a click once saving works again, and the coins earned during the
        // trouble are stored by then.
        _stage.Run(4);
        Assert.That(_stage.All<UIMessageBoxExLogic>(), Is.Empty);
        _stage.Restart(isKilled: true, TimeSpan.Zero);
        Assert.That(DataUser.Instance.dataUserSave.coin, Is.EqualTo(12));
    }

    [Test]
    public void WhatOneFrameSavesIsThereAfterAKill()
    {
        GameSaveData.Instance.Save("first", new List<int> { 1 });
        GameSaveData.Instance.DefaultSave("second", new List<int> { 2 });
        _stage.Frame();
        _stage.Restart(isKilled: true);
        Assert.That((GameSaveData.Instance.Load<List<int>>("first"), GameSaveData.Instance.Load<List<int>>("second")), Is.EqualTo((new[] { 1 }, new[] { 2 })));
    }

    [Test]
    public void WithoutAGoodCopyARecordBeginsAfresh()
    {
        // The text breaks off in the middle, and no KeepAsGood came before it, so there is nothing
        // to restore from and the island starts empty.
        Preferences.Set(DataMap.DataMapSaveName, "{\"pieces\":{\"1\":");
        PlayerStage.Load();
        Assert.That(DataMap.Instance.GetDataMap().pieces, Is.Empty);
    }

    [Test]
    public void AfterTheLockNobodyWritesOverTheNewIsland()
    {
        PlayerStage.Load();
        DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A1" });
        Assert.That(GameSaveData.Instance.ReplaceAndLock([new(DataSetting.SaveName, """{"music":false}"""), new(DataMap.DataMapSaveName, "{}")]));
        DataSetting.Instance.SetMusic(true);
        // Six seconds are longer than the map's write may be put off, so both the waiting piece
        // and the music setting had their chance to overwrite the new records.
        _stage.Run(6);

        _stage.Restart(isKilled: false, TimeSpan.Zero);
        Assert.That((DataSetting.Instance.GetMusic(), DataMap.Instance.GetDataMap().pieces.Count), Is.EqualTo((false, 0)));
    }

    /// <summary>Keeps a file from being written.</summary>
    /// <returns>Ends that.</returns>
    private static Action Block(string file, string trouble)
    {
        // The earlier file has to go first, since neither a link nor a folder can be created where
        // a file stands.
        File.Delete(file);
        switch (trouble)
        {
            case "held":
                // The open stream shares the file with nobody. The returned Dispose also keeps a
                // reference to it, so it stays open until the cure is called.
                return new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None).Dispose;
            case "full":
                // On Linux, writing to this device fails as if no space were left.
                File.CreateSymbolicLink(file, "/dev/full");
                return () => File.Delete(file);
            default:
                // Nothing can be written where a folder stands.
                Directory.CreateDirectory(file);
                return () => Directory.Delete(file);
        }
    }
}
