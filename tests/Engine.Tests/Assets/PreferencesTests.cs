/*
 * Checks that preferences outlive kills, torn files, a full disk and files held by other programs.
 * Each test has its own data folder, and Start makes a game on it that the static Preferences
 * calls then reach. Frames lets that game save, Flush saves at once, and StartAnew drops the game
 * without disposing it, so that the next one knows just what is on the disk. Saves go to the two
 * numbered files in turn, which is why many tests first save once to make SecondFile the next. A
 * third copy, ending in ".good", stands in when both are broken.
 */
using System.Diagnostics;
using Engine.Assets;
using Engine.Backends;

namespace Engine.Tests.Assets;

public sealed class PreferencesTests
{
    private string _folder = "";
    private GameHost _game = null!; // Set before each test.

    // Two files take turns.
    private string FirstFile => Path.Combine(_folder, "preferences.1");

    private string SecondFile => Path.Combine(_folder, "preferences.2");

    [SetUp]
    public void Begin()
    {
        _folder = Directory.CreateTempSubdirectory("quillmere-preferences-").FullName;
        _game = Start();
    }

    [TearDown]
    public void End()
    {
        // Some tests have disposed the game already, so Dispose must bear a second call. It comes
        // before the deletion, as it may still write into the folder.
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Test]
    public void What_was_set_is_there_after_a_kill()
    {
        Preferences.Set("name", "Öl 罐 😀");
        Preferences.Set("coins", -120);
        Preferences.Set("gone", "x");
        Preferences.Delete("gone");
        // A single frame must be enough to bring changes to the disk, since the kill that follows
        // saves nothing.
        Frames(1);

        StartAnew();

        Assert.That((Preferences.Get("name"), Preferences.GetInt("coins"), Preferences.Has("gone"), Preferences.GetInt("name", 7)), Is.EqualTo(("Öl 罐 😀", -120, false, 7)));
        Assert.That(Preferences.Found, Is.EqualTo(PreferencesFound.Whole));
    }

    [TestCase(0.5, TestName = "half a file")]
    [TestCase(0.999, TestName = "a file without its end")]
    [TestCase(0, TestName = "an empty file")]
    public void A_broken_file_gives_the_last_good_copy(double part)
    {
        // Ten goes to FirstFile and twenty to SecondFile, which is the newer one and is cut below.
        // The start must notice the damage, fall back to ten and report Restored.
        Preferences.Set("coins", 10);
        Assert.That(Preferences.Flush());
        Preferences.Set("coins", 20);
        Frames(1);
        // The cast rounds down, so 0.999 takes at least one byte off: 200 bytes become 199.
        using (FileStream file = File.OpenWrite(SecondFile))
            file.SetLength((long)(file.Length * part));

        StartAnew();

        Assert.That((Preferences.GetInt("coins"), Preferences.Found), Is.EqualTo((10, PreferencesFound.Restored)));
    }

    [Test]
    public void Of_all_damaged_files_only_the_newest_are_kept()
    {
        for (int start = 1; start <= 4; start++)
        {
            Preferences.Set("coins", start);
            Preferences.Flush();
            // Both files are torn in each round, so the right value has to come from the good
            // copy.
            foreach (string file in (string[])[FirstFile, SecondFile])
                File.WriteAllText(file, $"torn {start}");
            StartAnew();
            Assert.That(Preferences.GetInt("coins"), Is.EqualTo(start));
        }
        // Four rounds tore eight files, but just the two of the last round may be left, one for
        // each file name.
        Assert.That(Directory.GetFiles(_folder, "*.damaged*").Select(File.ReadAllText), Is.EqualTo(["torn 4", "torn 4"]));
    }

    [Test]
    public void A_copy_goes_to_the_disk_beside_the_game()
    {
        Preferences.Set("coins", 10);
        // At 60 frames a second this is almost 12 seconds of game time, enough for the copy to be
        // made without a call of KeepAsGood.
        Frames(700);
        _game.Dispose(); // Waits for the copy.
        // There was one save, so this is the sole numbered file, and with zeros in it the value
        // can only come from the copy.
        File.WriteAllBytes(FirstFile, new byte[4000]);

        _game = Start();

        Assert.That(Preferences.GetInt("coins"), Is.EqualTo(10));
    }

    [Test]
    public void A_full_disk_keeps_the_last_good_file_and_is_told_once()
    {
        int told = 0;
        Preferences.TroubleChanged.Listen(() => told++);
        Preferences.Set("coins", 10);
        Frames(1);
        Directory.CreateDirectory(SecondFile); // So nothing can be written there.
        // Each of these 1480 frames has a new value to save and fails to, yet the listener may
        // hear of it just once.
        for (int coins = 20; coins < 1500; coins++)
        {
            Preferences.Set("coins", coins);
            Frames(1);
        }
        Assert.That((told, Preferences.Flush()), Is.EqualTo((1, false)));
        // The failed saves must not turn to the other file, which holds the last good state.
        Assert.That(PreferenceFile.Read(FirstFile)!.Value.Values["coins"], Is.EqualTo("10"));

        Directory.Delete(SecondFile);
        // Nothing is set any more, so the game itself must try again and bring the latest value to
        // the disk.
        Frames(700);
        Assert.That(PreferenceFile.Read(SecondFile)!.Value.Values["coins"], Is.EqualTo("1499"));
    }

    [Test]
    public void Beside_another_game_the_newest_is_read_and_nothing_written()
    {
        // French goes to the first file and German to the second, so the right answer depends on
        // picking the newer one.
        foreach (string language in (string[])["French", "German"])
        {
            Preferences.Set("language", language);
            Frames(1);
        }
        byte[][] Files() => [.. Directory.GetFiles(_folder).Order().Select(File.ReadAllBytes)];
        byte[][] before = Files();

        StartAnew();
        // Must come before the change below, or the frame after it would save.
        World.Current.Service<PreferenceStore>().OnlyRead();
        Assert.That(Preferences.Get("language"), Is.EqualTo("German"));
        Preferences.Set("language", "English");
        Frames(1);
        // Saving happens in a frame and at the end of the game, so both are tried before the files
        // are compared.
        _game.Dispose();

        Assert.That(Files(), Is.EqualTo(before));
    }

    [Test]
    public void A_file_that_another_program_holds_for_a_moment_is_no_trouble()
    {
        int told = 0;
        Preferences.TroubleChanged.Listen(() => told++);
        // Two seconds of game time under the lock, after which half a second must do for the save
        // to succeed. Nobody may be told of so short a trouble.
        using (HoldNextFile())
            Frames(120);
        Frames(30);

        Assert.That((PreferenceFile.Read(SecondFile)?.Values["coins"], told), Is.EqualTo(("10", 0)));
    }

    /// <summary>
    /// Without a frame the trouble is not yet told. After 240 frames, four seconds of game time, it
    /// is, and Dispose must still wait for the file.
    /// </summary>
    [TestCase(0, 0, TestName = "The end of the game waits for a file that another program holds")]
    [TestCase(240, 1, TestName = "It also does after the player was told of that")]
    public void The_last_save(int framesBefore, int timesTold)
    {
        int told = 0;
        Preferences.TroubleChanged.Listen(() => told++);
        FileStream held = HoldNextFile();
        Frames(framesBefore);
        Assert.That(told, Is.EqualTo(timesTold));
        // The file is let go from another thread after 300 real milliseconds, because Dispose
        // blocks this one while it waits. Waiting for the release afterwards makes sure that the
        // file is closed before it is read.
        Task release = Task.Delay(300).ContinueWith(_ => held.Dispose(), TaskScheduler.Default);
        _game.Dispose();
        release.Wait();

        Assert.That(PreferenceFile.Read(SecondFile)?.Values["coins"], Is.EqualTo("10"));
    }

    [Test]
    public void A_file_that_was_waited_for_in_vain_is_trouble_at_once()
    {
        int told = 0;
        Preferences.TroubleChanged.Listen(() => told++);
        using FileStream held = HoldNextFile();
        // Flush has waited for the file itself, so one frame is enough to tell of the trouble,
        // without the patience that the tests above allow.
        bool isWritten = Preferences.Flush();
        Frames(1);
        Assert.That((isWritten, told), Is.EqualTo((false, 1)));

        var end = Stopwatch.StartNew();
        _game.Dispose();
        Assert.That(end.Elapsed.TotalSeconds, Is.LessThan(1), "the end does not wait as long again");
        // The file is still held here, as the using ends with the method, so a start must cope
        // with that too.
        StartAnew();
    }

    [Test]
    public void A_record_that_cannot_be_read_is_still_in_the_good_copy()
    {
        Preferences.Set("map", "{}");
        // Must stand between the two calls of Set: it fixes "{}" as the good value before the
        // broken "{" replaces the current one.
        Preferences.KeepAsGood();
        Preferences.Set("map", "{");
        Preferences.Flush();

        StartAnew();

        Assert.That((Preferences.Get("map"), Preferences.GetGood("map")), Is.EqualTo(("{", "{}")));
    }

    [Test]
    public void A_shorter_record_leaves_nothing_of_the_longer_one_and_the_good_copy_as_it_was()
    {
        Preferences.SetRecord("map", new[] { 1, 2, 3 });
        Preferences.KeepAsGood();
        Preferences.SetRecord("map", new[] { 7 });
        // Broken fails after its first member was written, so a record half done must touch
        // neither the current value nor the good one.
        Assert.That(() => Preferences.SetRecord("map", new Broken()), Throws.InvalidOperationException);
        Assert.That((Preferences.Get("map"), Preferences.GetGood("map")), Is.EqualTo(("[7]", "[1,2,3]")));
        Preferences.Flush();

        StartAnew();

        Assert.That((Preferences.Get("map"), Preferences.GetGood("map")), Is.EqualTo(("[7]", "[1,2,3]")));
    }

    [Test]
    public void What_only_the_good_copy_had_is_written_anew_and_the_copy_stays_as_it_was()
    {
        Preferences.Set("coins", 10);
        Preferences.KeepAsGood();
        Preferences.Flush();
        foreach (string file in Directory.GetFiles(_folder).Where(file => !file.EndsWith(".good", StringComparison.Ordinal)))
            File.WriteAllText(file, "torn");

        StartAnew();
        // The value equals the one read from the good copy, but the numbered files are torn, so it
        // must be written all the same.
        Preferences.Set("coins", 10); // No news, but the first call of all.
        Frames(1);
        Preferences.Set("coins", 20);
        Assert.That(Preferences.GetGood("coins"), Is.EqualTo("10"));

        // Twenty was set without a frame after it and is lost. Whole shows that ten now comes from
        // a sound numbered file and not from the copy.
        StartAnew();
        Assert.That((Preferences.GetInt("coins"), Preferences.Found), Is.EqualTo((10, PreferencesFound.Whole)));
    }

    private GameHost Start() => new(new HeadlessBackend(1920, 1080), new GameFolders(_folder, ""), seed: 1);

    /// <summary>Leaves the old game as if it had been killed.</summary>
    private void StartAnew() => _game = Start();

    /// <summary>Leaves ten coins to be saved, and holds the file that they would be written to.</summary>
    private FileStream HoldNextFile()
    {
        // Five is saved to FirstFile, which makes SecondFile the next. Ten stays unsaved until the
        // caller runs a frame, flushes or disposes.
        Preferences.Set("coins", 5);
        Frames(1);
        Preferences.Set("coins", 10);
        return File.Open(SecondFile, FileMode.Create, FileAccess.ReadWrite, FileShare.None);
    }

    private void Frames(int count)
    {
        // Time is counted in frames of a sixtieth of a second, so 60 are one second for the game
        // however fast the test runs.
        for (; count > 0; count--)
            _game.Frame(1 / 60f);
    }

    private sealed class Broken
    {
        /// <summary>
        /// Stands before Half so that some output exists when Half throws.
        /// </summary>
        public int Whole { get; } = 1;

        public int Half => throw new InvalidOperationException();
    }
}
