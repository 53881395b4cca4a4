/*
 * Checks the log file that RegLogHander attaches to the log: its time stamps, its limited size,
 * the setting aside of an earlier file, and what happens when folder or disk refuse. Each test
 * makes a Stage first, since the paths hang on App.DataFolder, then prepares the folder, and only
 * then registers the handler. Failures are read from Log.Written, because the file cannot show
 * them.
 */
using Engine;
using Engine.Testing;

namespace Game.Tests.Core;

public sealed class LogFileTests
{
    [Test]
    public void EachLineHasItsTime()
    {
        using var stage = new Stage { Now = new DateTime(2024, 3, 5, 14, 7, 9) };
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(App.DataFolder, "Log")).FullName, "output_log.txt");
        File.WriteAllText(file, "of the last run");
        // Written before the handler is registered, so it must be missing from the file.
        Log.Info("too early");
        LOG.RegLogHander(true);
        Log.Info("a");

        Assert.That(TextOf(file), Is.EqualTo("2024-03-05 14:07:09: a" + Environment.NewLine));
        // ChangeExtension turns output_log.txt into output_log.old.txt, where the log of the last
        // run is expected.
        Assert.That(File.ReadAllText(Path.ChangeExtension(file, "old.txt")), Is.EqualTo("of the last run"));
    }

    [Test]
    public void ALongLogKeepsItsNewestLines()
    {
        using var stage = new Stage();
        LOG.RegLogHander(true);
        // A hundred such lines are about ten million bytes. The folder may keep at most 4.5
        // million over all its files, and the newest line must be in the current one.
        string line = new('a', 100_000);
        for (int i = 0; i < 100; i++)
            Log.Info($"{line} {i}");
        Log.Info("the last");

        var folder = new DirectoryInfo(Path.Combine(App.DataFolder, "Log"));
        Assert.That(folder.GetFiles().Sum(file => file.Length), Is.InRange(2_000_000, 4_500_000));
        Assert.That(TextOf(Path.Combine(folder.FullName, "output_log.txt")), Does.Contain("the last"));
    }

    [Test]
    public void AnOldLogThatSomebodyHoldsIsNoReasonToWriteNone()
    {
        using var stage = new Stage();
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(App.DataFolder, "Log")).FullName, "output_log.txt");
        File.WriteAllText(file, "of the last run");
        Directory.CreateDirectory(Path.ChangeExtension(file, "old.txt")); // So nothing can be moved there.
        LOG.RegLogHander(true);
        Log.Info("a");

        // The old file could not be moved, so its text has to give way to the new log.
        Assert.That(TextOf(file), Does.EndWith(": a" + Environment.NewLine).And.Not.Contains("last run"));
    }

    [Test]
    public void AFolderThatCannotBeWrittenIsNamedOnce()
    {
        using var stage = new Stage();
        // A file with the folder's name keeps the folder from being created.
        File.WriteAllText(Path.Combine(App.DataFolder, "Log"), "in the way");
        List<string> lines = [];
        Log.Written.Listen(line => lines.Add(line.Text));
        LOG.RegLogHander(true);
        Log.Info("a");

        // One line is the error and the other is "a" itself, which still reaches the listeners.
        Assert.That(lines, Has.Count.EqualTo(2));
        Assert.That(lines[0], Does.StartWith("initLogFile errormsg:"));
    }

    [Test]
    [Platform("Linux", Reason = "Others have no disk that is always full.")]
    public void AFullDiskIsNamedOnce()
    {
        using var stage = new Stage();
        string folder = Directory.CreateDirectory(Path.Combine(App.DataFolder, "Log")).FullName;
        // Opening /dev/full works but each write to it fails, so the error comes from writing and
        // not from setting up.
        File.CreateSymbolicLink(Path.Combine(folder, "output_log.txt"), "/dev/full");
        List<string> lines = [];
        Log.Written.Listen(line => lines.Add(line.Text));
        LOG.RegLogHander(true);
        Log.Info("a");
        Log.Info("b");

        // Two messages and a single error: the second failed write adds no report.
        Assert.That(lines, Has.Count.EqualTo(3));
        Assert.That(lines.Count(line => line.StartsWith("writeLogToFile errormsg:", StringComparison.Ordinal)), Is.EqualTo(1));
    }

    [Test]
    public void HalfALetterSpoilsNoLine()
    {
        using var stage = new Stage();
        LOG.RegLogHander(true);
        // The emoji takes two chars, and the cut after five keeps only the first. Such a half
        // cannot be encoded and becomes U+FFFD, while the next line must still arrive whole.
        Log.Info("cut 😀"[..5]);
        Log.Info("whole");

        Assert.That(TextOf(Path.Combine(App.DataFolder, "Log", "output_log.txt")), Does.Match("cut \uFFFD\\s+.*whole\\s+$"));
    }

    /// <summary>
    /// Only a tag above zero is put in front; 0 and -1 leave the line bare.
    /// </summary>
    [TestCase(3, "[3]2024-03-05 14:07:09: a")]
    [TestCase(0, "2024-03-05 14:07:09: a")]
    [TestCase(-1, "2024-03-05 14:07:09: a")]
    public void ALineWithATagWaitsForTheFlush(int tag, string line)
    {
        using var stage = new Stage { Now = new DateTime(2024, 3, 5, 14, 7, 9) };
        string file = Path.Combine(App.DataFolder, "Log", "output_log.txt");
        LOG.RegLogHander(false);
        Log.Info("not wanted");
        Assert.That(file, Does.Not.Exist);

        LOG.RegLogHander(true);
        // Unlike the lines from Log.Info, which other tests read at once, this one stays out of
        // the file until FlushLog.
        LogToFile.WriteLogToFile("a", tag);
        Assert.That(TextOf(file), Is.Empty);
        LOG.FlushLog();
        Assert.That(TextOf(file), Is.EqualTo(line + Environment.NewLine));
        LOG.RegLogHander(false);
        Log.Info("switched off");
        // Registering again in the same run must keep the file: the one line in it is still the
        // flushed one. OnDestory then ends the writing for good.
        LOG.RegLogHander(true);
        LOG.OnDestory();
        Log.Info("too late");
        Assert.That(File.ReadAllLines(file), Has.Length.EqualTo(1));
    }

    /// <summary>The game goes on writing, so some systems refuse whoever does not say that he does not mind.</summary>
    private static string TextOf(string file)
    {
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }
}
