/*
 * Builds the timber and mushroom models and enters them in _makers, the table this class keeps of
 * makers by name. ForestFloor only stores functions; a model is built when its function is called
 * with a recipe, whose number picks the variant. The timber builders share CutLog for sawn pieces
 * and Rings for the grain of a cut, and the two lying trunks add mushrooms through Mushroom, which
 * Mushrooms also uses for its groups. CutLog and Mushroom write into the sculpture they are given
 * and return nothing, so the caller goes on with the same one.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What lies and grows under the trees: timber and mushrooms.</summary>
static partial class Sculptures
{
    const uint Bark = 0x9a6142,
        CutWood = 0xf0cb96;

    static void ForestFloor()
    {
        // Any number but 1, 2 and 3 falls to the hollow trunk instead of failing. Only the twigs
        // get the larger factor.
        _makers["timber"] = r =>
            (
                r.Number(1) switch
                {
                    1 => Twigs(),
                    2 => Stump(),
                    3 => Trunk(),
                    _ => HollowTrunk(),
                }
            ).Sized(r.Number(1) == 1 ? 1.35f : 1.1f);
        _makers["mushroom"] = r => (Mushrooms(r.Number(1))).Sized(r.Number(1) == 1 ? 1.25f : 1.1f);
    }

    /// <summary>
    /// The points must differ: for equal ones Normalize divides by zero and the direction becomes
    /// NaN. The pale cut is at "to", so the order of the points decides which end shows it.
    /// </summary>
    static void CutLog(Sculpture s, V from, V to, float radius, uint bark = Bark)
    {
        V along = V.Normalize(to - from);
        // The sine is brought from -1..1 to 0..1, so the mix stays between the two colours. Height
        // counts for 60 and length for 5, so on a lying log the streaks run lengthwise, one about
        // every .105 of height.
        s.Add(
            Rod(from + along * radius, to - along * radius * .4f, radius),
            p => V.Lerp(Colour.Light(bark), Colour.Light(0xc08a5c), .5f + .5f * MathF.Sin(V.Dot(p - from, along) * 5 + p.Y * 60)),
            .1f
        );
        // The pale core is thinner than the bark, .88 of its radius, which leaves a rim. It runs
        // .004 past the end and is then cut by the plane through "to", so the face is flat.
        s.Add(
            Rod(to - along * radius * .2f, to + along * .004f, radius * .88f, radius * .86f) & new Solid(p => V.Dot(p - to, along), to, radius * 3),
            Rings(to, radius),
            .1f
        );
    }

    static Sculpture Twigs()
    {
        // The logs are laid from the bottom up: their axes start at .045 for the first two, then
        // .10 and .14, so the later ones rest across the earlier.
        var s = new Sculpture();
        CutLog(s, At(-.26f, .045f, .06f), At(.24f, .05f, .16f), .040f);
        CutLog(s, At(.18f, .045f, -.20f), At(-.08f, .06f, .26f), .036f, 0xa97050);
        CutLog(s, At(-.20f, .10f, -.10f), At(.20f, .12f, .06f), .034f);
        CutLog(s, At(.04f, .14f, -.20f), At(.10f, .16f, .20f), .030f, 0xa97050);
        // a shoot that is still green
        V fork = At(-.13f, .12f, -.075f),
            tip = fork + At(-.035f, .085f, .035f);
        return s.Add(Egg(At(.10f, .20f, .16f), At(.05f, .014f, .032f)), Leaf)
            .Add(Rod(fork, tip, .014f, .010f), 0xa97050, .2f)
            .Add(Egg(V.Zero, At(.052f, .016f, .030f)).Turn(V.Zero, 0, MathF.PI / 4, -.5f).Move(tip + At(-.028f, .018f, .028f)), Leaf)
            .Add(Egg(V.Zero, At(.044f, .016f, .026f)).Turn(V.Zero, 0, MathF.PI / 4, .5f).Move(tip + At(.024f, .016f, -.024f)), Leaf);
    }

    /// <summary>Rings in the cut of a felled tree.</summary>
    static Func<V, V> Rings(V middle, float radius) =>
        p => V.Lerp(Colour.Light(CutWood), Colour.Light(0xc98f58), .5f + .5f * MathF.Sin((p - middle).Length() / radius * 15));

    static Sculpture Stump()
    {
        const float high = .34f;
        // Trunk and roots are gathered in one list so that Melt can blend them into a single solid
        // with a single colour gradient.
        var bark = new List<Solid> { Cone(V.Zero, .225f, .190f, high, .020f) };
        for (int i = 0; i < 5; i++)
        {
            // Five roots stand 72 degrees apart. Each falls from height .08 to .015 while it thins
            // to .030, so its tip dips below zero before Grounded is applied to the whole.
            float a = i * MathF.Tau / 5 + .25f;
            bark.Add(Rod(At(.15f * MathF.Cos(a), .08f, .15f * MathF.Sin(a)), At(.33f * MathF.Cos(a), .015f, .33f * MathF.Sin(a)), .075f, .030f));
        }
        var s = new Sculpture()
            .Add(Melt(.05f, [.. bark]).Grounded(), Rise(0x84503c, 0xb4764c, 0, high), .1f)
            .Add(Cylinder(At(0, high, 0), .185f, .030f, .010f), Rings(At(0, high, 0), .185f), .1f);
        return s.Add(Rod(At(.15f, .20f, -.08f), At(.29f, .33f, -.15f), .045f, .036f), 0xa96c48, .1f)
            .Add(Egg(At(.335f, .375f, -.170f), At(.070f, .020f, .045f)), Leaf, .2f)
            .Add(Egg(At(-.06f, high + .03f, .10f), At(.090f, .026f, .070f)), 0x7fc850, .1f);
    }

    static Sculpture Trunk()
    {
        var s = new Sculpture();
        V from = At(-.40f, .155f, -.04f),
            to = At(.34f, .155f, .04f),
            along = V.Normalize(to - from);
        // The angle is taken round an axis at height .155, which must stay the height of the
        // trunk. The factor must be a whole number, here 11 furrows, or the pattern would break
        // where Atan2 jumps from pi to -pi.
        static float Furrow(V p) => MathF.Sin(MathF.Atan2(p.Y - .155f, p.Z) * 11);
        // Each half is negative on the inner side of one end, so the larger of the two is negative
        // only between both ends.
        var sawn = new Solid(p => MathF.Max(V.Dot(p - to, along), V.Dot(from - p, along)), (from + to) / 2, .42f);
        s.Add(
            Rod(from, to, .160f).Rough(p => .006f * Furrow(p)) & sawn,
            p => V.Lerp(Colour.Light(0x8f573e), Colour.Light(0xbd8054), .5f + .5f * Furrow(p)),
            .1f
        );
        // The disc is made facing along z and turned about the origin before it is moved; moving
        // first would swing it away. Rings takes the final place, since its colours are measured
        // there.
        s.Add(Disc(V.Zero, .138f, .014f, .010f).Turn(V.Zero, 0, MathF.PI / 2 - MathF.Atan2(along.Z, along.X), 0).Move(to), Rings(to, .138f), .1f);
        CutLog(s, At(-.12f, .22f, 0), At(-.20f, .46f, .03f), .050f);
        foreach (var (x, k) in new[] { (-.30f, 1f), (.02f, 1.1f), (.22f, .75f) })
            s.Add(Egg(At(x, .300f, .02f), At(.100f, .032f, .080f) * k), 0x7fc850, .1f);
        Mushroom(s, At(-.14f, 0, .27f), .14f, 0xf0483a);
        Mushroom(s, At(.02f, 0, .28f), .10f, 0xf0483a);
        return s;
    }

    static Sculpture HollowTrunk()
    {
        const float radius = .230f,
            middle = .190f; // below its radius: it has lain there for long, and sunk in
        V from = At(-.41f, middle, 0),
            to = At(.34f, middle, 0);
        V bark = Colour.Light(Bark),
            ridge = Colour.Light(0xc08a5c),
            cut = Colour.Light(CutWood);
        // The box spans exactly from -.41 to .34 in x: its centre is -.035 and its half length
        // .375.
        var sawn = Box(At((from.X + to.X) / 2, middle, 0), At((to.X - from.X) / 2, .3f, .3f), .012f);
        // The bore is taken out after the sawing and leaves a wall of .065. Points within .008 of
        // the right end get the colour of cut wood, the others bark whose nine ridges wind slowly
        // along x. The dark rod is .005 wider than the bore, so it closes the back of the hollow.
        var s = new Sculpture()
            .Add(
                ((Rod(from, to, radius) & sawn) - Rod(to - At(.14f, 0, 0), to + At(.3f, 0, 0), .165f)).Grounded(),
                p => p.X > to.X - .008f ? cut : V.Lerp(bark, ridge, .5f + .5f * MathF.Sin(MathF.Atan2(p.Y - middle, p.Z) * 9 + p.X * 3)),
                .1f
            )
            .Add(Rod(to - At(.30f, 0, 0), to - At(.16f, 0, 0), .17f), 0x452a38, .05f);
        foreach (var (x, k) in new[] { (-.27f, 1.1f), (-.06f, .8f), (.14f, 1f) })
            s.Add(Egg(At(x, middle + radius - .010f, .01f), At(.13f, .035f, .11f) * k), 0x7fc850, .1f);
        CutLog(s, At(-.17f, .36f, .04f), At(-.25f, .59f, .10f), .05f);
        Mushroom(s, At(.16f, 0, .34f), .13f, 0xf0483a);
        Mushroom(s, At(.41f, 0, -.17f), .10f, 0xf0483a);
        Mushroom(s, At(.00f, 0, .34f), .08f, 0xffb04a);
        return s;
    }

    static void Mushroom(Sculpture s, V at, float size, uint cap, bool dots = true)
    {
        s.Add(Cone(at, size * .34f, size * .26f, size * .9f, size * .08f), 0xfff2dc, .15f);
        V top = at + At(0, size * .86f, 0);
        // The box starts .02 of the size below the centre of the egg and so gives the cap a flat
        // underside. That lies at .84 of the size, under the top of the stem at .9, so no gap
        // shows.
        s.Add(
            Egg(top, At(size * .74f, size * .62f, size * .74f)) & Box(top + At(0, size * .5f, 0), At(size, size * .52f, size), size * .03f),
            cap,
            .45f
        );
        if (!dots)
            return;
        s.Add(Ball(top + At(0, size * .60f, 0), size * .13f), White);
        for (int i = 0; i < 6; i++)
        {
            // The angle "up" is the same for the six dots, and the half axes .74 and .62 are those
            // of the cap, so the centres lie right on its surface.
            float a = i * MathF.Tau / 6 + .4f,
                up = .55f;
            s.Add(
                Ball(top + At(MathF.Cos(a) * .74f * MathF.Cos(up), .62f * MathF.Sin(up), MathF.Sin(a) * .74f * MathF.Cos(up)) * size, size * .11f),
                White
            );
        }
    }

    static Sculpture Mushrooms(int size)
    {
        var s = new Sculpture();
        // The number picks a group, not a scale: three brown caps without dots, one red, a ring of
        // five, or for any other number a large one with a door and two small ones.
        switch (size)
        {
            case 1:
                Mushroom(s, At(-.12f, 0, -.06f), .19f, 0xc98a5c, false);
                Mushroom(s, At(.13f, 0, -.04f), .15f, 0xd9a070, false);
                Mushroom(s, At(.03f, 0, .16f), .12f, 0xc98a5c, false);
                break;
            case 2:
                Mushroom(s, V.Zero, .33f, 0xf0483a);
                break;
            case 3:
                for (int i = 0; i < 5; i++)
                {
                    float a = i * MathF.Tau / 5 + .2f;
                    Mushroom(s, At(.25f * MathF.Cos(a), 0, .25f * MathF.Sin(a)), .165f + .03f * (i % 2), i % 2 == 0 ? 0xf0483au : 0xff6a4au);
                }
                break;
            default:
                Mushroom(s, V.Zero, .52f, 0xf0483a);
                Mushroom(s, At(.38f, 0, .04f), .15f, 0xff6a4a);
                Mushroom(s, At(.04f, 0, .38f), .12f, 0xff6a4a);
                // The door stands about .184 from the axis, close to the foot of the stem, whose
                // radius is .52 * .34 = .177. It is turned by 45 degrees to face the same way.
                V door = At(.130f, .13f, .130f);
                s.Add(Disc(V.Zero, .100f, .03f, .01f).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(door), 0xe0a45e)
                    .Add(Disc(V.Zero, .076f, .036f, .01f).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(door), DarkWood)
                    .Add(Ball(door + At(.060f, 0, 0), .016f), Gold, .8f);
                break;
        }
        return s;
    }
}
