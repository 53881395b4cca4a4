/*
 * Checks where the game folders are found from the place of the running program, and how content
 * files are listed and read. Every test gets a fresh temporary folder as its root and loses it
 * afterwards with everything in it.
 */
using Engine.Assets;
using Engine.Testing;

namespace Engine.Tests.Assets;

public sealed class ContentFilesTests
{
    private string _root = "";

    [SetUp]
    public void Begin() => _root = Directory.CreateTempSubdirectory("quillmere-content-").FullName;

    [TearDown]
    public void End() => Directory.Delete(_root, recursive: true);

    [TestCase("bin/Game/debug", "artifacts/content", "content", TestName = "a built game reads what people edit")]
    [TestCase("publish/Game", "artifacts/publish/Game/content", null, TestName = "a published game has all beside it")]
    public void Folders(string program, string content, string? source)
    {
        program = Directory.CreateDirectory(Path.Combine(_root, "artifacts", program)).FullName;
        Directory.CreateDirectory(Path.Combine(_root, "content"));
        Directory.CreateDirectory(Path.Combine(_root, "artifacts/publish/Game/content"));

        // The separator at the end is deliberate: AppContext.BaseDirectory has that form too.
        GameFolders found = GameFolders.Find("data", program + Path.DirectorySeparatorChar);

        // In the first case artifacts/content was never created, so the content folder is expected
        // even where nothing exists yet.
        Assert.That(found, Is.EqualTo(new GameFolders("data", Path.GetFullPath(content, _root), source is null ? null : Path.Combine(_root, source))));
    }

    [Test]
    public void A_broken_file_is_named_with_its_line()
    {
        using var stage = new Stage();
        // The content folder is "nowhere", so both the listing and the reading must use the source
        // folder.
        World.Current.Folders = new GameFolders("", "nowhere", _root);
        Directory.CreateDirectory(Path.Combine(_root, "Parts"));
        // Image is never closed, so the parser stumbles over the closing Object tag in the second
        // line, hence "(2,".
        File.WriteAllText(Path.Combine(_root, "Parts/Close.xml"), "<Object>\n  <Image></Object>");

        Assert.That(ContentFiles.List("", ".xml"), Is.EqualTo(new[] { "Parts/Close.xml" }));
        Assert.That(() => ContentFiles.ReadXml("Parts/Close.xml"), Throws.TypeOf<ContentException>().With.Message.StartsWith("Parts/Close.xml(2,"));
    }
}
