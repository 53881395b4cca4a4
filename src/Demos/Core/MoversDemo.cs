/*
 * Tries three ways of moving things between named images of one template: a throw under gravity, a
 * path with a tween, and a list of points along a curve. The steps depend on their order, since
 * the ball has to lie in the chest before the last one, and _arrived collects the callbacks of the
 * first two.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>A coin is thrown into a chest, a gem follows its stars, and more stars mark a curve.</summary>
public sealed class MoversDemo : Demo
{
    private const float Gravity = -1400;
    private const float Seconds = 0.9f;

    private readonly List<string> _arrived = [];

    protected override void Build()
    {
        // The second step compares the whole list, so entries from an earlier play would make it
        // fail.
        _arrived.Clear();
        Templates.Make("Prefabs/Demos/Movers");
    }

    protected override void Steps()
    {
        Step("throws", () =>
        {
            PMove ball = Stage.Find<PMove>("Ball");
            Vector2 start = ball.Transform.Position, chest = PlaceOf("Basket");
            ball.Play(chest, () => _arrived.Add("coin"), Seconds, Gravity, forceEnd: 1);
            Stage.Run(Seconds / 2);
            // Halfway in time it is halfway across, and as high as it ever gets.
            Vector2 top = ball.Transform.Position;
            Assert.That(top.X, Is.EqualTo((start.X + chest.X) / 2).Within(25));
            // A throw that lasts T rises by g * T * T / 8 at half time, here 1400 * 0.81 / 8 =
            // 141.75. This holds only while start and chest lie at about the same height, so keep
            // them level in the template.
            Assert.That(top.Y - start.Y, Is.EqualTo(-Gravity * Seconds * Seconds / 8).Within(3));
            // Together with the first half this makes 1.35 seconds, well past the 0.9 of the
            // flight, so the ball must have stopped exactly on its aim.
            Stage.Run(Seconds);
            Assert.That((ball.Transform.Position, ball.stop), Is.EqualTo((chest, true)));
        });
        Step("follows its way", () =>
        {
            TweenPathItem way = Stage.Find<TweenPathItem>("Way");
            Assert.That(TweenPathItem.Instance, Is.SameAs(way));
            way.SetMove(Stage.Find<Image>("Guest").Transform, PlaceOf("Way"), PlaceOf("Dot4"), () => _arrived.Add("gem"));
            // A tenth of a second more than the tween takes, so that its end and its callback are
            // surely past.
            Stage.Run(way.tweenTimer + 0.1f);
            Assert.That(PlaceOf("Guest"), Is.EqualTo(PlaceOf("Dot4")));
            // The order counts too: the coin of the step before, then the gem.
            Assert.That(_arrived, Is.EqualTo(["coin", "gem"]));
        });
        Step("marks a curve", () =>
        {
            // The ball still lies where the throw left it, so its position is that of the chest.
            PMove ball = Stage.Find<PMove>("Ball");
            (Vector2 chest, Vector2 end) = (ball.Transform.Position, PlaceOf("Way"));
            // The curve bends towards the corner below or above its end, at the height of the
            // chest. The ball only works out the points and stays where it is, which the last
            // check confirms.
            foreach (Vector2 point in ball.MoveToTargetByCurve(end, pathPos: new Vector2(end.X, chest.Y)))
            {
                Image star = new SceneObject("Star", Stage.Find<Image>("Window").Host).Add<Image>();
                star.Sprite = Sprites.Get("star_full");
                star.SetNativeSize();
                star.Transform.Position = point;
                star.Transform.SetScale(0.4f);
            }
            Stage.Run(0.2f);
            // The last image on the stage is the last star made, and it has to sit on the end of
            // the curve.
            Assert.That((ball.Transform.Position, Stage.All<Image>()[^1].Transform.Position), Is.EqualTo((chest, end)));
        });
    }

    private Vector2 PlaceOf(string name) => Stage.Find<Image>(name).Transform.Position;
}
