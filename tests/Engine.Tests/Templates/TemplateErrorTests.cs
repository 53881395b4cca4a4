/*
 * Checks that mistakes in content files are told with file, line, column and a hint at the cure.
 * The tests write small files into a TemplateFolder, which also owns the stage, and then either
 * make a template, which throws a ContentException, or call Templates.Check, which returns a list
 * of errors. Cask and Keg are components made for these tests; the templates name them as elements
 * and their properties as attributes.
 */
using Engine.Assets;
using Engine.UI;

namespace Engine.Tests;

public sealed class TemplateErrorTests
{
    private TemplateFolder _content = null!;

    [SetUp]
    public void Begin() => _content = new TemplateFolder();

    [TearDown]
    public void End() => _content.Dispose();

    /// <summary>
    /// The places are counted in Parts/Bad.xml, where the line stands fifth and is indented by two
    /// spaces. Its "&lt;" is thus in column 3 and the element's name in column 4. In the first case
    /// litres begins in column 8 and colour in column 19.
    /// </summary>
    [TestCase("<Keg litres='5' colour='red'/>", "5,19: Keg has no \"colour\"; near it: color, cover, loud")]
    [TestCase("<Kek/>", "5,4: <Kek> is unknown; near it: Keg", TestName = "{m}(element)")]
    [TestCase("<Keg style='bgi'/>", "5,8: there is no style \"bgi\"; near it: big, loud")]
    [TestCase("<Object style='loud'/>", "5,11: the style \"loud\" sets \"loud\", which Object does not have")]
    [TestCase("<Keg litres='five'/>", "5,8: \"five\" is no whole number")]
    [TestCase("<Keg litres='-1'/>", "5,8: a keg holds at least nothing", TestName = "{m}(refused by the property)")]
    [TestCase("<Keg loud='yes'/>", "5,8: \"yes\" is neither true nor false")]
    [TestCase("<Keg at='1 2 3'/>", "5,8: \"1 2 3\" has 3 numbers in place of two")]
    [TestCase("<Keg turn='NaN'/>", "5,8: \"NaN\" is no number")]
    [TestCase("<Keg anchor='topp'/>", "5,8: \"topp\" is no anchor; there are left, center, right and wide, top, middle, bottom and high, and fill for both")]
    [TestCase("<Keg anchor='fill' size='3 4'/>", "5,22: it stretches both ways, so its size comes from its parent; write a margin")]
    [TestCase("<Keg cover='Lit'><Keg name='Lid'/></Keg>", "5,8: there is nothing at \"Lit\" from \"Keg\"; near it: Lid")]
    [TestCase("<Keg cover='Lid'><Object name='Lid'/></Keg>", "5,8: \"Lid\" has no Keg; it has only a place")]
    [TestCase("<Keg>a word</Keg>", "5,4: \"a word\" stands between the elements; texts are written text=\"…\" or key=\"…\"")]
    [TestCase("<Keg view='A'/>", "5,8: a view stands on the first element of its file")]
    [TestCase("<Cask/>", "5,4: Cask requires \"bung\", which \"Cask\" does not set")]
    [TestCase("<Use template='Parts/Kge'/>", "5,8: there is no template \"Parts/Kge\"; near it: Parts/Keg, Parts/Bad")]
    [TestCase("<Use template='Parts/Bad'/>", "5,8: \"Parts/Bad\" would stand inside itself: Parts/Bad uses Parts/Bad")]
    [TestCase("<Use template='Parts/Keg'><Set of='Tap' loud='true'/></Use>", "5,34: there is nothing at \"Tap\" from \"Keg\"; near it: Top")]
    [TestCase("<Object><With><Animator controller='Hopp'/></With></Object>", "5,27: there is no controller \"Hopp\"; near it: Hop")]
    [TestCase("<Object><With><Animator controller='Hop'/></With></Object>", "5,27: \"Hop\" moves more than this template has: there is nothing at \"Legs\" from \"Object\"")]
    public void A_mistake_is_told_with_its_place_and_cure(string line, string error)
    {
        // These files give the cases something to refer to, and near names for the hints. Hop
        // moves "Legs", which the template in the last case lacks.
        _content.Write("Controllers/Hop.xml", "<Controller><State name='up'><Move of='Legs' keys='0:0,9'/></State></Controller>");
        _content.Write("Styles.xml", "<Styles><Style name='big' scale='2'/><Style name='loud' loud='true'/></Styles>");
        _content.Write("Parts/Keg.xml", "<Keg><Object name='Top'/></Keg>");
        _content.Write("Parts/Bad.xml", $"<Object>\n\n\n\n  {line}\n</Object>");

        string before = World.Current.Left;

        // Only the first ": " parts place from message, since a message may hold another, as in
        // "would stand inside itself: Parts/Bad uses Parts/Bad".
        string[] place = error.Split(": ", 2);
        Assert.That(() => Templates.Make("Parts/Bad"), Throws.TypeOf<ContentException>().With.Message.StartsWith($"Parts/Bad.xml({place[0]}): error: {place[1]}"));
        // A template that fails half way, such as when a setter refuses its value, must not leave
        // objects in the world.
        Assert.That(World.Current.Left, Is.EqualTo(before));
    }

    [Test]
    public void All_mistakes_of_all_files_are_told_at_once_and_each_once()
    {
        _content.Write("Styles.xml", "<Styles>\n<Style name='a' like='b'/>\n</Styles>");
        _content.Write("Parts/Keg.xml", "<Keg litres='x'/>");
        _content.Write("Parts/Open.xml", "<Object>\n<Object>");
        // "Two" is told in column 23 because two elements bear that name. "Tab" and "Open/Any"
        // cannot be found either, but Parts/Open, which is used here, cannot be read, and no error
        // is expected for them. The wrong "lowd" must be told although Parts/Keg has a mistake of
        // its own.
        _content.Write("Prefabs/UI/UIBar.xml", """
            <Object view="Keg Tab Two Open/Any">
              <Use template="Parts/Keg" lowd="true"/>
              <Use template="Parts/Open" name="Open"/>
              <Object><Keg name="Two"/><Keg name="Two"/></Object>
            </Object>
            """);
        // The text is cut before " error", which leaves file and place. EquivalentTo ignores the
        // order but not the number, so a mistake told twice would fail.
        Assert.That(Templates.Check().Select(error => error.ToString()[..error.ToString().IndexOf(" error", StringComparison.Ordinal)]), Is.EquivalentTo(new[]
        {
            "Styles.xml(2,17):", "Parts/Keg.xml(1,6):", "Parts/Open.xml(2,9):", "Prefabs/UI/UIBar.xml(2,29):", "Prefabs/UI/UIBar.xml(1,23):",
        }));
    }

    [Test]
    public void What_is_wrong_in_a_named_file_is_told_where_it_stands()
    {
        _content.Write("Styles.xml", "<Styles>\n<Look name='Wet' tint='blue'/>\n</Styles>");
        _content.Write("Fonts.xml", "<Fonts>\n<Font name='body' size='big'/>\n</Fonts>");
        _content.Write("Controllers/Hop.xml", "<Controller>\n<State name='up' then='dwon'/>\n</Controller>");
        // This template is right in itself and only uses the three faulty files, the font even
        // twice. The mistakes must be told in those files, once each, and not here.
        _content.Write("Parts/Keg.xml", "<Object><With><Animator controller='Hop'/></With><Image look='Wet'/><Label font='body'/><Label font='body'/></Object>");
        Assert.That(Templates.Check().Select(error => $"{error.File}:{error.Line}"), Is.EquivalentTo(new[] { "Styles.xml:2", "Fonts.xml:2", "Controllers/Hop.xml:2" }));
    }

    public sealed class Cask : Component
    {
        /// <summary>
        /// Being required, it must be set by the template; a bare &lt;Cask/&gt; is refused.
        /// </summary>
        public required Transform Bung { get; init; }
    }

    public sealed class Keg : Component
    {
        private int _litres;

        public int Litres
        {
            get => _litres;
            // The message of this exception is what the error about litres='-1' must show.
            set => _litres = value >= 0 ? value : throw new ArgumentException("a keg holds at least nothing");
        }

        public bool Loud { get; set; }

        /// <summary>
        /// A template fills this with a path such as 'Lid', and the object found there must have a
        /// Keg.
        /// </summary>
        public Keg? Cover { get; set; }
    }
}
