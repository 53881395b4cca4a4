/*
 * Exercises Transform on small trees of SceneObjects, where the host passed to the constructor
 * becomes the parent. The tests set a place, angle or scale through the local or the world
 * property and read it back through either, so the conversion between them is checked in both
 * directions. Later tests change the tree itself, by new parents, sibling order and lookup, and
 * check which numbers survive.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TransformTests : StageTests
{
    [TestCase(0f)]
    [TestCase(57.3f)]
    [TestCase(-400f)]
    public void A_rotation_set_in_the_world_reads_back_under_a_turned_parent(float turned)
    {
        Transform parent = new SceneObject("parent").Transform;
        Transform child = new SceneObject("child", parent.Host).Transform;
        parent.LocalRotation = turned;

        // With the parent at 57.3 the local angle has to become -28.65. The sum passes through
        // float arithmetic, hence the tolerance.
        child.Rotation = 28.65f;
        Assert.That(child.Rotation, Is.EqualTo(28.65f).Within(1e-4f));

        // A local angle is kept as given: 450 is not reduced to 90, so the comparison is exact.
        child.LocalRotation = 450;
        Assert.That(child.LocalRotation, Is.EqualTo(450));
    }

    [Test]
    public void The_same_place_in_the_world_can_be_set_again_after_the_parent_moved()
    {
        Transform parent = new SceneObject("parent").Transform;
        Transform child = new SceneObject("child", parent.Host).Transform;
        child.Position = new Vector2(5, 7);
        parent.LocalPosition = new Vector2(100, 0);
        Assert.That(child.Position, Is.EqualTo(new Vector2(105, 7)));

        // These are the same numbers as in the first assignment, but the local place must now
        // become (-95, 7). A setter that skipped values equal to the last one set would leave the
        // child at 105.
        child.Position = new Vector2(5, 7);
        Assert.That(child.Position, Is.EqualTo(new Vector2(5, 7)));
    }

    [Test]
    public void A_new_parent_keeps_the_place_on_screen_or_the_own_numbers()
    {
        Transform parent = new SceneObject("parent").Transform;
        parent.LocalPosition = new Vector2(10, 20);
        parent.LocalRotation = 30;
        parent.LocalScale = new Vector2(2, 2);
        Transform child = new SceneObject("child").Transform;
        child.LocalPosition = new Vector2(50, 60);
        child.LocalRotation = 15;
        child.LocalScale = new Vector2(3, 3);
        // A point away from the child's origin moves with its angle and scale too, so comparing it
        // later checks all three together.
        Vector2 corner = child.ToWorld(new Vector2(10, 0));

        child.SetParent(parent, keepPlace: true);
        Assert.That(Vector2.Distance(child.Position, new Vector2(50, 60)), Is.LessThan(1e-3f));
        Assert.That(Vector2.Distance(child.ToWorld(new Vector2(10, 0)), corner), Is.LessThan(1e-3f));
        // The parent's scale is divided out: 3 / 2 = 1.5.
        Assert.That(child.LocalScale, Is.EqualTo(new Vector2(1.5f, 1.5f)));
        Assert.That(child.Rotation, Is.EqualTo(15).Within(1e-4f));

        Vector2 place = child.LocalPosition;
        float angle = child.LocalRotation;
        // Without keepPlace the local numbers stay and the place in the world changes instead.
        child.SetParent(null, keepPlace: false);
        Assert.That(Vector2.Distance(child.LocalPosition, place), Is.LessThan(1e-3f));
        Assert.That((child.LocalRotation, child.LocalScale), Is.EqualTo((angle, new Vector2(1.5f, 1.5f))));
    }

    [Test]
    public void Places_that_make_no_sense_are_refused_and_change_nothing()
    {
        Transform parent = new SceneObject("parent").Transform;
        Transform child = new SceneObject("child", parent.Host).Transform;
        child.LocalPosition = new Vector2(1, 2);

        Assert.That(() => child.LocalPosition = new Vector2(float.NaN, 0), Throws.ArgumentException.With.Message.Contains("\"child\""));
        Assert.That(() => child.Position = new Vector2(0, float.PositiveInfinity), Throws.ArgumentException);
        // The child already stands below the parent, so this would close a circle.
        Assert.That(() => parent.SetParent(child, keepPlace: false), Throws.InvalidOperationException.With.Message.EqualTo("\"parent\" cannot stand inside itself."));
        // Checked after all three refusals, so a setter that stored its value before throwing
        // would show here.
        Assert.That(child.LocalPosition, Is.EqualTo(new Vector2(1, 2)));
        Assert.That(child.Parent, Is.SameAs(parent));
    }

    [Test]
    public void Siblings_change_places_and_are_found_by_path_and_name()
    {
        Transform parent = new SceneObject("parent").Transform;
        foreach (string name in new[] { "a", "b", "c" })
            _ = new SceneObject(name, parent.Host);
        _ = new SceneObject("deep", parent.Children[0].Host) { Active = false };
        _ = new SceneObject("deep", parent.Host);

        // The order goes from a, b, c, deep to b, c, deep, a, then c, b, deep, a, and at last c,
        // deep, b, a.
        parent.Children[0].ToLast();
        parent.Child("c")!.ToFirst();
        parent.Child("deep")!.Index = 1;
        Assert.That(parent.Children.Select(child => child.Name), Is.EqualTo(new[] { "c", "deep", "b", "a" }));
        Assert.That(parent.FindBelow("deep"), Is.SameAs(parent.Children[1]));
        // A slash steps down one level, and the object is found although it is inactive.
        Assert.That(parent.Child("a/deep")!.Parent!.Name, Is.EqualTo("a"));
        Assert.That(parent.Child("a/shallow"), Is.Null);
    }
}
