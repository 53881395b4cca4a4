/*
 * Compiles one expression at a time inside a small class and checks which rule, if any, complains
 * about it. Warnings hands Compiler a few content files and the class, whose members take names of
 * content, and puts the expression into the body of Test. The text that comes back is matched
 * against the expected rule, where null stands for silence.
 */
namespace Engine.Build.Tests;

public sealed class AnalyzerTests
{
    /// <summary>
    /// A wrong content name is an error, whereas a doubtful null check is only a warning.
    /// </summary>
    private const string Content = "error ENG003";
    private const string Destroyed = "warning ENG002";

    /// <summary>
    /// The operators ?., ?? and ??= and the patterns is null and is { } pass by an overloaded ==;
    /// they are reported for engine objects but not for strings. In the Below cases the folder
    /// counts: Close means Parts/Close by default, which exists, but Prefabs/Close with the second
    /// argument. With text! the folder is unknown, so nothing is said.
    /// </summary>
    [TestCase("label?.ToString()", Destroyed)]
    [TestCase("label ?? other", Destroyed)]
    [TestCase("label ??= other", Destroyed)]
    [TestCase("label is null", Destroyed)]
    [TestCase("label is not null", Destroyed)]
    [TestCase("label is { }", Destroyed)]
    [TestCase("(other as Component) is { } found", Destroyed)]
    [TestCase("Array.Find([other], _ => true) is { } found", null, TestName = "{m}(a name for what was found)")]
    [TestCase("any is null", Destroyed, TestName = "{m}(a type parameter)")]
    [TestCase("label == null || label is { Active: true } || label.IsNullOrDestroyed()", null)]
    [TestCase("text?.Length ?? (text is null ? 1 : 2)", null, TestName = "{m}(plain types)")]
    [TestCase("Named(\"img_coin\")", null)]
    [TestCase("Named(\"img_cion\")", Content)]
    [TestCase("Named(text == \"\" ? \"img_coin\" : \"img_cion\")", Content, TestName = "{m}(one of two)")]
    [TestCase("Named(\"img_\" + text)", null, TestName = "{m}(put together)")]
    [TestCase("Key = \"common.yse\"", Content)]
    [TestCase("Key = \"common.yes\"", null)]
    [TestCase("Templates.Make(\"Parts/Clsoe\")", Content)]
    [TestCase("Below(\"Close\")", null)]
    [TestCase("Below(\"Clsoe\")", Content)]
    [TestCase("Below(\"Close\", \"Prefabs\")", Content)]
    [TestCase("Below(\"Clsoe\", text!)", null, TestName = "{m}(a folder that is not written out)")]
    [TestCase("Named(\"OB7_A\")", null, TestName = "{m}(a name that is turned into another)")]
    [TestCase("Sound(\"button_clack\")", Content)]
    [TestCase("Greyed(\"Grey\")", Content)]
    [TestCase("Font(\"anything\")", null, TestName = "{m}(a kind of which there is nothing yet)")]
    public void Warnings(string expression, string? rule)
    {
        // Two wrong names occur here in another role: img_cion is a folder, not a picture, and
        // Grey is a style, not a look, so both have to be refused. No font is given, so a font's
        // name can't be judged.
        string said = new Compiler()
            .With("pictures/pictures.json", "{\n\"img_coin\": {\"folder\":\"UI\"},\n\"A1\": {\"folder\":\"img_cion\"}\n}")
            .With("texts/common.tsv", "key\tEnglish\ncommon.yes\tYes\n")
            .With("sounds/button_click.ogg", "")
            .With("Styles.xml", "<Styles><Style name='Grey'/><Look name='Gray'/></Styles>")
            .With("Parts/Close.xml", "<Object/>")
            .Compile($$"""
                public static class Shop
                {
                    [ContentName(ContentKind.Text)] public static string Key { get; set; } = "";
                    public static bool Named([ContentName(ContentKind.Sprite, Except = "^OB[0-9]")] string name) => name == "";
                    public static bool Below([ContentName(ContentKind.Template, Below = "{folder}/")] string name, string folder = "Parts") => name == folder;
                    public static bool Sound([ContentName(ContentKind.Sound)] string name) => name == "";
                    public static bool Greyed([ContentName(ContentKind.Look)] string name) => name == "";
                    public static bool Font([ContentName(ContentKind.Font)] string name) => name == "";
                    public static object? Test<T>(Label? label, Label other, string? text, T? any) where T : Component => {{expression}};
                }
                """);
        if (rule is null)
            Assert.That(said, Is.Empty);
        else
            Assert.That(said, Does.Match($@"^\(9,\d+\): {rule}: [^\n]+$"));
    }
}
