/*
 * Registers the boat makers in _makers and models each boat with the water it lies in. Wave lays
 * the pool, Hull and Painted are two ways to shape a hull, and Sail hangs a cloth from its yard;
 * the boat methods combine these with masts, cabins and flags. Shapes are distance functions,
 * negative inside, so Max cuts shapes against each other and a factor below one slows a function
 * that bending has made too steep. Boats point along +X, Y is up, and the front windows face +Z.
 * In Canoe and Galleon the water is a sculpture of its own, so that the boat can be shifted within
 * it.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>From the raft to the golden galleon. All lie in their pool with the bow to the lower right.</summary>
static partial class Sculptures
{
    static void Boats()
    {
        // Sized comes after the build, so the pool grows together with the boat.
        _makers["raft"] = _ => Raft().Sized(1.12f);
        _makers["canoe"] = _ => Canoe();
        _makers["sailboat"] = _ => SailingBoat();
        _makers["cutter"] = _ => Cutter();
        _makers["ferry"] = _ => Ferry();
        _makers["steamer"] = _ => Steamer();
        // One number decides both look and size: 1 gives the plain galleon at 1.04, 2 the golden
        // one at 1.14. Change the two conditions together.
        _makers["galleon"] = r => Galleon(r.Number(1) > 1).Sized(r.Number(1) > 1 ? 1.14f : 1.04f);
        _makers["rewardship"] = _ => RewardShip().Sized(1.2f);
    }

    /// <summary>Boats stand in a little water of their own.</summary>
    static void Wave(Sculpture s, float reach, float deep)
    {
        // The smaller half-axis turns the unitless radius below back into a length without making
        // it grow faster than real distance along either axis.
        float small = MathF.Min(reach, deep);
        var foam = new Solid(
            p =>
            {
                // This is 1 on the rim of the ellipse, and the foam is a band around .93. For the
                // raft, small is .38, so at Y = .010 the band covers .93 ± .014 / .38, about .893
                // to .967, or .39 to .43 along X.
                float round = MathF.Sqrt(p.X * p.X / (reach * reach) + p.Z * p.Z / (deep * deep));
                return MathF.Abs(round - .93f) * small + MathF.Abs(p.Y - .010f) - .014f;
            },
            V.Zero,
            MathF.Max(reach, deep) + .05f
        );
        s.Add(Egg(V.Zero, At(reach, .030f, deep)).Grounded(), 0x4fc4f4, .9f, .2f).Add(foam, 0xf2fdff, .4f, .3f);
    }

    /// <summary>
    /// Length and wide are half measures, high is a full one. The hull is the same fore and aft,
    /// and its keel rises with the square of the distance from the middle: halfway to an end it
    /// stands a quarter of the lift higher. At the keel it has .62 of the width it has at the rim.
    /// </summary>
    static Solid Hull(float length, float wide, float high, float lift) =>
        new(
            p =>
            {
                // The floor of .02 keeps the root real for points beyond the ends, where 1 - t⁴ is
                // negative, and leaves the ends about .14 of the full width.
                float t = p.X / length,
                    up = lift * t * t,
                    y = p.Y - up,
                    w = wide * MathF.Sqrt(MathF.Max(.02f, 1 - t * t * t * t)) * (.62f + .38f * Math.Clamp(y / high, 0, 1));
                float a = MathF.Abs(p.Z) - w,
                    b = MathF.Max(-y, y - high),
                    c = MathF.Abs(p.X) - length;
                // The .012 pushes the faces outward, and the factors enlarge it: the sides end
                // .012 / .75 = .016 outside w, the ends just .012 beyond length.
                return MathF.Max(MathF.Max(a * .75f, b * .8f), c) - .012f;
            },
            At(0, high / 2 + lift / 2, 0),
            MathF.Sqrt(length * length + high * high + wide * wide) + lift
        );

    /// <summary>
    /// The point at is the middle of the cloth, while wide and high are half measures, so the yard
    /// at at.Y + high lies on the upper edge. A stripe of 0 means a plain sail, so black cannot be
    /// asked for as a stripe.
    /// </summary>
    static void Sail(Sculpture s, V at, float wide, float high, uint colour, uint stripe = 0)
    {
        var flat = Box(at, At(.011f, high, wide), .009f).Distance; // a flat cloth, blown forward in its middle
        // Low sails bulge less: a half height of .06 gives .034, and from .08 upwards the bulge
        // stays at .045.
        float belly = .045f * MathF.Min(1, high / .08f);
        // From edge to edge the stripe position runs from 3.25 to 7.25, whatever the width, so
        // wider sails get wider stripes rather than more, and the position stays positive.
        Func<V, V> dye = stripe == 0 ? _ => Colour.Light(colour) : Stripes(colour, stripe, p => (p.Z - at.Z) / wide * 2 + 5.25f);
        s.Add(
            new Solid(
                p =>
                {
                    // t is -1 at the foot, 0 in the middle and 1 at the yard. The shift is full at
                    // 0, three quarters at ±.5 and nothing at the edges, so the cloth still meets
                    // its yard; Max stops it from bending backwards beyond them.
                    float t = (p.Y - at.Y) / high;
                    return flat(p - At(belly * MathF.Max(0, 1 - t * t), 0, 0)) * .75f;
                },
                at + At(belly / 2, 0, 0),
                MathF.Sqrt(wide * wide + high * high) + belly
            ),
            dye,
            .15f
        );
        s.Add(Rod(at + At(0, high, -wide * 1.08f), at + At(0, high, wide * 1.08f), .012f), Wood);
    }

    /// <summary>A hull with a sharp bow and a round stern, and a coloured stripe along its upper edge, which rises by the lift towards both ends.</summary>
    static void Painted(Sculpture s, float length, float wide, float high, float lift, uint paint, uint stripe, bool isOpen = false)
    {
        // Converted once here, since the dye below is asked for many points.
        V low = Colour.Light(paint),
            top = Colour.Light(stripe);
        // The hull's own measure is too short from afar, where its shadow would spread: there the box around it is nearer to the truth.
        var around = Box(At(0, (high + lift) / 2, 0), At(length, (high + lift) / 2, wide) + new V(.012f), .012f).Distance;
        // Shrink makes a smaller hull of the same form, used as the hollow of an open boat. The
        // ends draw in by three times the shrink and the sides by one, which leaves the walls
        // thicker at bow and stern.
        Solid Shell(float shrink) =>
            new(
                p =>
                {
                    // Positive t is the bow. At t = .9 the bow keeps 1 - .729 = .27 of the width
                    // and the stern about .59, which makes one sharp and the other round; both
                    // reach 0 at the ends. The clamp keeps the root from a negative number further
                    // out.
                    float t = Math.Clamp(p.X / (length - 2 * shrink), -1, 1),
                        y = p.Y - lift * t * t,
                        round = t > 0 ? 1 - t * t * t : MathF.Sqrt(1 - t * t * t * t),
                        reach = (wide - shrink) * round * (.66f + .34f * Math.Clamp(y / high, 0, 1));
                    float side = (MathF.Abs(p.Z) - reach) * .7f,
                        end = MathF.Abs(p.X) - length + 3 * shrink;
                    return MathF.Max(around(p), MathF.Max(MathF.Max(side, end), MathF.Max(-y, y - high) * .8f) - .012f);
                },
                At(0, (high + lift) / 2, 0),
                MathF.Sqrt(length * length + high * high + wide * wide) + lift
            );
        // The hollow is raised by .05, which leaves a floor and lets it break through the rim. The
        // dye subtracts the same rise as the shell, so the stripe follows the rim: on the canoe it
        // starts at .076 amidships and .126 at the ends.
        s.Add(
            isOpen ? Shell(0) - Shell(.028f).Move(At(0, .05f, 0)) : Shell(0),
            p => p.Y - lift * p.X * p.X / (length * length) > high * .66f ? top : low,
            .4f
        );
    }

    static Sculpture Raft()
    {
        var s = new Sculpture();
        Wave(s, .44f, .38f);
        // The logs lie .10 apart with a radius of .052, so neighbours just overlap and no gap
        // opens between them.
        for (int i = 0; i < 5; i++)
        {
            // Choose the colours here, not inside the dye: a lambda would share the one loop
            // variable i and see its last value when asked later.
            var (bark, cut) = (Colour.Light(i % 2 == 0 ? 0xc08050u : 0xb0703fu), Colour.Light(CutWood));
            float x = .02f * (i % 2),
                z = (i - 2) * .10f;
            s.Add(Rod(At(x - .28f, .065f, z), At(x + .28f, .065f, z), .052f), p => MathF.Abs(p.X) > .30f ? cut : bark, .1f);
        }
        foreach (float x in new[] { -.19f, .19f })
            s.Add(Rod(At(x, .108f, -.24f), At(x, .108f, .24f), .017f), 0xf2dca8);
        s.Add(Rod(At(-.02f, .08f, 0), At(-.02f, .62f, 0), .021f), Wood).Add(Rod(At(-.02f, .57f, -.20f), At(-.02f, .57f, .20f), .014f), Wood);
        // The cosine swells the cloth most at its middle height, .39, and less towards the edges.
        // The two patches at X = .06 are placed for that swelling, so change them together.
        s.Add(Box(At(.02f, .39f, 0), At(.014f, .165f, .18f), .012f).Rough(p => -.035f * MathF.Cos((p.Y - .39f) * 8)), 0xfff3dc, .1f)
            .Add(Box(At(.062f, .42f, .06f), At(.010f, .045f, .045f), .008f).Turn(At(.062f, .42f, .06f), .2f, 0, 0), 0xf0705a)
            .Add(Box(At(.060f, .33f, -.07f), At(.010f, .038f, .038f), .008f).Turn(At(.060f, .33f, -.07f), -.2f, 0, 0), 0x6fb8f0);
        return s.Flag(At(-.02f, .60f, 0), 0xf0483c, .12f, .8f);
    }

    static Sculpture Canoe()
    {
        var s = new Sculpture();
        Painted(s, .35f, .115f, .115f, .050f, 0xf0803a, 0xffc45a, true);
        s.Add(Box(At(-.03f, .055f, 0), At(.19f, .012f, .070f), .008f), 0xb8733f);
        foreach (float x in new[] { -.17f, .15f })
            s.Add(Box(At(x, .110f, 0), At(.032f, .013f, .098f), .010f), 0xffe2b0, .3f);
        // Handle, grip and leaf are all placed from these two points; the leaf's turn is a
        // separate number and must be adjusted if the slant changes.
        V grip = At(-.15f, .235f, -.19f),
            blade = At(.10f, .115f, .23f);
        // Doubling x makes an ellipse with half axes .0525 and .105. It also doubles the steepness
        // across, which the factor .5 takes back.
        var leaf = Plate((x, y) => (new System.Numerics.Vector2(x * 2, y).Length() - .105f) * .5f, V.Zero, .014f, .11f, .012f);
        s.Add(Rod(grip, blade, .016f), 0xffe2b0, .3f)
            .Add(Rod(grip + At(-.03f, 0, 0), grip + At(.03f, 0, 0), .018f), 0xf0483c, .3f)
            .Add(leaf.Turn(V.Zero, MathF.PI / 2 + .28f, .54f, 0).Move(blade + At(.02f, -.01f, .04f)), 0xf0483c, .4f);
        // nearer to the player, or the stern would hide the far shore
        var pool = new Sculpture();
        Wave(pool, .50f, .37f);
        // Just the boat is shifted; water added to s instead would move along and cancel the
        // effect.
        return pool.Add(s, At(.080f, 0, .050f));
    }

    static Sculpture SailingBoat()
    {
        var s = new Sculpture();
        Wave(s, .46f, .35f);
        Painted(s, .33f, .145f, .135f, .08f, 0xf0483c, 0xfff6e8, true);
        s.Add(Box(At(-.02f, .085f, 0), At(.20f, .012f, .10f), .008f), 0xe0a45e);
        s.Add(Rod(At(.05f, .07f, 0), At(.05f, .78f, 0), .018f), Wood).Add(Rod(At(.05f, .215f, .01f), At(-.30f, .215f, .07f), .016f), Wood);
        // Both triangles have their upright edge at x = 0, so they turn about it as on a hinge
        // before being moved beside the mast. The mainsail runs aft, and its .18 fits the slant of
        // the boom, .06 over .35; the other sail runs forward.
        s.Add(
            Plate(Polygon((0, 0), (0, .50f), (-.33f, 0)), V.Zero, .012f, .62f, .010f).Turn(V.Zero, 0, .18f, 0).Move(At(.02f, .245f, .01f)),
            Stripes(0xffc02e, 0xffdf7a, p => p.Y * 5.2f + .1f),
            .2f
        )
            .Add(
                Plate(Polygon((0, 0), (0, .40f), (.22f, 0)), V.Zero, .012f, .46f, .010f).Turn(V.Zero, 0, -.10f, 0).Move(At(.085f, .225f, 0)),
                0xfff8ee,
                .2f
            );
        return s.Flag(At(.05f, .76f, 0), 0x3f9af0, .10f, .8f);
    }

    static Sculpture Cutter()
    {
        var s = new Sculpture();
        Wave(s, .47f, .36f);
        Painted(s, .39f, .160f, .165f, .08f, 0xfb7a2a, 0xfff8ee);
        s.Add(Box(At(0, .175f, 0), At(.22f, .012f, .125f), .008f), 0xe6b87c);
        s.Block(-.02f, .18f, 0, .30f, .145f, .215f, 0xfff8ee, .035f).Block(-.03f, .32f, 0, .35f, .035f, .255f, 0xfb7a2a, .018f);
        s.Panel(Side.Right, 0, .262f, .134f, .082f, .040f, .010f, Glass, .8f, .25f);
        foreach (float x in new[] { -.095f, .045f })
            s.Panel(Side.Front, x, .262f, .110f, .052f, .036f, .010f, Glass, .8f, .25f);
        // The dye sees points after the move, so it repeats the ring's centre. The angle gives -2
        // to 2, shifted to 1 to 5: a whole number of stripe steps, so the pattern closes without a
        // seam.
        s.Add(
            Ring(V.Zero, .046f, .019f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(-.255f, .235f, .115f)),
            Stripes(0xf0483c, 0xffffff, p => MathF.Atan2(p.Y - .235f, p.X + .255f) * 4 / MathF.Tau + 3),
            .4f
        );
        s.Add(Rod(At(-.09f, .34f, 0), At(-.09f, .58f, 0), .015f), 0xfff8ee).Add(Rod(At(-.09f, .47f, -.07f), At(-.09f, .47f, .07f), .011f), 0xfff8ee);
        return s.Flag(At(-.09f, .55f, 0), 0xf0483c, .09f, .8f).Add(Egg(At(.06f, .365f, 0), At(.032f, .030f, .032f)), 0xffe07a, .8f, .5f);
    }

    static Sculpture Ferry()
    {
        var s = new Sculpture();
        Wave(s, .49f, .38f);
        Painted(s, .43f, .185f, .15f, .04f, 0x2f8fe8, 0xfff8ee);
        // A block stands on the height it is given, and the next starts slightly below its top:
        // .155 + .125 = .280 against .275. Keep that overlap when changing heights, or gaps
        // appear.
        s.Block(-.03f, .155f, 0, .64f, .125f, .300f, 0xfff8ee, .03f).Block(-.04f, .275f, 0, .68f, .028f, .335f, 0x2f8fe8, .012f);
        s.Block(-.02f, .30f, 0, .44f, .110f, .235f, 0xfff8ee, .03f).Block(-.02f, .405f, 0, .48f, .026f, .270f, 0x2f8fe8, .012f);
        for (int i = 0; i < 5; i++)
            s.Panel(Side.Front, -.26f + i * .115f, .215f, .152f, .038f, .034f, .008f, Glass, .8f, .25f);
        s.Panel(Side.Front, -.02f, .358f, .119f, .19f, .028f, .008f, Glass, .8f, .25f)
            .Panel(Side.Right, 0, .358f, .202f, .095f, .028f, .008f, Glass, .8f, .25f);
        // The distance must follow the cabin: its wall is at -.03 + .64 / 2 = .29, and the pane is
        // set .002 before it.
        s.Panel(Side.Right, 0, .215f, .292f, .12f, .034f, .008f, Glass, .8f, .25f);
        // a broad funnel with the company's stripe
        return s.Add(Cylinder(At(-.10f, .42f, 0), .070f, .19f, .018f), p => Colour.Light(MathF.Abs(p.Y - .535f) < .026f ? 0xfff8eeu : 0xffb81fu), .5f)
            .Add(Cylinder(At(-.10f, .60f, 0), .076f, .024f, .010f), 0x2f5f9a)
            .Flag(At(.30f, .19f, 0), 0xf0483c, .20f, .8f);
    }

    static Sculpture Steamer()
    {
        var s = new Sculpture();
        Wave(s, .50f, .38f);
        Painted(s, .44f, .165f, .185f, .07f, 0xd8344a, 0x3a3f63);
        s.Add(Box(At(0, .195f, 0), At(.26f, .012f, .130f), .008f), 0xe6b87c);
        s.Block(-.03f, .20f, 0, .50f, .100f, .225f, 0xfff8ee, .025f).Block(-.03f, .295f, 0, .54f, .022f, .260f, 0xe0a45e, .010f);
        s.Block(.13f, .315f, 0, .16f, .095f, .180f, 0xfff8ee, .025f).Block(.13f, .405f, 0, .20f, .022f, .215f, 0xd8344a, .010f);
        s.Panel(Side.Right, 0, .365f, .212f, .070f, .026f, .008f, Glass, .8f, .25f)
            .Panel(Side.Front, .13f, .365f, .092f, .055f, .026f, .008f, Glass, .8f, .25f);
        foreach (float x in new[] { -.21f, .15f })
            s.Panel(Side.Front, x, .250f, .114f, .036f, .026f, .008f, Glass, .8f, .25f);
        // the paddle wheel in its half-round box
        V axle = At(-.03f, .13f, .185f);
        // The box reaches from the axle's height to .24 above it, so the intersection keeps the
        // upper half of the disc.
        s.Add(Disc(axle, .165f, .045f, .015f) & Box(axle + At(0, .12f, 0), At(.3f, .12f, .1f), .001f), 0xfff8ee, .4f)
            .Add(Disc(axle + At(0, 0, .012f), .125f, .045f, .010f) & Box(axle + At(0, .12f, 0), At(.3f, .12f, .1f), .001f), 0xd8344a, .3f);
        // Five spokes at steps of 45 degrees, from 0 to 180, fill the half that is left.
        for (int i = 0; i < 5; i++)
            s.Add(
                Rod(axle + At(0, .005f, .055f), axle + At(.125f * MathF.Cos(i * MathF.PI / 4), .125f * MathF.Sin(i * MathF.PI / 4), .055f), .012f),
                Gold,
                .6f
            );
        // A funnel rises from .31 to .31 + high, so the dark part is its top .06. The smoke below
        // has fixed heights and must be moved if the funnels grow.
        foreach (var (x, high) in new[] { (-.20f, .24f), (-.03f, .27f) })
            s.Add(Cylinder(At(x, .31f, 0), .052f, high, .012f), p => Colour.Light(p.Y > .25f + high ? 0x3a3f63u : 0xd8344au), .5f);
        foreach (var (x, y, r) in new[] { (-.04f, .655f, .060f), (-.11f, .735f, .075f), (-.21f, .655f, .048f) })
            s.Add(Ball(At(x, y, 0), r), 0xfaf7ff, .1f, .25f);
        return s;
    }

    static Sculpture Galleon(bool golden)
    {
        uint hull = golden ? 0x8a4a32u : 0xa9623cu,
            sail = golden ? 0x9a62f0u : 0xfff6e4u;
        // The keel rises towards both ends: it lies deep enough for the stern to stand in the water.
        const float length = .40f,
            lift = .11f,
            deep = .10f;
        var planks = Planks(hull, .055f);
        V gold = Colour.Light(Gold);
        // The gilded line subtracts the hull's own rise and so runs parallel to the rim: centred
        // on .128 amidships and on .238 at the ends.
        bool IsGilded(V p) => golden && MathF.Abs(p.Y - lift * p.X * p.X / (length * length) - .128f) < .011f;
        // The outer hull is made deeper by .10 and sunk by as much, so its rim stays put. At X =
        // -.35 the keel would otherwise stand at about .084; now it is at -.016, below the water.
        var s = new Sculpture()
            .Add(
                (Hull(length, .145f, .15f + deep, lift).Move(At(0, -deep, 0)) - Hull(.37f, .125f, .15f, lift).Move(At(0, .10f, 0))).Grounded(),
                p => IsGilded(p) ? gold : planks(p),
                .25f
            )
            .Add(Box(At(0, .10f, 0), At(.30f, .02f, .10f), .01f), 0xe0a45e);
        s.Add(Box(At(-.31f, .235f, 0), At(.095f, .075f, .125f), .02f), Planks(hull, .055f), .25f)
            .Add(Box(At(-.31f, .315f, 0), At(.110f, .014f, .138f), .01f), Gold, .6f);
        s.Add(Rod(At(.36f, .22f, 0), At(.54f, .31f, 0), .016f), Wood);
        if (golden)
        {
            foreach (float z in new[] { -.07f, 0, .07f })
                s.Window(Side.Right, -z, .24f, -.22f, .018f, .024f, Gold, 0xffe07a);
            s.Add(Ball(At(.55f, .315f, 0), .030f), Gold, .8f);
            for (int i = 0; i < 3; i++)
                s.Window(Side.Front, -.37f + i * .055f, .245f, .125f, .014f, .022f, Gold, 0xffe07a);
        }
        for (int i = 0; i < 4; i++)
            s.Add(Disc(At(-.14f + i * .10f, .105f, .140f), .020f, .012f, .004f), 0x4a2a3a, .2f);
        // k sizes the sails and places them. With k = 1 the lower sail spans .295 to .445 and the
        // upper .50 to .63; with .80 the lower one still begins near .30, so the feet of the sails
        // line up.
        foreach (var (x, high, k) in new[] { (-.20f, .66f, .82f), (.02f, .80f, 1f), (.23f, .64f, .80f) })
        {
            s.Add(Rod(At(x, .10f, 0), At(x, high + .05f, 0), .016f), Wood);
            Sail(s, At(x + .018f, .30f + .07f * k, 0), .165f * k, .075f * k, sail);
            Sail(s, At(x + .018f, .48f + .085f * k, 0), .130f * k, .065f * k, sail);
            // The 1f in the list is exact, so this test picks the middle mast; the golden ship
            // flies a flag from all three.
            if (golden || k == 1)
                s.Flag(At(x, high + .04f, 0), golden ? Gold : 0xf0483cu, .10f, .75f);
        }
        // nearer to the player, or the stern would hide the far shore
        var pool = new Sculpture();
        Wave(pool, .49f, .385f);
        // The ship alone is scaled to .90, its water is not.
        return pool.Add(s, At(.060f, 0, .045f), .90f);
    }

    static Sculpture RewardShip()
    {
        var s = new Sculpture();
        Wave(s, .46f, .35f);
        s.Add(Hull(.38f, .165f, .13f, .09f) - Hull(.35f, .140f, .13f, .09f).Move(At(0, .07f, 0)), Planks(0xc9824a, .05f), .25f);
        s.Add(Rod(At(-.16f, .08f, 0), At(-.16f, .64f, 0), .018f), Wood);
        Sail(s, At(-.135f, .41f, 0), .20f, .165f, 0xfff6e4, 0xf0585a);
        // Integer division puts the pieces in columns 0, 0, 1, 1 and 2, at X = -.02, .08 and .18.
        // The first four pair up across the deck, and the last sits alone on the centre line.
        for (int i = 0; i < 5; i++)
            s.Add(Cylinder(At(-.02f + .10f * (i / 2), .075f, i == 4 ? 0 : (i % 2 == 0 ? -.055f : .055f)), .042f, .022f, .006f), 0xf0c38a);
        return s.Flag(At(-.16f, .62f, 0), Gold, .12f, .9f).Add(Ball(At(.39f, .255f, 0), .030f), Gold, .8f);
    }
}
