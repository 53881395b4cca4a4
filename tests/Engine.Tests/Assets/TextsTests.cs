/*
 * Checks how texts are looked up, filled in and translated, and how the first language is chosen.
 * Begin starts a stage and makes a temporary folder its source, with one table whose columns
 * follow Texts.Languages. The tables are read after that, when a test first asks for a text, so a
 * test can still add a file of its own. Language changes are also checked against Preferences,
 * where the choice is kept.
 */
using Engine.Assets;
using Engine.Backends;
using Engine.Testing;

namespace Engine.Tests.Assets;

public sealed class TextsTests
{
    private string _content = "";
    private Stage _stage = null!; // Set before each test.

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _content = Directory.CreateTempSubdirectory("quillmere-content-").FullName;
        World.Current.Folders = World.Current.Folders with { Source = _content };
        // The first row has texts for the first, third and sixth language and empty fields between
        // them. The second stops after English. The doubled backslash puts a backslash and an n
        // into the file, which reading must turn into a line break.
        Write("jars.tsv", $"key\t{string.Join('\t', Texts.Languages)}", "jar.full\tFull\\nof {0} {1}, {2}\t\tVoll {1} {0}\t\t\t満", "jar.new\tNew");
    }

    [TearDown]
    public void End()
    {
        _stage.Dispose();
        Directory.Delete(_content, recursive: true);
    }

    /// <summary>
    /// The values are 5 and "{0}". The second looks like a place itself and must not be filled
    /// again, so "{0} {1}, {2}" becomes "5 {0}, {2}", and {2} stays because there is no third
    /// value.
    /// </summary>
    [TestCase("English", "jar.full", "Full\nof 5 {0}, {2}", TestName = "values are filled in once; a place without a value stays")]
    [TestCase("German", "jar.full", "Voll {0} 5", TestName = "each language has its own order")]
    [TestCase("French", "jar.full", "Full\nof 5 {0}, {2}", TestName = "what is not translated yet is English")]
    [TestCase("Taiwan", "jar.new", "New", TestName = "a row may end early")]
    [TestCase("German", "jar.old", "jar.old", TestName = "without a text there is the key")]
    public void Texts_in_the_chosen_language(string language, string key, string expected)
    {
        Texts.Language = language;
        Assert.That(Texts.Get(key, 5, "{0}"), Is.EqualTo(expected));
    }

    [Test]
    public void A_missing_text_is_logged_once()
    {
        var lines = new List<string>();
        Log.Written.Listen(line => lines.Add(line.Text));
        Texts.Get("jar.old");
        Texts.Get("jar.old");
        // A missing text gives its key and no exception, so this one line in the log is all that
        // points to it.
        Assert.That(lines, Is.EqualTo(new[] { "There is no text \"jar.old\"." }));
    }

    [Test]
    public void The_language_is_remembered_and_told()
    {
        string told = "";
        // Appends instead of setting, so that being told twice would give "GermanGerman".
        Texts.LanguageChanged.Listen(() => told += Texts.Language);
        Texts.Language = "German";
        Texts.Language = "German";
        Assert.That((told, Preferences.Get("language")), Is.EqualTo(("German", "German")));
        // An unknown language is refused, and the message lists the known ones, of which
        // Portuguese is one.
        Assert.That(() => Texts.Language = "Latin", Throws.ArgumentException.With.Message.Contains("Portuguese"));
    }

    /// <summary>
    /// Each case is a set of environment variables. LANGUAGE is a list in order of preference and
    /// goes before LANG, LC_MESSAGES goes before LANG too, and LC_ALL=C switches translation off
    /// even with LANGUAGE set.
    /// </summary>
    [TestCase("LANG=fr_CA.UTF-8", "French")]
    [TestCase("LANG=pt_BR.UTF-8", "Portuguese")]
    [TestCase("LANG=zh_CN.UTF-8", "Simplified")]
    [TestCase("LANG=zh_MO.UTF-8", "Taiwan")]
    [TestCase("LANG=C.UTF-8", "English")]
    [TestCase("LANG=en_US.UTF-8 LANGUAGE=de:en", "German", TestName = "the language counts before that of dates and numbers")]
    [TestCase("LANG=ca_ES.UTF-8 LANGUAGE=ca:fr:es", "French", TestName = "the first known language counts")]
    [TestCase("LANG=de_DE.UTF-8 LC_MESSAGES=en_GB.UTF-8", "English", TestName = "English is known too")]
    [TestCase("LANG=de_DE.UTF-8 LANGUAGE=de LC_ALL=C", "English", TestName = "no translation is English")]
    public void The_first_start_speaks_the_players_language(string variables, string expected)
    {
        // Splits "LANG=en_US.UTF-8 LANGUAGE=de:en" into two entries. A variable that is not listed
        // gives null, so the machine's own environment plays no part.
        var desktop = variables.Split(' ').Select(variable => variable.Split('=')).ToDictionary(parts => parts[0], parts => parts[1]);
        Assert.That(TextTables.LanguageFor(LinuxDesktop.ReadLocales(desktop.GetValueOrDefault)), Is.EqualTo(expected));
    }

    [Test]
    public void A_file_with_other_columns_is_refused()
    {
        Write("lids.tsv", "key\tGerman\tEnglish", "lid\tDeckel\tLid");
        Assert.That(() => Texts.Get("lid"), Throws.TypeOf<ContentException>().With.Message.StartsWith("texts/lids.tsv(1,1): error: "));
    }

    private void Write(string file, params string[] lines)
    {
        Directory.CreateDirectory(Path.Combine(_content, "texts"));
        File.WriteAllLines(Path.Combine(_content, "texts", file), lines);
    }
}
