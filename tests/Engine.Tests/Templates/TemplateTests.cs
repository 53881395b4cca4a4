/*
 * Checks what Templates.Make builds from content files: places, values, links between objects,
 * parts used within parts, copies and views. A test writes its files into a TemplateFolder, which
 * brings its own stage, makes a template by its path without ending, and looks at the objects.
 * Shelf and Jar are components made for these tests, and they record what was already there when
 * their OnAdded ran. Outline writes a tree of objects as one line.
 */
using System.Numerics;
using Engine.UI;

namespace Engine.Tests;

public sealed class TemplateTests
{
    private TemplateFolder _content = null!;

    [SetUp]
    public void Begin() => _content = new TemplateFolder();

    [TearDown]
    public void End() => _content.Dispose();

    /// <summary>
    /// The expected numbers are left edge, lower edge, width and height, with y upwards. Margins of
    /// 10 20 30 40 leave 1000 - 10 - 30 = 960 across and 500 - 20 - 40 = 440 upwards, starting at
    /// (10, 40). At the top right the pivot goes to the same corner, so the right edge is at 980
    /// and the left one at 880.
    /// </summary>
    [TestCase("", 500, 250, 0, 0, TestName = "without a word it is in the middle, without size")]
    [TestCase("size='100 50'", 450, 225, 100, 50, TestName = "in the middle")]
    [TestCase("anchor='top right' at='-20 -30' size='100 50'", 880, 420, 100, 50, TestName = "in a corner the pivot goes along")]
    [TestCase("anchor='top' pivot='0.5 0' size='100 50'", 450, 500, 100, 50, TestName = "a given pivot stays")]
    [TestCase("anchor='left' pivot='right bottom' size='100 50'", -100, 250, 100, 50, TestName = "a pivot in words")]
    [TestCase("anchor='fill' margin='10 20 30 40'", 10, 40, 960, 440, TestName = "margins are left, top, right, bottom")]
    [TestCase("anchor='fill'", 0, 0, 1000, 500, TestName = "fill")]
    [TestCase("anchor='wide bottom' margin='10 0' size='0 80' at='0 5'", 10, 5, 980, 80, TestName = "wide: margins across, size upwards")]
    [TestCase("anchor='high right' margin='0 20 0 40' size='60' pivot='0 1'", 1000, 40, 60, 440, TestName = "high, with a pivot of its own")]
    [TestCase("style='corner' at='1 2'", 1, 2, 30, 40, TestName = "own attributes win over the style, the style's over those it is like")]
    public void Places(string attributes, float x, float y, float width, float height)
    {
        // The last case draws on three sources: the size comes from "small", the anchor from
        // "corner", which overrides "top", and the place from the element itself, in front of the
        // 9 9.
        _content.Write("Styles.xml", "<Styles><Style name='small' size='30 40' anchor='top' at='9 9'/><Style name='corner' like='small' anchor='left bottom'/></Styles>");
        // The pivot 0 0 puts the parent's lower left corner at the origin, which keeps the
        // expected numbers easy to check.
        _content.Write("Parts/A.xml", $"<Object size='1000 500' pivot='0 0'><Object {attributes}/></Object>");

        SceneObject parent = Templates.Make("Parts/A");

        Assert.That(((RectTransform)parent.Transform.Children[0]).BoundsIn(parent.Transform), Is.EqualTo(new Rect(x, y, width, height)));
    }

    [Test]
    public void Values_and_links_are_there_before_the_first_hook()
    {
        // The repeated jars are named J1 to J3, counting from 1. Paths start at the object that
        // carries the Shelf, "." is that object itself, and the links lead to jars that stand
        // further down in the file.
        _content.Write("Prefabs/UI/UIShelf.xml", """
            <Object>
              <With><Shelf label="Plum" pause="0.5" kind="closedOne" places="1 2.5" front="Jars/J2" jars="Jars/J1 Jars/J3" box="Jars" me="."/></With>
              <Object name="Jars"><Jar name="J{0}" repeat="3" sweet="true"/></Object>
            </Object>
            """);

        Shelf shelf = Templates.Make("Prefabs/UI/UIShelf").Get<Shelf>()!;

        Assert.That(shelf.Seen, Is.EqualTo("Plum 0.5 ClosedOne 1+2.5 J2 J1+J3 Jars UIShelf"));
        // The jars were already linked when the shelf's hook ran, but their own hooks had not run
        // yet. A component may therefore read its links in OnAdded, but may not count on what
        // their OnAdded sets up.
        Assert.That(shelf.JarsWereAdded, Is.False, "parents have their turn first");
        Assert.That(shelf.Front!.Sweet && shelf.Front.WasAdded);
    }

    [Test]
    public void A_part_is_changed_and_filled_where_it_is_used()
    {
        _content.Write("Parts/Row.xml", "<Object><Jar name='Left'/><Object name='Box'><Jar name='Right' sweet='true' size='10 10'/></Object></Object>");
        // The Set reaches the Left jar in both repeats of the row, so both are sweet.
        _content.Write("Parts/Table.xml", "<Object><Use template='Parts/Row' name='R{0}' repeat='2'><Set of='Left' sweet='true'/></Use></Object>");
        // From here the paths lead through two levels of parts. R2/Box/Right gets new values,
        // R2/Box one more child, and R1 is switched off; an element that is no Set is added at the
        // end of the part.
        _content.Write("Parts/Hall.xml", """
            <Use template="Parts/Table" at="5 6">
              <Set of="R2/Box/Right" sweet="false" size="20 30"/>
              <Set of="R2/Box"><Jar name="More"/></Set>
              <Set of="R1" active="false"/>
              <Object name="End"/>
            </Use>
            """);

        SceneObject hall = Templates.Make("Parts/Hall");

        Assert.That(Outline(hall.Transform), Is.EqualTo("Hall(R1(Left Box(Right)) R2(Left Box(Right More)) End)"));
        // GetAll leaves out what is switched off, so only R2 counts: Left is sweet from Table,
        // Right was changed by Hall and More has the default.
        Assert.That(hall.GetAll<Jar>().Select(jar => jar.Sweet), Is.EqualTo(new[] { true, false, false }), "the jars of the row that is shown");
        Assert.That(hall.Transform.LocalPosition, Is.EqualTo(new Vector2(5, 6)));
        Assert.That(((RectTransform)hall.Transform.Child("R2/Box/Right")!).Size, Is.EqualTo(new Vector2(20, 30)));
        // The change to R2 must not reach R1, although both come from the same file.
        Assert.That(((RectTransform)hall.Transform.Child("R1/Box/Right")!).Size, Is.EqualTo(new Vector2(10, 10)));
    }

    [Test]
    public void A_copy_is_made_anew_and_finds_its_neighbours()
    {
        _content.Write("Parts/List.xml", "<Object><With><Shelf/></With><Jar name='Sample' active='false' shelf='..' lid='Lid'><Jar name='Lid'/></Jar></Object>");
        SceneObject list = Templates.Make("Parts/List");
        SceneObject sample = list.Transform.Child("Sample")!.Host;
        // These changes are made after the template was built. The copies must not have them,
        // since they are made from the template and not from the sample's present state;
        // active='false' stands in the template and so stays.
        sample.Get<Jar>()!.Sweet = true;
        sample.Transform.LocalPosition = new Vector2(7, 7);

        Jar copy = sample.Copy(list).Get<Jar>()!;
        Jar alone = sample.Copy().Get<Jar>()!;

        Assert.That((copy.Active, copy.Sweet, copy.Transform.LocalPosition), Is.EqualTo((false, false, Vector2.Zero)));
        // The links are looked up anew from the copy: ".." finds the list it was put into, and Lid
        // its own child, not the sample's.
        Assert.That(copy.Shelf == list.Get<Shelf>() && copy.Lid!.Transform.Parent == copy.Transform);
        // Without a parent ".." leads nowhere, and the link stays null instead of failing.
        Assert.That(alone.Shelf == null && alone.Lid!.Transform.Parent == alone.Transform);
    }

    [Test]
    public void The_view_lists_the_main_component_of_each_widget()
    {
        _content.Write("Parts/Close.xml", "<Jar><Object name='Icon'/></Jar>");
        // "Close" is found by its name alone, inside Window, and is named after its file.
        // "Left/Icon" needs a path because Close has an Icon too.
        _content.Write("Prefabs/UI/UIBox.xml", "<Object view='Window Close Left/Icon'><Object name='Window'><Use template='Parts/Close'/></Object><Object name='Left'><Jar name='Icon'/></Object></Object>");

        UIView view = Templates.Make("Prefabs/UI/UIBox").Get<UIView>()!;

        // Window has nothing but its place, so its main component is the RectTransform.
        Assert.That(view.Get<RectTransform>(0).Name, Is.EqualTo("Window"));
        Assert.That(view.Get<Jar>(1).Name, Is.EqualTo("Close"));
        Assert.That(view.Get<Jar>(2).Transform.Parent!.Name, Is.EqualTo("Left"));
        Assert.That(() => view.Get<Jar>(0), Throws.InvalidOperationException.With.Message.EqualTo("Number 0 in the view of \"UIBox\" is RectTransform \"Window\", and not a Jar."));
        // The view has three entries, 0 to 2, so 3 is just past the end.
        Assert.That(() => view.Get<Jar>(3), Throws.TypeOf<ArgumentOutOfRangeException>());
    }

    [Test]
    public void A_scene_has_what_its_template_says()
    {
        _content.Write("Scenes/EventLand.xml", "<Object name='Island'><Jar/></Object>");
        Scenes.Load("EventLand");
        _content.Stage.Frame();
        // The scene's object is the last child of the root, and a Jar without a name attribute is
        // called after its element.
        Assert.That(Outline(World.Current.Root.Transform.Children[^1]), Is.EqualTo("Island(Jar)"));
    }

    [Test]
    public void A_changed_file_is_read_again_when_asked_for()
    {
        _content.Write("Parts/Lid.xml", "<Jar/>");
        _content.Write("Parts/Pot.xml", "<Use template='Parts/Lid'/>");
        Templates.Make("Parts/Pot");
        // Nothing has been written since the files were read, so there is nothing to forget.
        Assert.That(Templates.ForgetChanged(), Is.False);

        _content.Write("Parts/Lid.xml", "<Jar sweet='true'/>");
        // The file has changed, but until ForgetChanged is called Make goes on using what it has
        // read.
        Assert.That(Templates.Make("Parts/Pot").Get<Jar>()!.Sweet, Is.False);
        Assert.That(Templates.ForgetChanged());
        // Pot itself was not written again. It must change too, because it uses Lid.
        Assert.That(Templates.Make("Parts/Pot").Get<Jar>()!.Sweet);
    }

    /// <summary>
    /// Calls itself for the children, which stand in brackets behind their parent's name, as in
    /// "Island(Jar)". An object without children is only its name.
    /// </summary>
    private static string Outline(Transform at) =>
        at.Name + (at.Children.Count == 0 ? "" : $"({string.Join(' ', at.Children.Select(Outline))})");

    public enum ShelfKind
    {
        Open,
        /// <summary>
        /// Templates write this as "closedOne", with a small first letter.
        /// </summary>
        ClosedOne,
    }

    public sealed class Shelf : Component
    {
        public string Label { get; set; } = "";

        public float Pause { get; set; }

        public ShelfKind Kind { get; set; }

        public IReadOnlyList<float> Places { get; set; } = [];

        public Jar? Front { get; set; }

        /// <summary>
        /// Without a setter, this list has to be filled in place and cannot be replaced.
        /// </summary>
        public List<Jar> Jars { get; } = [];

        public Transform? Box { get; set; }

        public SceneObject? Me { get; set; }

        public string Seen { get; private set; } = "";

        public bool JarsWereAdded { get; private set; }

        /// <summary>
        /// Writes down the values at the moment of the hook, so that the test sees what was set by
        /// then and not what came later.
        /// </summary>
        protected override void OnAdded()
        {
            string jars = string.Join('+', Jars.Select(jar => jar.Name));
            Seen = FormattableString.Invariant($"{Label} {Pause} {Kind} {string.Join('+', Places)} {NameOf(Front)} {jars} {NameOf(Box)} {NameOf(Me)}");
            JarsWereAdded = Jars.Exists(jar => jar.WasAdded);
        }

        private static string NameOf(EngineObject? thing) => thing == null ? "nothing" : thing.Name;
    }

    public sealed class Jar : Component
    {
        public bool Sweet { get; set; }

        public Shelf? Shelf { get; set; }

        public Jar? Lid { get; set; }

        public bool WasAdded { get; private set; }

        /// <summary>
        /// Stays false until the jar's own hook has run, which lets the shelf tell a jar that is
        /// merely linked from one already added.
        /// </summary>
        protected override void OnAdded() => WasAdded = true;
    }
}
