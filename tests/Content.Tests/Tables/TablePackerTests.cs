/*
 * Packs small made-up content folders with TablePacker and reads the results back, to pin down
 * where tables land, how they are encrypted and what a failed pack leaves behind. Begin gives each
 * test a temporary checkout with settings and tables, and End deletes it. Pack writes into Packed
 * without naming a key; a test that needs one calls TablePacker itself. Find goes from the
 * manifest to the bundle to the decrypted text, with the key that KeyIn reads from the packed
 * settings.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine.Assets;
using Pelmor;
using Quillmere;
using Quillmere.Content;
using Quillmere.Content.Tables;

namespace Content.Tests.Tables;

public sealed class TablePackerTests
{
    /// <summary>
    /// Both keys have 30 letters and digits but differ, so a test can tell which of them was
    /// packed.
    /// </summary>
    private const string Key = "0123456789abcdefghijklmnopqrst";
    private const string OwnKey = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123";

    private TemporaryCheckout _checkout = null!;

    private string Packed => _checkout.Folders.Packed;

    [SetUp]
    public void Begin()
    {
        _checkout = new TemporaryCheckout();
        _checkout.Write("content/settings.json", $$"""{"TableKey": "{{Key}}"}""");
        // Packing drops the line breaks and blanks of this table but has to keep the ü and the
        // last zero of 0.40, which a number parsed and written anew would lose.
        _checkout.Write("content/tables/Pieces.json", "[\r\n  {\"Uid\": \"A1\", \"Name\": \"Hütte\", \"Size\": 0.40}\r\n]\r\n");
        _checkout.Write("content/tables/ActivityConfig/item_tbactivity.json", "[]");
        _checkout.Write("content/tables/Holm/Holm.json", "{}");
        _checkout.Write("content/tables/Holm/Holm_fogs.json", "[]");
    }

    [TearDown]
    public void End() => _checkout.Dispose();

    /// <summary>
    /// Holm_fogs goes into a bundle named after its folder, while the table in ActivityConfig
    /// shares tables.bundle with Pieces; the asset's path keeps the folder either way.
    /// </summary>
    [TestCase("Tables/Pieces.json.bytes", "tables.bundle", """[{"Uid":"A1","Name":"Hütte","Size":0.40}]""")]
    [TestCase("Tables/ActivityConfig/item_tbactivity.json.bytes", "tables.bundle", "[]")]
    [TestCase("Tables/Holm/Holm_fogs.json.bytes", "Holm.bundle", "[]")]
    public void A_table_lies_where_the_manifest_says(string asset, string bundle, string text)
    {
        Pack();

        Assert.That(Find(Packed, asset), Is.EqualTo((bundle, text)));
    }

    [Test]
    public void A_test_save_is_packed_as_it_is_but_not_into_a_published_game()
    {
        // The blank in { } would go if the save were treated as a table, and its bytes are
        // compared without decryption.
        _checkout.Write("content/tables/fb_anna.bin.bytes", "{ }");
        Pack();

        AssetBundle? bundle = AssetBundle.LoadFromFile(Path.Combine(Packed, "Bundles", "saves.bundle"));
        Assert.That((bundle?.LoadAsset("fb_anna.bin.bytes", typeof(TextAsset)) as TextAsset)?.bytes, Is.EqualTo("{ }"u8.ToArray()));

        // Packs over the first result, so the saves.bundle from before has to be removed, not just
        // left out.
        TablePacker.Pack(_checkout.Folders.Content, Packed, OwnKey);
        Assert.That(File.Exists(Path.Combine(Packed, "Bundles", "saves.bundle")), Is.False);
    }

    [Test]
    public void All_tables_of_the_game_come_back()
    {
        string content = TemporaryCheckout.Original.Content;

        TablePacker.Pack(content, Packed, null);

        string tables = Path.Combine(content, "tables");
        string[] files = Directory.GetFiles(tables, "*.json", SearchOption.AllDirectories);
        // Without a single file the loop would check nothing and the test would pass.
        Assert.That(files, Is.Not.Empty);
        foreach (string file in files)
        {
            string name = Path.GetRelativePath(tables, file).Replace('\\', '/');
            using var written = JsonDocument.Parse(File.ReadAllText(file));
            using var read = JsonDocument.Parse(Find(Packed, $"Tables/{name}.bytes").Text);
            Assert.That(JsonElement.DeepEquals(read.RootElement, written.RootElement), name);
        }
    }

    [Test]
    public void The_same_tables_give_the_same_bytes_everywhere()
    {
        Pack();
        Dictionary<string, byte[]> here = Files();
        _checkout.Write("content/tables/Pieces.json", _checkout.Read("content/tables/Pieces.json").Replace("\r\n", "\n"));
        // Otherwise files left by the first run could pass for the result of the second.
        Directory.Delete(Packed, recursive: true);

        CultureInfo before = CultureInfo.CurrentCulture;
        // Under this culture 0.4 is written as 0,4 and -1 as ~1, so a number formatted by the
        // current culture would change the bytes.
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NegativeSign = "~" } };
        try
        {
            Pack();
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }

        Assert.That(Files(), Is.EqualTo(here));
    }

    [Test]
    public void A_published_game_has_a_key_of_its_own()
    {
        TablePacker.Pack(_checkout.Folders.Content, Packed, OwnKey);

        Assert.That(Find(Packed, "Tables/Holm/Holm.json.bytes").Text, Is.EqualTo("{}"));
        Assert.That(KeyIn(Packed), Is.EqualTo(OwnKey));
    }

    [Test]
    public void A_bad_key_is_refused_and_not_told()
    {
        Assert.That(
            () => TablePacker.Pack(_checkout.Folders.Content, Packed, OwnKey + "!"),
            Throws.TypeOf<ContentException>().With.Message.Not.Contains(OwnKey));
    }

    [Test]
    public void A_broken_table_leaves_the_last_good_ones()
    {
        Pack();
        Dictionary<string, byte[]> good = Files();
        // This change is valid, so it would show in the result if tables were written before all
        // of them had been read.
        _checkout.Write("content/tables/ActivityConfig/item_tbactivity.json", "[{\"Id\": 2}]");
        _checkout.Write("content/tables/Pieces.json", "[\n  {\"Uid\": }\n]");

        Assert.That(Pack, Throws.TypeOf<ContentException>().With.Message.StartsWith("content/tables/Pieces.json(2,11): error: "));
        Assert.That(Files(), Is.EqualTo(good));
    }

    [Test]
    public void Content_with_a_mistake_is_not_packed()
    {
        Pack();
        byte[] good = File.ReadAllBytes(Path.Combine(Packed, "Bundles", "tables.bundle"));
        _checkout.Write("content/texts/tips.tsv", "key\tEnglish\n");
        // This is well-formed JSON, so parsing can't stop it, but the check of the content can;
        // column 3 is the quote that opens Uid.
        _checkout.Write("content/tables/Pieces.json", """[{"Uid": "A33"}]""");
        StringWriter output = new();

        Assert.That(PackCommand.Run(_checkout.Folders, output), Is.EqualTo(1));
        Assert.That(output.ToString(), Does.Contain("content/tables/Pieces.json(1,3): error: There is no piece \"A33\""));
        Assert.That(File.ReadAllBytes(Path.Combine(Packed, "Bundles", "tables.bundle")), Is.EqualTo(good));
    }

    private void Pack() => TablePacker.Pack(_checkout.Folders.Content, Packed, null);

    private Dictionary<string, byte[]> Files() =>
        Directory.GetFiles(Packed, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(Packed, file), File.ReadAllBytes);

    private static string KeyIn(string packed) => Json.Read<Dictionary<string, string>>(File.ReadAllText(Path.Combine(packed, "settings.json")))["TableKey"];

    /// <summary>
    /// Single fails if the manifest lists the asset twice or not at all. The entry's dir and bundle
    /// are indexes into the manifest's own lists.
    /// </summary>
    private static (string Bundle, string Text) Find(string packed, string asset)
    {
        string bundles = Path.Combine(packed, "Bundles");
        Versions manifest = Json.Read<Versions>(File.ReadAllText(Path.Combine(bundles, "versions.bundle")));
        AssetRef found = manifest.assets.Single(entry => $"{manifest.dirs[entry.dir]}/{entry.name}" == asset);
        BundleRef bundle = manifest.bundles[found.bundle];
        byte[] file = File.ReadAllBytes(Path.Combine(bundles, bundle.name));
        Assert.That((bundle.len, bundle.crc, bundle.location), Is.EqualTo(((long)file.Length, Utility.GetCRC32Hash(file), 1)));
        TextAsset table = AssetBundle.Read(file)?.LoadAsset(found.name, typeof(TextAsset)) as TextAsset ?? throw new AssertionException($"{bundle.name} lacks {asset}.");
        return (bundle.name, Encoding.UTF8.GetString(Xxtea.Decrypt(table.bytes, KeyIn(packed)) ?? throw new AssertionException($"{asset} has another key.")));
    }
}
