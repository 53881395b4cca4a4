/*
 * Registers island scenes and a gem card in _makers, as functions that build their sculpture when
 * they are called. The islands start from the same land, made by Islet, add solids of their own
 * and take ready figures by recipe through Settle and Make. Add changes the sculpture it is called
 * on and hands it back, which is why its result can be chained or dropped in a loop. Figures and
 * props have heights fitted to the meadow, so a change to Islet means going over those numbers
 * again.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    static void Islets()
    {
        _makers["bareislet"] = _ => Facing(Islet());
        _makers["gullrock"] = _ => Facing(GullRock());
        _makers["lanternisle"] = _ => Facing(LanternIsle());
        _makers["featherholm"] = _ => Facing(FeatherHolm());
        _makers["gemcard"] = r => Facing(GemCard(r.Colour(1, 0x3797ee), r.Colour(2, 0x2468b8)));
    }

    /// <summary>Shallows, foam, a beach and a meadow, whose top lies at about 0.25.</summary>
    static Sculpture Islet()
    {
        // Melts two eggs into one outline. Grown widens both sideways; high is the half-height of
        // the first, and the second gets nine tenths of it, so the meadow's eggs are .26 and .234
        // high. As the centres stay put, beach and meadow follow the same shore.
        Solid Land(float grown, float high) =>
            Melt(.12f, Egg(At(-.25f, 0, -.05f), At(.85f + grown, high, .70f + grown)), Egg(At(.42f, 0, .10f), At(.66f + grown, high * .9f, .60f + grown))).Grounded();
        // The shallows end at -.06 + .04 = -.02, a little below the ground, so the land rises out
        // of them. Their radii exceed the widest land, 1.17 against .85 + .17 = 1.02, which leaves
        // water showing around it.
        var s = new Sculpture()
            .Add(Cylinder(At(-.25f, -.06f, -.05f), 1.17f, .04f), 0x58dfe4, .1f, .5f)
            .Add(Cylinder(At(.42f, -.06f, .10f), 1.02f, .04f), 0x58dfe4, .1f, .5f)
            .Add(Land(.16f, .04f), 0xffffff, .1f, .5f)
            .Add(Land(.17f, .13f), 0xfbe8b4, .1f)
            .Add(Land(-.05f, .26f), Rise(0x66ba42, 0xb6e85e, .05f, .32f), .1f);
        return s.Add(Rock(At(-.98f, 0, .62f), At(.11f, .09f, .09f), 3, .04f), 0xe6b384).Add(Rock(At(1.22f, 0, .42f), At(.09f, .08f, .08f), 8, .04f), 0xe6b384);
    }

    /// <summary>Stands a figure of the board on an islet, with its corner to the front as ever.</summary>
    static Sculpture Settle(this Sculpture islet, string what, V at, float size) => islet.Add(Make(what), at, size, -MathF.PI / 4);

    static Sculpture GullRock()
    {
        // The gull must be moved along with its rock: the rock's top is near .38 + .46 = .84, and
        // the gull's feet, .02 above its origin and scaled by 1.15, come to .815 + .023, about the
        // same.
        var s = Islet()
            .Add(Rock(At(-.28f, .38f, -.15f), At(.42f, .46f, .36f), 5), Rise(0xc98c5a, 0xf0cfa4, .2f, .85f), .1f)
            .Add(Rock(At(-.68f, .22f, .10f), At(.22f, .20f, .2f), 2, .07f), 0xe6b384, .1f)
            .Add(Gull(), At(-.28f, .815f, -.10f), 1.15f, -.35f);
        // Feet are set slightly into the meadow, which falls towards the shore. Under the coffer
        // the second egg is about .19 high, so .16 leaves no gap below it.
        return s.Settle("chest:b5562f:ffc02e:4fb0ff", At(.30f, .22f, .36f), .62f).Settle("coffer:8b56e2", At(.76f, .16f, .22f), .46f)
            .Settle("palm:4", At(.55f, .2f, -.25f), .8f).Add(Tuft(0xffffff), At(-.25f, .16f, .46f), .5f);
    }

    /// <summary>It looks to the right, with its chest out.</summary>
    static Sculpture Gull()
    {
        var s = new Sculpture()
            .Add(Melt(.06f, Egg(At(0, .27f, 0), At(.23f, .15f, .14f)), Ball(At(.15f, .47f, 0), .11f), Rod(At(-.12f, .28f, 0), At(-.33f, .35f, 0), .08f, .025f)), 0xffffff, .2f, .2f)
            .Add(Rod(At(.23f, .46f, 0), At(.39f, .43f, 0), .042f, .016f), 0xffb52e, .5f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Add(Egg(At(-.06f, .29f, side * .115f), At(.19f, .085f, .045f)), 0x9fb0d4).Add(Rod(At(-.19f, .30f, side * .1f), At(-.34f, .33f, side * .06f), .045f, .014f), 0x4a4478);
            s.Add(Ball(At(.185f, .505f, side * .088f), .021f), 0x2e2159, .8f);
            // Side shifts the leg along x as well as z, so one foot stands .10 ahead of the other.
            s.Add(Rod(At(side * .05f, .16f, side * .04f), At(side * .05f, .02f, side * .04f), .015f), 0xfb952a).Add(Egg(At(side * .05f + .03f, .02f, side * .04f), At(.06f, .016f, .04f)), 0xfb952a);
        }
        return s;
    }

    static Sculpture LanternIsle()
    {
        var s = Islet().Settle("tree:4c9a3a", At(-.05f, .22f, -.38f), .9f).Settle("chest:8b56e2:ffc02e:ffffff", At(.08f, .22f, .38f), .6f);
        V left = At(-.80f, 1.12f, .12f),
            right = At(.85f, 1.02f, .20f);
        // A straight line between the post tops, less a sag that is zero at both ends and greatest
        // in the middle: at .5 it is .72 * .25 = .18, so the rope hangs at 1.07 - .18 = .89.
        V OnRope(float along) => V.Lerp(left, right, along) - At(0, .72f * along * (1 - along), 0);
        foreach (V top in new[] { left, right })
            s.Add(Rod(top with { Y = .08f }, top, .04f, .03f), Wood).Add(Ball(top + At(0, .04f, 0), .05f), Gold, .8f);
        for (int i = 0; i < 12; i++)
            s.Add(Rod(OnRope(i / 12f), OnRope((i + 1) / 12f), .012f), DarkWood);
        uint[] colours = [0xf0553f, 0xffc02e, 0xff7fae, 0xfb952a, 0xf0553f];
        // The five places, .14 to .86 in steps of .18, lie evenly about the rope's middle. A
        // lantern's rod ends .135 above its centre, so hanging it .15 down brings it just up to
        // the rope.
        for (int i = 0; i < colours.Length; i++)
            Lantern(s, OnRope(.14f + i * .18f) - At(0, .15f, 0), colours[i], 1);
        Lantern(s, At(-.48f, .30f, .38f), 0xffc02e, .85f);
        Lantern(s, At(.62f, .27f, .46f), 0xf0553f, .75f);
        return s;
    }

    /// <summary>
    /// The stripes are counted from the lantern's own middle and divided by its size, so a small
    /// lantern has as many as a large one.
    /// </summary>
    static void Lantern(Sculpture s, V middle, uint paper, float size) =>
        s.Add(Egg(middle, At(.115f, .12f, .115f) * size), Stripes(paper, 0xffe9a0, p => (p.Y - middle.Y) * 20 / size), .2f, .6f)
            .Add(Cylinder(middle - At(0, .135f * size, 0), .05f * size, .27f * size, .012f), DarkWood);

    static Sculpture FeatherHolm()
    {
        var s = Islet().Settle("pine:3", At(.55f, .2f, -.28f), .85f).Settle("chest:3797ee:ffc02e:ffffff:open", At(.60f, .19f, .36f), .6f);
        V nest = At(-.28f, .30f, .05f);
        s.Add(Egg(nest, At(.42f, .1f, .42f)), DarkWood, .05f);
        // The fixed seed gives the same nest each time. OnRim draws three numbers per point, so
        // another draw, or a changed order, alters the twigs that follow.
        var random = new Random(4);
        for (int i = 0; i < 34; i++)
        {
            V OnRim(float turn) => nest + At(MathF.Cos(turn) * Next(random, .40f, .50f), Next(random, -.04f, .15f), MathF.Sin(turn) * Next(random, .40f, .50f));
            // A twig spans .7 radians but the next begins after .55, so they overlap. All 34 go
            // round almost three times.
            s.Add(Rod(OnRim(i * .55f), OnRim(i * .55f + .7f), .042f, .026f), i % 3 == 0 ? 0xbd6e3fu : 0xeeab67, .1f);
        }
        // The egg leans outwards by x radians, which carries its centre sideways, so its foot
        // moves out by .7 of x to make up for it: for -.17, -.119 and -.046 give about -.17.
        foreach (var (x, z, shell) in new[] { (-.17f, .06f, 0xa8e4f4u), (.02f, -.15f, 0xffd75eu), (.16f, .10f, 0xfff6e4u) })
            s.Add(Egg(At(0, .27f, 0), At(.165f, .23f, .165f)).Turn(V.Zero, 0, 0, -x).Move(nest + At(x * .7f, 0, z)), shell, .5f);
        Feather(s, At(-.62f, .38f, -.12f), .55f, 1.15f, 0xffffff);
        Feather(s, At(-.42f, .45f, -.34f), .12f, 1.2f, 0xff9cc0);
        Feather(s, At(-.06f, .42f, -.30f), -.28f, 1, 0xffffff);
        Feather(s, At(-.30f, .16f, .70f), 1.2f, .6f, 0xff9cc0);
        return s.Add(Egg(At(.14f, .22f, .62f), At(.07f, .095f, .07f)), 0xffb8d0, .5f);
    }

    static void Feather(Sculpture s, V foot, float lean, float size, uint colour)
    {
        // Scaling and turning work about the origin, where the quill's foot is, so they must come
        // before the move.
        Solid Placed(Solid part) => part.Scale(size).Turn(V.Zero, 0, 0, lean).Move(foot);
        s.Add(Placed(Rod(At(0, 0, .02f), At(0, .62f, .02f), .018f, .007f)), 0xffd98a);
        for (int i = 0; i < 8; i++)
        {
            // Half the vane's width follows a sine: .075 at the lowest barb, .115 at the fourth
            // and about .05 at the top.
            float wide = .035f + .08f * MathF.Sin((i + 1.5f) * MathF.PI / 9);
            foreach (int side in new[] { -1, 1 })
                s.Add(Placed(Rod(At(0, .14f + i * .06f, 0), At(side * wide * .85f, .24f + i * .06f, 0), .022f, .03f)), colour, .1f, .3f);
        }
    }

    /// <summary>A card of felt with a seam, tilted towards the player.</summary>
    static Sculpture GemCard(uint felt, uint band)
    {
        var s = new Sculpture();
        // Parts are laid out flat and upright about the origin. This leans them sideways in the
        // card's plane, then tips them and lifts them together, so new parts should go through
        // here and not through s.Add.
        void Add(Solid part, uint colour, float gloss) => s.Add(part.Turn(V.Zero, 0, 0, .12f).Turn(V.Zero, -.45f, 0, 0).Move(At(0, .6f, 0)), colour, gloss);
        // The distance to a rectangle with corners of radius .12; wide and high are half sizes
        // that include the corner. On the edge at x = .72 it gives .12 - .12 = 0.
        Solid Sheet(float wide, float high, float z) =>
            Plate((x, y) => new System.Numerics.Vector2(MathF.Max(MathF.Abs(x) - wide + .12f, 0), MathF.Max(MathF.Abs(y) - high + .12f, 0)).Length() - .12f, At(0, 0, z), .035f, .9f);
        Add(Sheet(.72f, .49f, -.02f), Gold, .8f);
        Add(Sheet(.68f, .45f, .01f), felt, .15f);
        Add(Disc(At(0, 0, .03f), .33f, .025f), band, .15f);
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = -4; i <= 4; i++)
                Add(Rod(At(i * .125f - .032f, side * .385f, .048f), At(i * .125f + .032f, side * .385f, .048f), .013f), 0xfff6e4, .2f);
            for (int i = -2; i <= 2; i++)
                Add(Rod(At(side * .61f, i * .135f - .034f, .048f), At(side * .61f, i * .135f + .034f, .048f), .013f), 0xfff6e4, .2f);
            Add(Star(At(side * .47f, side * .22f, .05f), .075f, .02f, .01f), Gold, .8f);
        }
        return s;
    }
}
