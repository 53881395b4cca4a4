namespace Engine.Build.Tests;

public sealed class ViewGeneratorTests
{
    private const string UIBase = "namespace CorvellGame { public class UIBase : Component { protected virtual void BindUI(UIView view) { } } public sealed class Meter : Component { } }\n";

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
        Assert.That(said, Does.Match(@"^\(8,31\): error CS0103: [^\n]*'m_No'[^\n]*$"));
    }

    [TestCase("view=\"Mask", "view=\"Msak", "(1,15): error ENG001: the view lists \"Msak\", but no object has this name; near it: Mask, Yes, Close")]
    [TestCase("Meter", "Metre", "(3,23): error ENG001: <Metre> is unknown; near it: Meter")]
    [TestCase("Parts/Close", "Parts/Clsoe", "(4,8): error ENG001: there is no template \"Parts/Clsoe\"; near it: Parts/Close")]
    [TestCase("Level", "Le-vel", "(1,9): error ENG001: \"Le-vel\" stands in the view, so its name needs letters and digits only")]
    public void A_wrong_view_does_not_compile(string right, string wrong, string error)
    {
        string said = Compile(Box.Replace(right, wrong, StringComparison.Ordinal), UIBase);
        Assert.That(said, Does.StartWith("/game/content/Prefabs/UI/UIBox.xml" + error));
    }

    [Test]
    public void Without_windows_there_are_no_views() =>
        Assert.That(Compile(Box, "public sealed class UIBox;"), Is.Empty);

    private static string Compile(string box, string code) =>
        new Compiler().With("Parts/Close.xml", "<Label/>").With("Prefabs/UI/UIBox.xml", box).Compile(code);
}
