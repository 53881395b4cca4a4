/*
 * Feeds window templates and code to the generator and checks the fields and button names that the
 * code then gets, or the errors. Compile stores the given box as Prefabs/UI/UIBox.xml, which
 * yields the base class UIBox, and a single label as Parts/Close. UIBase declares the few
 * framework types that the generated code builds on. The cases with wrong templates spoil Box or
 * Shelf by a text replacement.
 */
namespace Engine.Build.Tests;

public sealed class ViewGeneratorTests
{
    private const string UIBase = "namespace CorvellGame { public interface IWindowView { static abstract string Template { get; } } "
        + "public class UIBase : Component { protected virtual void BindUI(UIView view) { } protected virtual void OnClick(string name) { } } "
        + "public class UIPart : UIBase, IViewPart { public void Bind(System.Collections.Generic.IReadOnlyList<Component> widgets, System.Collections.Generic.IReadOnlyList<string> names) { } protected virtual void BindUI(System.Collections.Generic.IReadOnlyList<Component> widgets) { } } "
        + "public sealed partial class Jar : UIPart { } public sealed class Meter : Component { } }\n";

    /// <summary>
    /// The repeat makes Jar1 and Jar2 out of Jar{0}. Buy is then a single widget, Jar{0} and Lids
    /// give arrays, and m_Top becomes a field of Jar itself, from the view on that element.
    /// </summary>
    private const string Shelf = """
        <Object view="CloseBtn Buy=Jar1 Jar{0} Lids=Jar{0}/Lid Cold">
          <Button name="CloseBtn"/>
          <Toggle name="Cold"/>
          <Jar name="Jar{0}" repeat="2" view="Top=Lid"><With><Button/></With><Image name="Lid"/></Jar>
        </Object>
        """;

    /// <summary>
    /// Yes is a bare Object and is reached as a RectTransform. Level lies a step deeper but is
    /// listed by its name alone, and the Use without a name is found as Close, after its template.
    /// </summary>
    private const string Box = """
        <Object view="Mask Yes Level Close">
          <Image name="Mask"/>
          <Object name="Yes"><Meter name="Level"/></Object>
          <Use template="Parts/Close"/>
        </Object>
        """;

    [Test]
    public void Code_reaches_the_widgets_by_their_names_and_kinds()
    {
        string said = Compile(Box, UIBase + """
            namespace CorvellGame
            {
                public sealed class UIBoxLogic : UIBox
                {
                    public (Image, RectTransform, Meter, Label) All() => (m_Mask, m_Yes, m_Level, m_Close);
                    public object No() => m_No;
                }
            }
            """);
        // The one error allowed is m_No, on the sixth line of the sample after the line of UIBase,
        // so the tuple in All has compiled with its types.
        Assert.That(said, Does.Match(@"^\(7,31\): error CS0103: [^\n]*'m_No'[^\n]*$"));
    }

    /// <summary>
    /// The positions point at the faulty spot: in the first line of Box the view attribute begins
    /// at column 9 and its text at column 15.
    /// </summary>
    [TestCase("view=\"Mask", "view=\"Msak", "(1,15): error ENG001: the view lists \"Msak\", but no object has this name; near it: Mask, Yes, Close")]
    [TestCase("Meter", "Metre", "(3,23): error ENG001: <Metre> is unknown; near it: Meter")]
    [TestCase("Parts/Close", "Parts/Clsoe", "(4,8): error ENG001: there is no template \"Parts/Clsoe\"; near it: Parts/Close")]
    [TestCase("Level", "Le-vel", "(1,9): error ENG001: \"Le-vel\" stands in the view, so its name needs letters and digits only")]
    public void A_wrong_view_does_not_compile(string right, string wrong, string error)
    {
        string said = Compile(Box.Replace(right, wrong, StringComparison.Ordinal), UIBase);
        Assert.That(said, Does.StartWith("/game/content/Prefabs/UI/UIBox.xml" + error));
    }

    /// <summary>
    /// The Use is still named Close, so the missing template must not be reported again as an
    /// object that the view can't find.
    /// </summary>
    [Test]
    public void A_missing_template_is_one_mistake() =>
        Assert.That(Compile(Box.Replace("<Use", "<Use name=\"Close\"", StringComparison.Ordinal).Replace("Parts/Close", "Parts/Clsoe", StringComparison.Ordinal), UIBase).Split('\n'), Has.Length.EqualTo(1));

    [Test]
    public void Aliases_arrays_and_parts_have_fields_of_their_kind() =>
        Assert.That(Compile(Shelf, UIBase + """
            public sealed class UIBoxLogic : CorvellGame.UIBox
            {
                public (CorvellGame.Jar, CorvellGame.Jar[], Image[], Image, string) All() => (m_Buy, m_Jar, m_Lids, m_Buy.m_Top, Buttons.Jar2);
            }
            """), Is.Empty);

    [TestCase("Jar{0}/Lid", "Jar{0}/Lit", "there is nothing at \"Lit\" from \"Jar1\"; near it: Lid")]
    [TestCase("Buy=", "Cold=", "two widgets named \"Cold\"")]
    [TestCase("<Toggle name=\"Cold\"", "<Toggle name=\"Cold\" view=\"\"", "a view stands on the first element of its file, or on")]
    [TestCase("</Object>", "<Image name=\"Jar3\"/></Object>", "\"Jar3\" is <Image>, but the first of \"Jar\" is <Jar>")]
    [TestCase("</Object>", "<Jar view=\"\"/></Object>", "Jar has one view in")]
    public void A_wrong_entry_does_not_compile(string right, string wrong, string error) =>
        Assert.That(Compile(Shelf.Replace(right, wrong, StringComparison.Ordinal), UIBase), Does.Contain("error ENG001").And.Contain(error));

    /// <summary>
    /// Buy is an alias of Jar1, a jar with a Button, and both names are accepted. Cold is a Toggle
    /// and is refused even as a constant of Buttons; CloseBtn is refused too, though it is a
    /// Button.
    /// </summary>
    [TestCase("_ = name == \"Buy\" || name is Buttons.Jar1;", null)]
    [TestCase("_ = name == \"Byu\";", "Byu")]
    [TestCase("_ = \"Byu\" != name;", "Byu")]
    [TestCase("_ = name is \"Buy\" or \"Byu\";", "Byu")]
    [TestCase("_ = name switch { \"Byu\" => 1, _ => 0 };", "Byu")]
    [TestCase("switch (name) { case \"Byu\": break; }", "Byu")]
    [TestCase("_ = name == Buttons.Cold;", "Cold")]
    [TestCase("_ = name == \"CloseBtn\";", "CloseBtn")]
    public void A_click_is_compared_only_with_buttons_that_reach_it(string body, string? wrong)
    {
        string said = Compile(Shelf, UIBase + $"public sealed class UIBoxLogic : CorvellGame.UIBox {{ protected override void OnClick(string name) {{ {body} }} }}");
        Assert.That(said, wrong is null ? Is.Empty : Does.Contain($"error ENG004: OnClick of UIBoxLogic never gets \"{wrong}\"; near it: Buy"));
    }

    /// <summary>
    /// Without UIBase in the code a generated view would lack its base class and fail to compile,
    /// so the generator has to write nothing.
    /// </summary>
    [Test]
    public void Without_windows_there_are_no_views() =>
        Assert.That(Compile(Box, "public sealed class UIBox;"), Is.Empty);

    private static string Compile(string box, string code) =>
        new Compiler().With("Parts/Close.xml", "<Label/>").With("Prefabs/UI/UIBox.xml", box).Compile(code);
}
