/*
 * Starts the game from a content folder that lacks its templates and checks how it gives up. The
 * folders are temporary and are made anew for each test; the fonts are the only content that may
 * be copied into them.
 */
using Engine;
using Engine.Backends;
using Engine.Testing;

namespace Game.Tests.Boot;

public sealed class StartFailureTests
{
    private string _folder = "";

    [SetUp]
    public void Begin() => _folder = Directory.CreateTempSubdirectory("quillmere-torn-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_folder, recursive: true);

    /// <summary>The template of the message box is missing too.</summary>
    [TestCase(true, TestName = "with nothing but letters it is written on the window")]
    [TestCase(false, TestName = "without letters the game ends")]
    public void A_game_without_templates(bool hasFonts)
    {
        string data = Directory.CreateDirectory(Path.Combine(_folder, "data")).FullName;
        string content = Directory.CreateDirectory(Path.Combine(_folder, "content")).FullName;
        if (hasFonts)
            CopyFonts(GameFolders.Find(data, AppContext.BaseDirectory).Content, content);
        // The stage gets the prepared folders, so the fonts have to be in place before it is
        // built.
        using var stage = new Stage(new HeadlessBackend(1600, 900), new GameFolders(data, content));

        Init.Start();
        stage.Frame();

        // With fonts the game stays open to show its message until the player closes it; without
        // them it is over after the first frame.
        Assert.That(stage.IsOver, Is.EqualTo(!hasFonts));
        if (!hasFonts)
            return;
        Assert.That(stage.Text("Content"), Does.StartWith("A page of the game is torn: "));
        stage.Click("Close");
        Assert.That(stage.IsOver);
    }

    /// <summary>
    /// Copies the list and the files directly inside the font folder; the target folder must exist
    /// already.
    /// </summary>
    private static void CopyFonts(string from, string to)
    {
        const string List = "Fonts.xml";
        const string Folder = "fonts";
        File.Copy(Path.Combine(from, List), Path.Combine(to, List));
        Directory.CreateDirectory(Path.Combine(to, Folder));
        foreach (string file in Directory.GetFiles(Path.Combine(from, Folder)))
            File.Copy(file, Path.Combine(to, Folder, Path.GetFileName(file)));
    }
}
