/*
 * Writes the saves of a game that is not running, starts the real program on them, plays with the
 * mouse, and checks what is still there after a restart, a restore or an update. BeginIsland gives
 * each test a new folder, and each Start within the test opens that same folder. Save changes the
 * records and must run while no game has them open. SaveServer and UpdateServer play the servers,
 * and the settings file tells the game their addresses, so it is written before Start.
 */
using System.Globalization;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Assets;
using Game.Tests.SaveData;

namespace Quillmere.Tests;

/// <summary>What a player owns and chose, in the real program with a real mouse.</summary>
[Platform("Linux"), Parallelizable]
public sealed class SavedGameTests
{
    /// <summary>
    /// The player's account in the copy. The logs are searched for its first seven characters, so
    /// that a shortened form is found too.
    /// </summary>
    private const string Account = "f00dcafe5eaf00d5";

    private VirtualScreen _screen = null!; // Set before the first test.
    private string _folder = "";

    [OneTimeSetUp]
    public void Begin() => _screen = new VirtualScreen { FillsPixels = false };

    [OneTimeTearDown]
    public void End() => _screen.Dispose();

    [SetUp]
    public void BeginIsland()
    {
        _folder = Directory.CreateTempSubdirectory("quillmere-saved-").FullName;
        // Otherwise each start would wait for the time.
        File.WriteAllText(Path.Combine(_folder, Settings.FileName), """{"NtpServer":""}""");
        // The real program always has the lessons and the story. With the first quest in the list already, no dialogue comes.
        Save(
            (DataGuide.SaveName, """{"isFinished":true}"""),
            (DataQuest.SaveName, """{"questList":[{"questId":"1_CreatePiece_PR_C4","targetValue":1,"curValue":0,"status":1}]}"""));
    }

    [TearDown]
    public void EndIsland() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void Settings_stay()
    {
        // The block ends the first program before the second starts; otherwise the second would
        // only say that the island is open.
        using (RunningProgram program = Start())
        {
            program.Click("SettingBtn");
            program.Click("MusicBtn");
            program.Click("LanguageBtn");
            program.Click("German");
            program.Do("wait 7");
            program.Do("quit");
            // Waits for the program to finish by itself, since leaving the block kills it.
            program.End();
        }
        using RunningProgram again = Start();
        again.Click("SettingBtn");
        again.Do("wait 1");
        // The German words show that the language stayed, and "aus" that the music did.
        Assert.That((again.Do("text UISetting/Tile"), again.Do("text MusicBtn/Text")), Is.EqualTo(("Einstellungen", "Musik aus")));
        again.Click("MusicBtn");
        Assert.That(again.Do("text MusicBtn/Text"), Is.EqualTo("Musik"));
    }

    [Test]
    public void A_second_game_says_that_the_island_is_open()
    {
        // The second game cannot have the island, yet must speak the player's language.
        Save((Texts.LanguagePreference, "German"));
        using RunningProgram first = Start();
        using RunningProgram second = Start();
        second.Do("wait 1");
        Assert.That(second.Do("text UIMessageBoxEx/Content"), Is.EqualTo("Quillmere ist schon offen."));
        second.Click("OKBtn");
        second.End();
        // Throws if the first game has ended, so this shows that the second did it no harm.
        first.Click("SettingBtn");
    }

    [Test]
    public void The_island_comes_back_from_the_server()
    {
        using var server = new SaveServer();
        File.WriteAllText(Path.Combine(_folder, Settings.FileName), $$"""{"NtpServer":"","SaveServer":"{{server.Address}}"}""");
        // The first quest asks for more trees than stand in the mist that a player of this level sees.
        Save(
            (DataUser.DataUserSaveName, $$"""{"version":9,"exp":3120,"rewardedLevel":6,"coin":500,"curEnergy":78,"curWorker":2,"facebookUserId":"{{Account}}"}"""),
            (DataQuest.SaveName, """{"questList":[{"questId":"1_CreatePiece_PR_C4","targetValue":9,"status":1},{"questId":"21_OpenChest","targetValue":1,"status":1}]}"""),
            (DataStorage.SaveName, """{"waitingUploadStorage":true}"""));
        using (RunningProgram program = Start())
        {
            program.Click("StorageNormalBtn");
            program.Do("wait 2");
            Assert.That(server.Asked, Is.EqualTo(new[] { "uoload" }));

            // He plays on: the copy does not know that it is quiet now.
            program.Click("SettingBtn");
            program.Click("MusicBtn");
            program.Do("quit");
            program.End();
        }
        // Replaces the whole record, so the wish to upload from above is gone too.
        Save((DataStorage.SaveName, Json.Write(new DataStorage.DataStorageSave { waitingResumeStorage = true })));

        using RunningProgram again = Start();
        // Each way of failing must end in the same message and leave the island alone.
        foreach (SaveServer.Mood mood in new[] { SaveServer.Mood.Refuses, SaveServer.Mood.TalksNonsense, SaveServer.Mood.SendsHalf })
        {
            // The server turns bad only after the player has chosen the copy and before he
            // confirms, so it is the fetching itself that fails.
            Restore(again, () => server.Answers = mood);
            Assert.That(again.Do("text UIMessageBoxEx/Content"), Does.StartWith("The copy could not be reached."));
            again.Click("OKBtn");
            server.Answers = SaveServer.Mood.Fine;
        }
        again.Click("SettingBtn");
        again.Do("wait 1");
        // The copy was made before the music was turned off. "Music Off" is therefore the player's
        // own island, and "Music" further down is the copy.
        Assert.That(again.Do("text MusicBtn/Text"), Is.EqualTo("Music Off"), "the island is as before");
        again.Click("CloseBtn");

        Restore(again, static () => { });
        again.Click("SettingBtn");
        again.Do("wait 1");
        Assert.That(again.Do("text MusicBtn/Text"), Is.EqualTo("Music"));
        again.Do("quit");
        again.End();
        Assert.That(again.Log, Does.Not.Contain(Account[..7]));
        Assert.That(File.ReadAllText(Path.Combine(_folder, "Log", "events.jsonl")), Does.Not.Contain(Account[..7]));
    }

    [Test]
    public void Newer_tables_count_after_the_restart_and_without_the_server()
    {
        const int NewPrice = 77;
        const int Fall = 5; // In the minutes that a busy machine may take.
        // The price to finish this order is how the test sees which tables count.
        CookForAnHour();
        using (new Stage())
        using (var server = new UpdateServer())
        {
            server.Offer("9.0", NewPrice);
            TakeTablesFrom(server);
            using RunningProgram program = Start();
            // An offer alone changes nothing until the player asks for the update.
            Assert.That(PriceToFinish(program), Is.Not.EqualTo(NewPrice));
            OpenTools(program);
            program.Click("updateBtn");
            program.Do("wait 4");
            // The price falls while time passes, so 72 to 82 is taken for 77.
            Assert.That(PriceToFinish(program), Is.EqualTo(NewPrice).Within(Fall));
            program.Do("quit");
            program.End();
        }
        using RunningProgram again = Start();
        // The server is gone by now, so the new price can only come from what the update left in
        // the folder.
        Assert.That(PriceToFinish(again), Is.EqualTo(NewPrice).Within(Fall));
    }

    [Test, Category("Long")]
    public void A_kill_during_an_update_leaves_all_old_or_all_new_tables()
    {
        const int Kills = 12;
        CookForAnHour();
        using var stage = new Stage();
        using var server = new UpdateServer();
        TakeTablesFrom(server);
        int price = UpdateServer.Price;
        float seconds = 0.1f;
        List<bool> arrived = [];
        // Each round starts the game, reads the price, begins an update and kills the program at
        // the end of the body, where it is disposed.
        for (int i = 0; ; i++)
        {
            using RunningProgram program = Start();
            int found = PriceToFinish(program);
            // Round i offers 101 + i, so the next one may find that price or the one before. In
            // round 3 this is 103, offered in round 2, or the price that round 2 found.
            Assert.That(found, Is.EqualTo(price).Or.EqualTo(100 + i), $"after {i} kills");
            if (i > 0)
            {
                // So the kills close in on the moment in which the tables change, however fast the machine is.
                arrived.Add(found != price);
                // If the update arrived, the next kill comes sooner, otherwise later: 0.1 seconds
                // without success become 0.2, and then 0.12 after a success.
                seconds *= found != price ? 0.6f : 2;
            }
            price = found;
            // The last start only checks what the twelfth kill left.
            if (i == Kills)
                break;
            server.Offer($"9.{i}", 101 + i);
            OpenTools(program);
            // Not Click, which moves the real mouse and waits a little afterwards: that time would
            // blur the moment of the kill.
            program.Do("click updateBtn");
            program.Do(FormattableString.Invariant($"wait {seconds}"));
        }
        TestContext.Out.WriteLine(string.Join(' ', arrived));
        // If all kills fell on one side of the change, the test would have shown nothing.
        Assert.That(arrived, Has.Some.True.And.Some.False);
    }

    private static void OpenTools(RunningProgram program)
    {
        // Closes the window that PriceToFinish leaves open, so it must be called after that.
        program.Click("CloseBtn");
        program.Do("wait 1");
        program.Click("GMBtn");
        program.Click("ToolsTab");
    }

    /// <summary>What <see cref="CookForAnHour"/> began.</summary>
    private static int PriceToFinish(RunningProgram program)
    {
        program.Click("OrderBtn");
        program.Do("wait 1");
        // If the text is not found, the answer is no number, and the parsing throws.
        return int.Parse(program.Do("text BtnDiamond/Text"), CultureInfo.InvariantCulture);
    }

    /// <param name="program">Offers another try.</param>
    /// <param name="meanwhile">Happens before the player confirms it.</param>
    private static void Restore(RunningProgram program, Action meanwhile)
    {
        program.Click("StorageNormalBtn");
        program.Click("RemoteBtn");
        meanwhile();
        program.Click("OverrideBtn");
        program.Do("wait 2");
    }

    /// <summary>On a Monday outside the feasts, on which the calendar brings no window.</summary>
    private RunningProgram Start() => new(_screen, "--data", _folder, "--now", "2026-06-01 12:00");

    /// <summary>
    /// Replaces the whole settings file, so what BeginIsland wrote there is repeated.
    /// </summary>
    private void TakeTablesFrom(UpdateServer server) =>
        File.WriteAllText(Path.Combine(_folder, Settings.FileName), $$"""{"NtpServer":"","DownloadServer":"{{server.Server.Address}}"}""");

    /// <summary>Ending it now costs what the tables say for an hour.</summary>
    private void CookForAnHour()
    {
        // The moment that Start gives as "--now", in seconds since 1970: 1780315200. So all 3599
        // seconds of cooking still lie ahead when the game starts.
        var noon = (long)(new DateTime(2026, 6, 1, 12, 0, 0) - DateTime.UnixEpoch).TotalSeconds;
        Save((DataGameOrder.SaveName, $$"""{"gameOrderList":[{"characterId":"NPC_A","uid":"RC_A","castTime":3599,"startTime":{{noon}}}]}"""));
    }

    /// <summary>Changes records of a game that does not run.</summary>
    private void Save(params (string Name, string Text)[] records)
    {
        (long number, PreferenceTexts values) = new[] { "preferences.1", "preferences.2" }
            .Select(name => PreferenceFile.Read(Path.Combine(_folder, name)))
            .MaxBy(file => file?.Number ?? -1) ?? (0, new PreferenceTexts());
        // Records that are not named keep their values, so a test can call this several times.
        foreach ((string name, string text) in records)
            values[name] = text;
        using var file = new MemoryStream();
        // The higher number marks the newer file. With 7 and 8 in the two files, the values of 8
        // are taken and written as 10 into the first, which then outranks the second. Without any
        // file it begins at 2.
        PreferenceFile.Compose(file, number + 2, values);
        File.WriteAllBytes(Path.Combine(_folder, "preferences.1"), file.ToArray());
    }
}
