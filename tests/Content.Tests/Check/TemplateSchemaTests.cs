/*
 * Templates are validated against templates.xsd, the schema from the checkout's artifacts, from
 * two sides: the game's own templates must give no mistakes, and small templates with one slip
 * each must give at least one. Read loads the schema once before the tests, and both tests collect
 * their findings through Mistakes.
 */
using System.Xml.Linq;
using System.Xml.Schema;
using Quillmere.Content;

namespace Content.Tests.Check;

/// <summary>What editors hold against a template while somebody writes it.</summary>
public sealed class TemplateSchemaTests
{
    private static readonly Checkout Checkout = TemporaryCheckout.Original;
    private readonly XmlSchemaSet _schema = new();

    /// <summary>
    /// A null namespace makes the set take the target namespace from the schema itself.
    /// </summary>
    [OneTimeSetUp]
    public void Read() => _schema.Add(null, Path.Combine(Checkout.Artifacts, "templates.xsd"));

    [Test]
    public void Has_nothing_against_the_templates_of_the_game()
    {
        IEnumerable<string> files = new[] { "Parts", "Prefabs" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Checkout.Content, folder), "*.xml", SearchOption.AllDirectories));
        // Base URI and line information are kept only when asked for; Mistakes needs both to say
        // which file and line is wrong. A failing assertion then lists the places.
        Assert.That(files.SelectMany(file => Mistakes(XDocument.Load(file, LoadOptions.SetBaseUri | LoadOptions.SetLineInfo))), Is.Empty);
    }

    /// <summary>
    /// These snippets are well-formed XML, so parsing succeeds and only the schema can object.
    /// </summary>
    [TestCase("<Image sprit='card'/>", TestName = "a misspelt attribute")]
    [TestCase("<Image sprite='crad'/>", TestName = "a misspelt picture")]
    [TestCase("<Particles sprites='leaf laef'/>", TestName = "a misspelt picture in a list")]
    [TestCase("<Label font='bodi'/>", TestName = "a misspelt font")]
    [TestCase("<Button style='button.gren'/>", TestName = "a misspelt style")]
    [TestCase("<Object anchor='top rigth'/>", TestName = "a misspelt anchor")]
    [TestCase("<Use template='Parts/CloseBtm'/>", TestName = "a misspelt part")]
    [TestCase("<Object><With><Animator controler='Bubble'/></With></Object>", TestName = "a misspelt attribute of a further component")]
    [TestCase("<Object><Set of='A'/></Object>", TestName = "a change outside of a part")]
    public void Marks(string template) => Assert.That(Mistakes(XDocument.Parse(template)), Is.Not.Empty);

    private List<string> Mistakes(XDocument template)
    {
        List<string> mistakes = [];
        // With a handler given, validation carries on after a mistake instead of throwing, so one
        // run gathers all that it reports.
        template.Validate(_schema, (_, wrong) => mistakes.Add($"{template.BaseUri}({wrong.Exception.LineNumber}): {wrong.Message}"));
        return mistakes;
    }
}
