/*
 * Registers the makers of the builder figures in the shared table `_makers`. Foreman and RedNib
 * choose colours, face and tool, and Builder turns these into a Friend with a body and a head but
 * no arms. OnHisLegs then adds the arms, since their pose depends on the place of the right hand
 * and on whether there is a tool, and stands him up. A maker changes the tool by means of with,
 * before that last step.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Person;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The island's builders.</summary>
static partial class Sculptures
{
    static void Nibs()
    {
        _makers["nib"] = _ => OnHisLegs(Foreman(), At(-.235f, .380f, .10f));
        _makers["nibatwork"] = _ => OnHisLegs(Foreman() with { Tool = null }, At(-.290f, .290f, .10f));
        // The axe takes the place of the cup of tea that RedNib gives him.
        _makers["rednib"] = _ => OnHisLegs(RedNib() with { Tool = Axe() }, At(-.235f, .380f, .10f));
    }

    /// <summary>
    /// Teeth of .4, against the usual .065, put their lower edge at -.80, below the bottom of the
    /// mouth at -.53, so they span its whole height. The negative slip moves the mouth to his
    /// right.
    /// </summary>
    static Friend Foreman() => Builder(TanSkin, Night, new(Mien.Open(.30f, .17f, .62f, .4f, -.08f), new(.05f), new(-.04f, -.02f)), 0xffc42e, 0xff9238, 0xfff0dc, Hammer());

    static Friend RedNib() => Builder(PaleSkin, 0xd98a4c, new(Mien.Closed((-.30f, -.33f), (-.13f, -.47f), (.13f, -.47f), (.30f, -.33f)), new(-.02f, .03f), new(-.02f, .03f)), 0xf03a50, 0xea3450, 0xea3450, CupOfTea());

    /// <summary>
    /// The handle starts at the origin, where OnHisLegs attaches a tool. It leans by .06 in .30,
    /// about .20 radians, and the head is turned by as much to sit square on it. In Axe, .06 in .36
    /// gives .16.
    /// </summary>
    static Sculpture Hammer() =>
        new Sculpture()
            .Add(Rod(V.Zero, At(.06f, .30f, 0), .021f), Wood, .3f)
            .Add(Box(V.Zero, At(.095f, .050f, .050f), .022f).Turn(V.Zero, 0, 0, -.20f).Move(At(.064f, .32f, 0)), Pewter, .6f);

    static Sculpture Axe() =>
        new Sculpture()
            .Add(Rod(V.Zero, At(.06f, .36f, 0), .021f), Wood, .3f)
            .Add(
                Plate(Polygon((-.045f, -.035f), (.03f, -.035f), (.13f, -.10f), (.15f, 0), (.13f, .10f), (.03f, .045f), (-.045f, .045f)), V.Zero, .026f, .2f, .018f)
                    .Turn(V.Zero, 0, 0, -.16f)
                    .Move(At(.052f, .31f, 0)),
                Pewter,
                .6f
            );

    static Sculpture CupOfTea() =>
        new Sculpture()
            .Add(Cone(At(0, .135f, 0), .050f, .075f, .105f, .014f) - Cylinder(At(0, .225f, 0), .062f, .05f, .01f), White, .6f)
            .Add(Cylinder(At(0, .200f, 0), .060f, .027f, .004f), 0xb8623a, .8f)
            .Add(Ring(V.Zero, .034f, .011f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(.088f, .190f, 0)), White, .6f);

    static Friend Builder(uint skin, uint hair, Mien mien, uint helmet, uint vest, uint sleeve, Sculpture tool)
    {
        const uint yellow = 0xffd84a,
            jeans = 0x5572cc,
            boots = 0x5c4050;
        // The yellow boxes only mark where the vest changes colour; they add no shape to the
        // torso.
        var body = Torso(
                Marked(
                    vest,
                    (Both(Box(At(.072f, .3f, 0), At(.017f, .3f, .2f))), yellow),
                    (Box(At(0, .215f, 0), At(.2f, .017f, .2f)), yellow)
                ),
                .11f
            )
            .Add(Both(Rod(At(.066f, .18f, 0), At(.074f, .06f, 0), .058f)), jeans, .2f)
            .Add(Both(Egg(At(.080f, .038f, .025f), At(.064f, .052f, .088f))).Grounded(), boots, .3f);
        // Measured on a head of radius one: the dome is 1.06 wide to clear it, and only its part
        // above .42 is kept. Size later shrinks hat and head together.
        var hat = new Sculpture()
            .Add(Egg(At(0, .42f, 0), At(1.06f, .90f, 1.06f)) & Above(.42f), helmet, .5f)
            .Add(Cylinder(At(0, .38f, .06f), 1.20f, .15f, .075f), helmet, .5f)
            .Add(Curve([At(0, .70f, .92f), At(0, 1.22f, .50f), At(0, 1.34f, 0), At(0, 1.18f, -.56f)], .17f, .17f), helmet, .5f);
        var head = HeadOf(skin, hair, mien).Add(Crop(), hair, .4f).Add(hat, At(0, .12f, -.10f), 1, 0, .08f);
        return new(body, head, sleeve, skin, tool) { Size = .235f, Look = .26f };
    }

    /// <param name="right">His right hand, which is on the player's left.</param>
    static Sculpture OnHisLegs(Friend nib, V right)
    {
        // The arm bends just past halfway from (-.13, .345, 0) to the hand, and .05 lower, so the
        // elbow follows wherever the hand is put.
        var arms = new Sculpture().Arm(nib.Sleeve, nib.Skin, V.Lerp(At(-.13f, .345f, 0), right, .55f) + At(-.01f, -.05f, 0), right);
        // With a tool, the left hand is raised and the tool's foot set .095 below it; without one,
        // the arm hangs down and nothing is added.
        if (nib.Tool != null)
            arms.Arm(nib.Sleeve, nib.Skin, At(.225f, .300f, -.01f), At(.285f, .310f, .06f)).Add(nib.Tool, At(.277f, .215f, .072f));
        else
            arms.Arm(nib.Sleeve, nib.Skin, At(.205f, .280f, -.02f), At(.225f, .215f, .04f));
        return new Sculpture().Add((nib with { Arms = arms }).OnBoard(), V.Zero, 1, .46f);
    }
}
