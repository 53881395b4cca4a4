/*
 * Painter compares the recipes and sources of an art kit with the finished pictures, names what is
 * outdated and has a studio paint it. Begin builds a small kit in a temporary folder and paints
 * everything once. Each case then changes one file of the kit and checks which names become
 * outdated, that nothing else is painted, and that a further look finds no work left. PaintBox
 * takes the studio's place: it draws plain squares and notes the names it was asked for.
 */
using System.Text.Json;
using Quillmere.Art;
using Quillmere.Content;
using Quillmere.Content.Pictures;
using SkiaSharp;

namespace Content.Tests.Pictures;

public sealed class PainterTests
{
    /// <summary>
    /// The rows depend on each other on purpose: SK1 shows A1 through "same:A1", and the card shows
    /// it through what PaintBox reports. Only A1 and B1 have names of two letters, which is how
    /// PaintBox picks those that get a sketch.
    /// </summary>
    private const string Recipes = "picture\tfolder\tsource\tname\n"
        + "A1\tBuilding\temoji:tent\tTent\n"
        + "SK1\tCurrency\tsame:A1 + clay:box@0,0,.5\tCrate\n"
        + "B1\tBuilding\tclay:haybale\tHay Bale\n"
        + "Worker1\tCharacter\tbust:foreman\tNib\n"
        + "card\tUI\tui:card\tCard\n"
        + "dot\tUI\tui:point\tDot\n";

    private string _root = "";
    private ArtKit _kit = null!;

    private string Pictures => Path.Combine(_root, "pictures");

    /// <summary>Two houses and their sketches, a crate that shows one of them, a speaker, a card on which the studio paints the first house, and a dot.</summary>
    [SetUp]
    public void Begin()
    {
        _root = Directory.CreateTempSubdirectory("quillmere-paint-").FullName;
        _kit = new ArtKit(Path.Combine(_root, "kit"));
        Write(_kit.Recipes, Recipes);
        Write(_kit.Emoji("tent"), "a tent");
        Write(Path.Combine(_kit.Folder, "Directory.Build.props"), "<Project><Version>1</Version></Project>");
        Directory.CreateDirectory(Pictures);
        var painter = new Painter(Pictures, _kit, new PaintBox(_kit));
        // Everything is painted before a test starts, so what is outdated later comes from that
        // test's change alone.
        painter.Paint(painter.Outdated());
    }

    [TearDown]
    public void End() => Directory.Delete(_root, recursive: true);

    /// <summary>
    /// A case gives a file of the kit, a text in it and its replacement; the result is the outdated
    /// names in ordinal order, capitals before small letters. Changing "a tent" reaches A1, its
    /// sketch, and SK1 and card, which show A1. Changing "clay:box" touches SK1 but not A1, since
    /// the dependence runs one way.
    /// </summary>
    [TestCase("design/pictures.tsv", "", "", ExpectedResult = "", TestName = "nothing changed")]
    [TestCase("design/pictures.tsv", "clay:haybale", "clay:straw", ExpectedResult = "B1 B1_sketch", TestName = "a recipe changed")]
    [TestCase("design/pictures.tsv", "clay:box", "clay:crate", ExpectedResult = "SK1", TestName = "what a picture shows of another changed not")]
    [TestCase("source/emoji/tent.webp", "a tent", "a blue tent", ExpectedResult = "A1 A1_sketch SK1 card", TestName = "a source changed that others show too")]
    [TestCase("Directory.Build.props", "1", "2", ExpectedResult = "A1 A1_sketch B1 B1_sketch SK1 Worker1 card dot", TestName = "the studio draws differently")]
    [TestCase("design/pictures.tsv", "B1\tB", "B2\tB", ExpectedResult = "B1 B1_sketch B2 B2_sketch", TestName = "a picture got another name")]
    [TestCase("design/pictures.tsv", "B1\tBuilding", "B1\tPlant", ExpectedResult = "B1 B1_sketch", TestName = "a picture moved to another folder")]
    [TestCase("design/pictures.tsv", "card\tUI\tui:card\tCard\n", "", ExpectedResult = "card", TestName = "a picture of the interface went")]
    public string Only_what_differs_is_painted(string file, string before, string after)
    {
        string path = Path.Combine(_kit.Folder, file);
        // An empty text stands for no change; Replace would throw on it.
        if (before.Length > 0)
            File.WriteAllText(path, File.ReadAllText(path).Replace(before, after, StringComparison.Ordinal));

        // A new studio starts with an empty list, so the painting done in Begin is not counted.
        var studio = new PaintBox(_kit);
        var painter = new Painter(Pictures, _kit, studio);
        IReadOnlyList<string> outdated = painter.Outdated();
        painter.Paint(outdated);

        // A subset, not the same set: a picture that was renamed or removed is outdated because
        // its old file must go, yet nothing is painted for it.
        Assert.That(studio.Painted, Is.SubsetOf(outdated));
        Assert.That(new Painter(Pictures, _kit, studio).Outdated(), Is.Empty);
        // One file for each entry in the list shows that pictures without a recipe have been
        // deleted too.
        Assert.That(Directory.GetFiles(Pictures, "*.webp", SearchOption.AllDirectories), Has.Length.EqualTo(PictureList.Load(Pictures).Count));
        return string.Join(' ', outdated.Order(StringComparer.Ordinal));
    }

    private static void Write(string path, string text)
    {
        // WriteAllText does not create missing folders.
        PackedFile.CreateFolderOf(path);
        File.WriteAllText(path, text);
    }

    /// <summary>Paints every picture as a small square.</summary>
    private sealed class PaintBox(ArtKit kit) : IPictureStudio
    {
        public List<string> Painted { get; } = [];

        public void Paint(string job, IReadOnlyCollection<string>? names, string output)
        {
            bool isSketch = job == "variants";
            string folder = Path.Combine(output, "pieces", isSketch ? "Sketches" : job);
            Directory.CreateDirectory(folder);
            // The job "variants" takes the names of two letters; "ui" takes the pictures of the
            // folder UI, and other jobs take the rest. When names is null the comparison with
            // false is true, so all of the job's pictures are painted.
            string[] painted =
            [
                .. from recipe in PictureRow.Load(kit.Recipes).Values
                where isSketch ? recipe.Name.Length == 2 : recipe.Folder == "UI" == (job == "ui")
                where names?.Contains(recipe.Name) != false
                select recipe.Name,
            ];
            // Sketches are noted with their suffix, as Outdated names them; otherwise the subset
            // check would mix them up with their pictures.
            Painted.AddRange(painted.Select(name => isSketch ? name + "_sketch" : name));
            foreach (string name in painted)
            {
                using var bitmap = new SKBitmap(4, 4);
                bitmap.Erase(SKColors.Gold);
                using FileStream file = File.Create(Path.Combine(folder, name + ".png"));
                bitmap.Encode(file, SKEncodedImageFormat.Png, quality: 100);
            }
            // The measures fit the square of 4 by 4. "inside" tells the painter that the card
            // shows A1, which its recipe "ui:card" does not say; without it a new A1 would leave
            // the card as it was.
            var entries = painted.ToDictionary(name => name, name => new
            {
                width = 4,
                height = 4,
                footX = 2,
                footY = 4,
                pixelsPerUnit = 1,
                body = new[] { 0, 0, 4, 4 },
                inside = name == "card" ? new[] { "same:A1" } : [],
            });
            File.WriteAllText(Path.Combine(folder, "pictures.json"), JsonSerializer.Serialize(entries));
        }
    }
}
