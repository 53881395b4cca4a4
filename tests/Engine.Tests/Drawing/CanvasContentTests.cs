/*
 * Checks the draw lists that canvases keep between frames. Gathering all objects anew is the plain
 * way to get a list, so the kept lists are compared with that after random changes. Other tests
 * make sure that a small change does not walk through unrelated objects, and that a picture left
 * out while outside the window comes back when it reaches in. Listed and Seen both run a frame
 * first, since changes reach the lists there.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class CanvasContentTests : DrawingTests
{
    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void After_any_changes_the_list_is_the_one_that_gathering_everything_gives(int seed)
    {
        var random = new Random(seed);
        List<SceneObject> all = [UI];
        for (int turn = 0; turn < 400; turn++)
        {
            for (int changes = random.Next(1, 5); changes > 0; changes--)
                ChangeSomething(all, random);
            List<(Component?, Surroundings)> kept = Listed();
            // Mostly the kept lists live on, so that a slip in them adds up.
            if (turn % 5 != 0)
                continue;
            // Reporting a change on the host of each canvas has its list gathered from nothing.
            // The next call of Listed therefore gives the list to compare with.
            foreach (Canvas canvas in Stage.All<Canvas>())
                World.Current.DrawingChanged(canvas.Host);
            Assert.That(kept.SequenceEqual(Listed()), $"turn {turn}");
        }
    }

    [Test]
    public void A_change_of_place_looks_through_no_other_object()
    {
        Image moved = Square("Moved", UI);
        Image below = Square("Below", Square("Other", UI).Host);
        Stage.Frame();
        // The number is only a mark. Gathering this object again would write the true count over
        // it.
        below.Transform.Gathered.Count = 77;

        moved.Transform.ToLast();
        Stage.Frame();

        Assert.That(below.Transform.Gathered.Count, Is.EqualTo(77));
    }

    [Test]
    public void A_picture_that_rested_outside_is_seen_as_soon_as_it_reaches_into_the_window()
    {
        var parent = new SceneObject("Parent", UI);
        Image image = Square("Image", parent);
        (Action Leave, Action Come)[] ways =
        [
            (() => image.Sprite = null, () => image.Sprite = WhiteSprite.Get()),
            (() => parent.Transform.LocalPosition = new Vector2(3000, 0), () => parent.Transform.LocalPosition = Vector2.Zero),
            (() => image.Transform.LocalPosition = new Vector2(3000, 0), () => image.RectTransform.Size = new Vector2(7000, 200)),
            (() => image.KeepShape = true, () => image.KeepShape = false),
        ];
        // An image without a sprite has its empty bounds on its pivot.
        image.RectTransform.Pivot = new Vector2(10.5f, 0.5f);
        // With this pivot the rectangle of 200 units reaches from 2000 - 10.5 * 200 = -100 to 100,
        // in the middle of the window, while the pivot itself lies outside it. So the empty image
        // rests outside and the sprite brings it in.
        image.Transform.LocalPosition = new Vector2(2000, 0);
        foreach ((Action leave, Action come) in ways)
        {
            leave();
            Assert.That(Seen(), Is.EqualTo("#000000"));
            come();
            Assert.That(Seen(), Is.EqualTo("#ffffff"));
            image.RectTransform.Pivot = new Vector2(0.5f, 0.5f);
            // After the third way the image is 7000 wide around 3000 and must stay there. It
            // covers the middle only while stretched, from -500 on, so the fourth way can hide it
            // by keeping its shape.
            if (image.RectTransform.Size.X < 7000)
                image.Transform.LocalPosition = Vector2.Zero;
        }
    }

    /// <summary>
    /// Makes one random change. Below 30 objects it only adds a square, so that there is always
    /// enough to change. The first entry is the UI canvas, which may become a parent but is never
    /// changed itself, so the list cannot run empty.
    /// </summary>
    private static void ChangeSomething(List<SceneObject> all, Random random)
    {
        all.RemoveAll(one => one.IsDestroyed);
        SceneObject other = all[random.Next(all.Count)];
        if (all.Count < 30)
        {
            all.Add(Square("Square", other).Host);
            return;
        }
        SceneObject one = all[random.Next(1, all.Count)];
        // An object cannot go under itself or its own descendants, so in that case it goes to the
        // UI canvas. An inactive object is always switched on again, an active one switched off
        // half the time, so that the tree does not fall silent.
        Action[] changes =
        [
            one.Destroy,
            () => one.Active = !one.Active || random.Next(2) == 0,
            () => one.Transform.Index = random.Next(4),
            () => one.Transform.Order = random.Next(-1, 2),
            () => one.Transform.SetParent(one.GetAll<Transform>(inactive: true).Contains(other.Transform) ? all[0].Transform : other.Transform, keepPlace: false),
            () => one.GetOrAdd<CanvasGroup>().Enabled = random.Next(2) == 0,
            () => one.GetOrAdd<ClipArea>().Enabled = random.Next(2) == 0,
            () => one.GetOrAdd<Canvas>().Enabled = random.Next(2) == 0,
            () => one.GetOrAdd<Canvas>().OwnSorting = random.Next(2) == 0,
            () => one.GetAll<Canvas>(inactive: true).ForEach(canvas => canvas.Destroy()),
        ];
        changes[random.Next(changes.Length)]();
    }

    /// <summary>
    /// Gives the items of each enabled canvas in drawing order, with what surrounds them. An item
    /// without a graphic stands for a canvas, which is then given in its place.
    /// </summary>
    private List<(Component?, Surroundings)> Listed()
    {
        Stage.Frame();
        return
        [
            .. from canvas in Stage.All<Canvas>()
               where canvas.Enabled
               from item in canvas.Content.Items.ToArray()
               select (item.Graphic == null ? item.Canvas : (Component)item.Graphic, item.Around),
        ];
    }
}
