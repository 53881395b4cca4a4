/*
 * Runs a Particles component on a bare object through the stage's clock. The tests look at its
 * count, its extent and the corners it sends to the test backend. MakeParticles gives a fresh
 * component before a test, which then sets only what it needs.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;

namespace Engine.Tests.Motion;

public sealed class ParticlesTests : StageTests
{
    private readonly DrawList _list = new();
    private Particles _particles = null!;

    [SetUp]
    public void MakeParticles() => _particles = new SceneObject("effect").Add<Particles>();

    [Test]
    public void They_burst_flow_and_end_and_start_afresh_when_switched_on()
    {
        _particles.Burst = 5;
        _particles.Rate = 10;
        _particles.Seconds = 0.5f;
        _particles.Life = 0.75f;
        _particles.Delay = 0.1f;
        Stage.Frame();
        Assert.That((_particles.Count, _particles.IsOver), Is.EqualTo((0, false)));
        // Just past the delay of 0.1 s there are 5 from the burst and the first of the flow. Half
        // a second later the flow has brought 6, and none has reached its life of 0.75 s, so 11
        // are left.
        Stage.Run(0.12f);
        Assert.That(_particles.Count, Is.EqualTo(6));
        Stage.Run(0.5f);
        Assert.That(_particles.Count, Is.EqualTo(11));

        _particles.Active = false;
        _particles.Active = true;
        Stage.Frame();
        Assert.That((_particles.Count, _particles.IsOver), Is.EqualTo((0, false)));

        // Delay 0.1, flow 0.5 and the last particle's life 0.75 make 1.35 s, so 1.4 s is just
        // enough.
        Stage.Run(1.4f);
        Assert.That((_particles.Count, _particles.IsOver), Is.EqualTo((0, true)));
    }

    [Test]
    public void Some_stay_behind_when_their_object_moves_on()
    {
        _particles.StayBehind = true;
        _particles.Burst = 1;
        Stage.Frame();
        _particles.Transform.Position = new Vector2(100, 20);
        Stage.Frame();
        // Extent is measured from the object, so a particle left at the old place appears at minus
        // the distance moved.
        Assert.That(_particles.Extent.Center, Is.EqualTo(new Vector2(-100, -20)));
    }

    [Test]
    public void Each_shows_the_trimmed_picture_in_its_place_and_light_is_added()
    {
        // The right half of a picture of 100 x 50 pixels; the left one is empty.
        _particles.Sprite = new Sprite("sparkle", new Vector2(100, 50), new Rect(50, 0, 50, 50), new Rect(0, 0, 1, 1), new TestPage());
        _particles.Burst = 1;
        _particles.Size = 200;
        _particles.Glow = true;
        _particles.Color = new Color(1, 0, 0);
        Stage.Frame();

        _list.Begin(1920, 1080);
        _particles.Draw(_list, Matrix3x2.CreateTranslation(10, 100), alpha: 0.5f);
        _list.Send(Stage.Backend);

        Corner[] corners = Stage.Backend.Corners.ToArray();
        // Size 200 doubles the whole picture to 200 x 100 around (10, 100), from x -90 to 110. The
        // trimmed right half therefore covers 10 to 110.
        Assert.That(corners.Select(corner => (corner.X, corner.Y)), Is.EqualTo(new[] { (10f, 50f), (110f, 50f), (110f, 150f), (10f, 150f) }));
        Assert.That(corners[0].Color, Is.EqualTo(0x000080));
    }

    [Test]
    public void Flying_particles_make_no_garbage()
    {
        _particles.Rate = 60;
        _particles.Life = new Spread(0.2f, 0.4f);
        // The first second fills the flow to its steady number, so growing lists do not count as
        // garbage.
        Stage.Run(1);

        Assert.That(Garbage.Of(() => Stage.Run(1)), Is.LessThan(1000));
    }

    private sealed class TestPage : Page
    {
        public override int Texture => 1;
    }
}
