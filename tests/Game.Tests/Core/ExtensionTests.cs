/*
 * Covers the helpers for labels, object search, transforms, animators, arrays, lists and streams.
 * Each test has its own Stage, which moves time on for the rolling counter and the animator. Tree
 * builds small hierarchies for the searches, and PathOf turns a found object back into a path that
 * can be compared.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;
using Engine.UI;

namespace Game.Tests.Core;

public sealed class ExtensionTests
{
    private Stage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [TestCase(true, "000001234")]
    [TestCase(false, "1234")]
    public void ACounterRollsToItsValue(bool pad, string end)
    {
        Label label = new SceneObject("Count").Add<Label>();
        label.RollText(0, 1234, 1, pad);
        // Half of the one second has passed, so the number must lie strictly between both ends.
        // Parsing it makes the check independent of leading zeros.
        _stage.Run(0.5f);
        Assert.That(int.Parse(label.Text), Is.InRange(1, 1233));
        _stage.Run(1);
        Assert.That(label.Text, Is.EqualTo(end));
    }

    /// <summary>
    /// The tree holds three objects named b. The one right below the root wins, although two others
    /// sit in branches that come earlier. In "d/b" the d may lie deeper, but b must be below it, so
    /// "b/d" finds nothing.
    /// </summary>
    [TestCase("b", "a/b", TestName = "the nearest counts")]
    [TestCase("c", "a/off/c")]
    [TestCase("d/b", "a/e/d/b", TestName = "each name of a path may lie anywhere")]
    [TestCase(".", "a")]
    [TestCase("b/d", null)]
    [TestCase("", null)]
    public void ObjectsAreFoundByTheirNames(string id, string? path)
    {
        SceneObject a = Tree("a", Tree("off", Tree("c"), Tree("b")), Tree("e", Tree("d", Tree("b"))), Tree("b"));
        a.Transform.Child("off")!.Active = false;

        Assert.That(PathOf(FindEx.FindChild(a, id, raise_error: false)), Is.EqualTo(path));
        // Only c changes here, since its parent is switched off; the b that is found lies outside
        // that branch.
        Assert.That(PathOf(FindEx.FindChild(a, id, check_visible: true, raise_error: false)), Is.EqualTo(id == "c" ? null : path));
    }

    [Test]
    public void ComponentsAreFoundByTheNamesOfTheirObjects()
    {
        SceneObject a = Tree("a", Tree("Row1", Tree("Title")), Tree("Row2", Tree("Title")));
        // Only the second Title gets a Label, so a search by part of a name has to pass over the
        // first one.
        Label title = a.Transform.Child("Row2/Title")!.Host.Add<Label>();

        Assert.That(FindEx.FindChild<Label>(a, "Row2/Title"), Is.SameAs(title));
        Assert.That(FindEx.FindInChild<Label>(a, "Tit"), Is.SameAs(title));
        Assert.That(FindEx.FindInChild<Label>(a, "Row"), Is.Null);
        List<string> lines = [];
        // Listening starts after the searches above, so the three lines belong to the three calls
        // below: a missing component, a missing object and a path whose last name is missing.
        Log.Written.Listen(line => lines.Add(line.Text));
        Assert.That(FindEx.FindChild<Label>(a, "Row1/Title"), Is.Null);
        Assert.That(FindEx.FindChild<Label>(a, "Row3"), Is.Null);
        Assert.That(FindEx.FindChild<Label>(a, "Row1/Text"), Is.Null);
        Assert.That(lines, Is.EqualTo(["FindChild<T> faild. Title Not Have Component:Label", "FindChild failed, id:Row3,parent=a", "FindChild failed, id:Row1/Text ,parent=a"]));
    }

    [Test]
    public void ACopyHangsUprightBelowItsParent()
    {
        SceneObject parent = Tree("parent", Tree("old"));
        parent.Transform.LocalPosition = new Vector2(100, 0);
        // No frame runs before the children are compared, so the old child has to leave the list
        // at once.
        parent.Transform.DestroyChildren();
        SceneObject copy = parent.Transform.AddChild(Templates.Make("Prefabs/Demos/Countdown"));

        Assert.That(parent.Transform.Children, Is.EqualTo([copy.Transform]));
        Assert.That(copy.Transform.CulPositionRelativeTarget(parent.Transform), Is.EqualTo(Vector2.Zero));
        copy.Transform.LocalPosition = new Vector2(5, 5);
        copy.Transform.LocalRotation = 90;
        // The parent stays the same, yet place and rotation go back to zero. Tree passes
        // keepPlace: false to the same method.
        copy.Transform.SetParent(parent.Transform);
        Assert.That((copy.Transform.LocalPosition, copy.Transform.Rotation), Is.EqualTo((Vector2.Zero, 0)));
        copy.Transform.SetAlpha(0.5f);
        Assert.That(copy.Get<CanvasGroup>()!.Alpha, Is.EqualTo(0.5f));
    }

    [Test]
    public void AClipStandsAtItsFirstPicture()
    {
        Animator animator = Tree("Probe", Tree("Window")).Add<Animator>();
        animator.Controller = "Windows2";
        // A second passes afterwards and the progress is still 0, so the clip has to stand still
        // and not merely start there.
        Utils.ShowFirstFrame(animator, "Close");
        _stage.Run(1);
        Assert.That((animator.State, animator.Progress), Is.EqualTo(("Close", 0)));
    }

    [Test]
    public void AnArrayGrowsAndShrinks()
    {
        int[]? array = null;
        // A null array is created on the first call, and leaving out the value appends 0.
        Assert.That(ArrayHelper.AddArrayElement(ref array, 5), Is.EqualTo(5));
        ArrayHelper.AddArrayElement(ref array);
        ArrayHelper.AddArrayElement(ref array, 7);
        // With three elements, 3 and -1 are both outside the array and change nothing; index 1
        // then removes the 0.
        ArrayHelper.DeleteArrayElement(ref array, 3);
        ArrayHelper.DeleteArrayElement(ref array, -1);
        Assert.That(array, Is.EqualTo([5, 0, 7]));
        ArrayHelper.DeleteArrayElement(ref array, 1);
        Assert.That(array, Is.EqualTo([5, 7]));
    }

    [Test]
    public void ShufflingKeepsEverything()
    {
        List<int> all = [.. Enumerable.Range(0, 100)];
        all.Shuffle();
        // With 100 elements a fair shuffle has practically no chance of leaving them in order, and
        // 100 draws from two items practically none of missing one.
        Assert.That(all, Is.Not.Ordered);
        Assert.That(all, Is.EquivalentTo(Enumerable.Range(0, 100)));
        Assert.That(Enumerable.Range(0, 100).Select(_ => new[] { 1, 2 }.RandomItem()).Distinct().Count(), Is.EqualTo(2));
    }

    [Test]
    public void AClearedStreamKeepsNothing()
    {
        using var stream = new MemoryStream();
        stream.Write("secret"u8);
        stream.Clear();
        Assert.That((stream.Length, stream.Position), Is.EqualTo((0, 0)));
        // GetBuffer returns the whole inner array, even beyond Length, so this proves that the
        // bytes were overwritten and not just cut off.
        Assert.That(stream.GetBuffer(), Is.All.Zero);
    }

    private static SceneObject Tree(string name, params SceneObject[] children)
    {
        var made = new SceneObject(name);
        foreach (SceneObject child in children)
            child.Transform.SetParent(made.Transform, keepPlace: false);
        return made;
    }

    private static string? PathOf(SceneObject? found)
    {
        if (found == null)
            return null;
        Transform? parent = found.Transform.Parent;
        // Stops at the name "a" or at an object without a parent, whichever comes first.
        return parent == null || found.Name == "a" ? found.Name : $"{PathOf(parent.Host)}/{found.Name}";
    }
}
