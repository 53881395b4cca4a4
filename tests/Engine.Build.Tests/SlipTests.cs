/*
 * Compiles a sample window against the real game, plays its demo, and checks whether the build or
 * the demo stops a given slip and which hint comes with it. CopyTemplates copies the game's
 * templates, texts and fonts into a temporary folder once, and DeleteTemplates removes it. Try
 * does the work for both tests: it compiles, and if there is no error it writes the window's files
 * into that copy, loads the assembly and plays the demo. The copy and World.Current are shared, so
 * the cases have to run one after another.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.SaveData;
using Quillmere;

namespace Engine.Build.Tests;

/// <summary>A newcomer's first window, compiled against the game and played as its demo: as "docs/windows.md" has it, and with each of his slips.</summary>
public sealed partial class SlipTests
{
    private const string TemplatePath = "Prefabs/UI/UIPantry.xml";
    private const string TextPath = "texts/pantry.tsv";

    /// <summary>Stands in for the method that the build writes once the window has its number.</summary>
    private const string Opening = """
        namespace Quillmere.Demos;
        public sealed record Opening(int Jars, int Price) { public void Open() => UIPantryLogic.Create(Jars, Price); }
        public static class Windows { public static Opening Pantry(int jars, int price) => new(jars, price); }
        """;

    private const string Template = """
        <Use template="Parts/Box" view="Mask CloseBtn Content Jar=Window/Picture StoreBtn">
          <Set of="Window/Picture" active="true"/>
          <Set of="Window/Buttons"><Use template="Parts/ConfirmBtn" name="StoreBtn"/></Set>
        </Use>
        """;

    /// <summary>
    /// Explain is not called by the demo; its OpenUI only has to compile, so the case with 12 can
    /// stop at the build. PantryDemo has to remain the one public Demo, because Try asks for a
    /// single one.
    /// </summary>
    private const string Code = """
        using CorvellGame;
        namespace Quillmere;

        public sealed class UIPantryLogic : UIPantry
        {
            protected override void OnCreate()
            {
                m_Content.Text = GameManager.Instance.GetTranslation("window.shovel.info");
                SetTextMesh(m_StoreBtn, Texts.Get("common.button.ok"), "Text");
                SetImageIcon(m_Jar, "img_coin");
                SetActive("Window/Things", false);
                AddButtonClick(m_CloseBtn, OnClose);
            }

            protected override void OnClick(string name)
            {
                if (name == Buttons.StoreBtn)
                    OnClose();
            }

            public static void Explain() => UIManager.Instance.OpenUI(ModuleEnum.UIExplainLogic, "Jam keeps for a year.");
        }

        public sealed class PantryDemo : Demos.WindowDemo
        {
            protected override void Open() => UIBase.CreateUI<UIPantryLogic>(CoreUILayer.Popup);

            protected override void Steps() => Step("stores a jar", () => Stage.Click("StoreBtn"));
        }
        """;

    /// <summary>
    /// The heading row has a column for each language; Try puts it before the rows it is given.
    /// </summary>
    private static readonly string TextHead = $"key\t{string.Join('\t', Texts.Languages)}\n";
    private static readonly string Content = GameFolders.Find("", AppContext.BaseDirectory).Source ?? throw new InvalidOperationException("These tests need the checkout.");

    private string _templates = "";

    /// <summary>
    /// How far a sample got: Build is an error while compiling, Demo an exception while playing,
    /// Nothing neither.
    /// </summary>
    public enum Stop
    {
        Nothing,
        Build,
        Demo,
    }

    [OneTimeSetUp]
    public void CopyTemplates()
    {
        _templates = Directory.CreateTempSubdirectory("quillmere-slips-").FullName;
        foreach (string file in Directory.EnumerateFiles(Content, "*.*", SearchOption.AllDirectories).Where(file => Path.GetExtension(file) is ".xml" or ".tsv" or ".ttf" or ".otf"))
        {
            var copy = new FileInfo(Path.Combine(_templates, Path.GetRelativePath(Content, file)));
            copy.Directory?.Create();
            File.Copy(file, copy.FullName);
        }
    }

    [OneTimeTearDown]
    public void DeleteTemplates() => Directory.Delete(_templates, recursive: true);

    [Test]
    public void The_window_of_the_manual_works()
    {
        string manual = File.ReadAllText(Path.Combine(Content, "../docs/windows.md"));
        ILookup<string, string> blocks = Block().Matches(manual).ToLookup(block => block.Groups["language"].Value, block => block.Groups["text"].Value);
        // Blocks that start with using are taken as whole files; other C# blocks of the manual are
        // left out.
        IEnumerable<string> code = blocks["cs"].Where(file => file.StartsWith("using", StringComparison.Ordinal));

        (Stop stop, string said) = Try(blocks["xml"].First(), [.. code, Opening], texts: blocks[""].First());

        Assert.That(stop, Is.EqualTo(Stop.Nothing), said);
        // The manual has to name the next free number: if the highest in ModuleEnum were 120, it
        // would have to say 121. A new highest number in the game therefore needs a change in the
        // manual.
        Assert.That(manual, Does.Contain($"UIPantryLogic = {(int)Enum.GetValues<ModuleEnum>().Max() + 1},"));
    }

    /// <summary>
    /// Each case swaps right for wrong in both the template and the code. If right occurs in
    /// neither, the sample stays whole, as in the first case, which swaps a name for itself. A
    /// wrong path in the view is caught by the build, but one passed to SetActive only when the
    /// demo runs.
    /// </summary>
    [TestCase("OnClose", "OnClose", Stop.Nothing, "", TestName = "{m}(none)")]
    [TestCase("Jar=Window/Picture", "Jar=Window/Pictrue", Stop.Build, "near it: Picture", TestName = "{m}(a wrong path in the view)")]
    [TestCase("Window/Things", "Window/Thigns", Stop.Demo, "near it: Window/Things", TestName = "{m}(a wrong path in the code)")]
    [TestCase(", \"Text\");", ");", Stop.Demo, "near it: StoreBtn/Text", TestName = "{m}(text set on a button)")]
    [TestCase("Click(m_CloseBtn", "Click(m_Content", Stop.Demo, "is no Button; near it: CloseBtn", TestName = "{m}(a click bound to a label)")]
    [TestCase("shovel.info", "shovle.info", Stop.Build, "near it: window.shovel.info", TestName = "{m}(a wrong key for GetTranslation)")]
    [TestCase("button.ok", "buton.ok", Stop.Build, "near it: common.button.ok", TestName = "{m}(a wrong key for Texts.Get)")]
    [TestCase("img_coin", "img_coinn", Stop.Build, "near it: img_coin", TestName = "{m}(a wrong sprite)")]
    [TestCase("\"Jam keeps for a year.\"", "12", Stop.Build, "write Windows.Explain(desc, cb).Open()", TestName = "{m}(wrong arguments to OpenUI)")]
    [TestCase("Buttons.StoreBtn", "\"StoreButton\"", Stop.Build, "near it: StoreBtn", TestName = "{m}(a wrong button name)")]
    public void A_slip_is_stopped_and_told_what_was_meant(string right, string wrong, Stop stoppedBy, string meant)
    {
        (Stop stop, string said) = Try(Template.Replace(right, wrong, StringComparison.Ordinal), [Code.Replace(right, wrong, StringComparison.Ordinal)]);

        Assert.That(stop, Is.EqualTo(stoppedBy), said);
        Assert.That(said, Does.Contain(meant));
    }

    /// <summary>
    /// Gives each sample the game's real texts, pictures and parts, so that names are checked and
    /// hints are drawn from them; Try adds the window's own files.
    /// </summary>
    private static Compiler CompilerWithContent()
    {
        var compiler = new Compiler { SeesGame = true };
        IEnumerable<string> FilesOf(string folder) => Directory.EnumerateFiles(Path.Combine(Content, folder)).Select(file => $"{folder}/{Path.GetFileName(file)}");
        // Without the parts that have a view: their classes are the game's own.
        IEnumerable<string> parts = FilesOf("Parts").Where(file => !File.ReadAllText(Path.Combine(Content, file)).Contains("view=", StringComparison.Ordinal));
        foreach (string file in FilesOf("texts").Concat(parts).Append("pictures/pictures.json"))
            compiler.With(file, File.ReadAllText(Path.Combine(Content, file)));
        return compiler;
    }

    /// <summary>
    /// Multiline lets ^ match at each line, and Singleline lets the lazy text run over line ends to
    /// the closing fence. The match uses up that fence, so it can't be taken for the start of the
    /// next block. A bare fence gives an empty language, and \n has to follow the language
    /// directly.
    /// </summary>
    [GeneratedRegex(@"^```(?<language>\w*)\n(?<text>.*?)^```", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Block();

    private (Stop Stop, string Said) Try(string template, IEnumerable<string> code, string texts = "")
    {
        using var image = new MemoryStream();
        string said = CompilerWithContent().With(TemplatePath, template).With(TextPath, TextHead + texts).Compile(code, image);
        // A warning would let the build pass.
        if (said.Contains(": error ", StringComparison.Ordinal))
            return (Stop.Build, said);

        File.WriteAllText(Path.Combine(_templates, TemplatePath), template);
        File.WriteAllText(Path.Combine(_templates, TextPath), TextHead + texts);
        using var stage = new Stage();
        // The pantry's files are written to the copy, not to the checkout, so the source folder
        // has to point there before the demo plays.
        World.Current.Folders = World.Current.Folders with { Source = _templates };
        // Loaded from bytes, so each sample gets an assembly of its own though all are named
        // Sample. This stands before the try, so a missing demo fails the test instead of counting
        // as Stop.Demo.
        var demo = (Demo)Activator.CreateInstance(Assembly.Load(image.ToArray()).GetExportedTypes().Single(typeof(Demo).IsAssignableFrom))!;
        try
        {
            demo.Play(stage, () => Assert.That(UnsavedRecords.Look(), Is.Empty));
            return (Stop.Nothing, said);
        }
        catch (Exception error)
        {
            return (Stop.Demo, error.Message);
        }
    }
}
