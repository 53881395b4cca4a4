/*
 * Runs a copy of the script "play" in a temporary folder and tells from the words "built" and
 * "started" whether it built before it started the game. Begin lays out a new folder for each
 * test, and Run carries out shell commands in it. Each test plays once so that there is a build,
 * waits, changes something and plays again.
 */
using System.Diagnostics;
using Engine;

namespace Quillmere.Tests;

/// <summary>The script "play" in a tiny checkout, with a "tools/dotnet" that only says what it was asked for.</summary>
[Platform("Linux")]
public sealed class PlayScriptTests
{
    /// <summary>
    /// With "msbuild" it says "built", touches what a build leaves and then runs WHILE_BUILDING,
    /// whose exit code becomes its own: "false" makes a build that fails. With anything else, exec
    /// ends the script at "started".
    /// </summary>
    private const string Dotnet = """
        #!/bin/sh
        [ "$1" = msbuild ] || exec echo started
        echo built
        mkdir -p artifacts/content
        touch artifacts/content/packed artifacts/ready/Workbench/Workbench.dll
        eval "$WHILE_BUILDING"
        """;

    /// <summary>The times of files have coarse steps, so a change made at once could look no newer than the build.</summary>
    private const string Later = "sleep 0.05; ";

    private string _folder = "";

    [SetUp]
    public void Begin()
    {
        // The name has spaces, so the script must also cope with such a path.
        _folder = Directory.CreateTempSubdirectory("quillmere play ").FullName;
        string checkout = Path.GetDirectoryName(GameFolders.Find(_folder, AppContext.BaseDirectory).Source)!; // Tests are built in one.
        File.Copy(Path.Combine(checkout, "play"), Path.Combine(_folder, "play"));
        Directory.CreateDirectory(Path.Combine(_folder, "tools"));
        File.WriteAllText(Path.Combine(_folder, "tools/dotnet"), Dotnet);
        // A file written by WriteAllText cannot be executed, hence the chmod. It comes after the
        // touch, so that tools/setup is there for it too.
        Run("mkdir src content; touch src/Game.cs content/Styles.xml tools/setup Directory.Build.props Directory.Build.targets; chmod +x tools/*");
    }

    [TearDown]
    public void End() => Directory.Delete(_folder, recursive: true);

    [TestCase("true", "started", TestName = "nothing has changed")]
    [TestCase("mkdir saved; touch saved/preferences.1", "started", TestName = "an island was saved in the checkout")]
    [TestCase("touch src/Game.cs", "built started", TestName = "code was edited")]
    [TestCase("touch Directory.Build.props", "built started", TestName = "the build was edited")]
    [TestCase("rm content/Styles.xml", "built started", TestName = "content was deleted")]
    [TestCase("rm artifacts/content/packed", "built started", TestName = "the content was packed for publishing")]
    [TestCase("touch src/Game.cs; WHILE_BUILDING='" + Later + "touch src/Game.cs' ./play", "built started", TestName = "code was edited during the build")]
    public void It_builds_only_what_has_changed(string meanwhile, string expected)
    {
        // What this first run says is dropped; only the second run is judged.
        Run("./play; " + Later + meanwhile);

        Assert.That(Run("./play"), Is.EqualTo(expected));
    }

    [Test]
    public void A_build_that_fails_starts_no_old_game_and_is_tried_again()
    {
        Run("./play; " + Later + "touch src/Game.cs");

        Assert.That(Run("WHILE_BUILDING=false ./play || echo failed"), Is.EqualTo("built failed"));
        // The failed build had already touched its files, which are now newer than the code. It
        // must be tried again all the same.
        Assert.That(Run("./play"), Is.EqualTo("built started"));
    }

    /// <summary>All that the commands say, in one line.</summary>
    private string Run(string commands)
    {
        var start = new ProcessStartInfo("sh", ["-c", commands]) { WorkingDirectory = _folder, RedirectStandardOutput = true };
        using Process shell = Process.Start(start)!; // Only opening a document starts nothing.
        // Read before waiting, since a program that fills the pipe would never end.
        string said = shell.StandardOutput.ReadToEnd();
        shell.WaitForExit();
        return said.Trim().Replace('\n', ' ');
    }
}
