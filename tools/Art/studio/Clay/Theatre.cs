/*
 * Registers the stage and its scenery in the _makers table: frame and board, tent, cottage,
 * plants, sun, sandwich and the loose parts of eyes. Theatre stores lambdas that build a figure on
 * demand, some with a colour or a number read from the recipe r. Proscenium and Playboard work in
 * pixels and share Rosette; their makers shrink them by TheatrePixels. Puppet is public and stands
 * apart from the table: it takes a friend from _friends and returns either the body or one part of
 * the arm, with the joint at the origin.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    /// <summary>Frame and board of the theatre are sculpted in pixels, and then shrunk to the size that the light is made for.</summary>
    public const float TheatrePixels = 400;

    static void Theatre()
    {
        // Shrinking comes last, so every number inside both methods is in pixels: the opening of
        // 1280 becomes 3.2 wide.
        _makers["proscenium"] = _ => Proscenium().Sized(1 / TheatrePixels);
        _makers["playboard"] = _ => Playboard().Sized(1 / TheatrePixels);
        _makers["tent"] = r => Tent(r.Colour(1, 0x4fc24a));
        _makers["walls"] = _ => BareWalls();
        _makers["roof"] = _ => LooseRoof();
        _makers["trunk"] = _ => Facing(TallTrunk());
        _makers["crown"] = _ => Facing(Crown());
        _makers["sprout"] = _ => Facing(Sprout());
        _makers["seedbed"] = _ => Facing(Seedbed());
        _makers["tuft"] = r => Facing(Tuft(r.Colour(1, 0xffffff)));
        _makers["sun"] = _ => Facing(Sun());
        _makers["lunch"] = r => Facing(Lunch(r.Number(1, 0)));
        _makers["flagpole"] = _ => new Sculpture().Add(Rod(V.Zero, At(0, .6f, 0), .026f), Stripes(White, 0xe8355c, p => p.Y * 12), .4f).Add(Ball(At(0, .62f, 0), .045f), Gold, .8f);
        _makers["eyeball"] = _ => new Sculpture().Add(Egg(At(0, .2f, 0), At(.17f, .2f, .17f)), 0xffffff, .5f, .45f);
        _makers["pupil"] = _ =>
            Facing(new Sculpture().Add(Egg(At(0, .2f, 0), At(.16f, .2f, .1f)), 0x2f2250, .6f).Add(Ball(At(.05f, .29f, .08f), .055f), 0xffffff, .5f, .9f));
    }

    /// <summary>Two fluted pillars and a lintel around an opening of 1280 x 720, whose middle is the origin.</summary>
    static Sculpture Proscenium()
    {
        const uint wood = 0xd98a4a,
            dark = 0x9c5433,
            blue = 0x5a48b8;
        var s = new Sculpture().Add(Box(At(0, 392, 0), At(772, 40, 30), 14), wood, .3f).Add(Box(At(0, 432, 8), At(776, 12, 40), 11), dark, .35f);
        s.Add(Rod(At(-650, 358, 30), At(650, 358, 30), 8), Gold, .8f);
        // For negative odd i the remainder is -1, which is still not 0, so stars and balls
        // alternate on both sides of the middle.
        for (int i = -15; i <= 15; i++)
            s.Add(i % 2 == 0 ? Star(At(i * 42, 394, 30), 16, 6, 4) : Ball(At(i * 42, 394, 28), 7), Gold, .8f);
        foreach (int side in new[] { -1, 1 })
        {
            float x = side * 706;
            s.Add(Box(At(x, 20, -10), At(68, 380, 30), 12), dark, .25f).Add(Rod(At(side * 642, -360, 24), At(side * 642, 358, 24), 8), Gold, .8f);
            // Depth falls with the square of the distance, 34, 30 and 18, so the five flutes make
            // a rounded front.
            for (int flute = -2; flute <= 2; flute++)
                s.Add(Rod(At(x + flute * 19, -260, 34 - flute * flute * 4), At(x + flute * 19, 290, 34 - flute * flute * 4), 13), wood, .35f);
            // The sign moves the second box outwards from the shaft: down from -262, up from 292.
            foreach (float y in new[] { -262, 292 })
                s.Add(Box(At(x, y, 24), At(60, 10, 34), 9), Gold, .8f).Add(Box(At(x, y + MathF.Sign(y) * 24, 20), At(68, 15, 36), 10), wood, .3f);
            s.Add(Egg(At(x, 16, 44), At(40, 56, 14)), Gold, .8f).Add(Egg(At(x, 16, 52), At(30, 45, 12)), blue, .7f).Add(Star(At(x, 16, 64), 22, 6, 4), Gold, .8f);
            Rosette(s, At(x, 388, 44), 1);
        }
        return s;
    }

    /// <summary>The front board, 1560 wide, with its upper edge at the origin and the footlights on it.</summary>
    static Sculpture Playboard()
    {
        var s = new Sculpture()
            .Add(Box(At(0, -76, 0), At(772, 62, 30), 14), 0xd98a4a, .3f)
            .Add(Box(At(0, -13, 14), At(780, 13, 40), 12), 0x9c5433, .35f)
            .Add(Box(At(0, -134, 10), At(776, 10, 36), 9), 0x9c5433, .35f)
            .Add(Box(At(0, -77, 24), At(612, 38, 10), 10), Gold, .8f)
            .Add(Box(At(0, -77, 30), At(605, 31, 7), 7), 0x5a48b8, .2f);
        for (int i = -4; i <= 4; i++)
        {
            s.Add(Ball(At(i * 134, 4, 44), 15), 0xfff0b0, .6f, .85f);
            // The box keeps only what is below y = -1, which makes an open cup. The lamp reaches
            // up to 19 and so shows above it.
            s.Add(Egg(At(i * 134, -4, 50), At(25, 20, 18)) & Box(At(i * 134, -18, 50), At(30, 17, 30), 3), Gold, .8f);
        }
        foreach (int side in new[] { -1, 1 })
            Rosette(s, At(side * 700, -76, 34), .88f);
        return s;
    }

    /// <summary>
    /// Adds to the sculpture it is given and returns nothing, so it relies on Add working in place.
    /// Each petal is made to the right of the middle and turned about at in steps of 45 degrees;
    /// the ball covers their inner ends.
    /// </summary>
    static void Rosette(Sculpture s, V at, float size)
    {
        for (int i = 0; i < 8; i++)
            s.Add(Egg(at + At(32 * size, 0, 0), At(22, 14, 12) * size).Turn(at, 0, 0, i * MathF.Tau / 8), Gold, .8f);
        s.Add(Ball(at + At(0, 0, 6), 19 * size), 0xe8355c, .9f);
    }

    /// <summary>
    /// The dark gable ends at z = .37, .03 in front of the cloth, so it shows as the entrance. The
    /// corner at -x, -z has no seam, so a view from there would show it bare.
    /// </summary>
    static Sculpture Tent(uint cloth) =>
        new Sculpture()
            .Add(Gable(V.Zero, .36f, .56f, .34f, .035f), cloth, .2f)
            .Add(Gable(At(0, 0, .31f), .20f, .35f, .06f, .015f), 0x2e3a52, .1f)
            .Add(Rod(At(0, .55f, -.38f), At(0, .55f, .38f), .026f), Wood)
            // cream seams set the cloth off from the meadow
            .Add(Rod(At(-.345f, .03f, .335f), At(-.02f, .535f, .335f), .022f), 0xfff3c8)
            .Add(Rod(At(.345f, .03f, .335f), At(.02f, .535f, .335f), .022f), 0xfff3c8)
            .Add(Rod(At(.345f, .03f, -.335f), At(.02f, .535f, -.335f), .022f), 0xfff3c8)
            .Add(Rod(At(-.23f, .02f, .37f), At(-.01f, .37f, .365f), .038f, .014f), 0xfff3c8)
            .Add(Rod(At(.23f, .02f, .37f), At(.01f, .37f, .365f), .038f, .014f), 0xfff3c8);

    /// <summary>A cottage without its roof, which is a figure of its own in the film.</summary>
    static Sculpture BareWalls()
    {
        var s = new Sculpture().Block(0, 0, 0, .84f, .05f, .84f, Stone).Block(0, .04f, 0, .74f, .46f, .74f, 0xffd98a, .03f);
        foreach (var (x, z) in new[] { (-.36f, .36f), (.36f, .36f), (.36f, -.36f) })
            s.Block(x, .04f, z, .07f, .46f, .07f, Wood);
        s.Add(Box(At(-.13f, .19f, .37f), At(.095f, .15f, .02f)), 0x3797ee).Add(Ball(At(-.08f, .19f, .395f), .016f), Gold, .8f);
        foreach (var (side, along) in new[] { (Side.Front, .16f), (Side.Right, -.15f), (Side.Right, .15f) })
        {
            // Gives half sizes as seen from the front of a window; on the right side width and
            // depth change places.
            V Half(float wide, float high, float deep) => side == Side.Front ? At(wide, high, deep) : At(deep, high, wide);
            s.Add(Box(On(side, along, .31f, .37f), Half(.09f, .09f, .014f), .012f), White).Add(Box(On(side, along, .31f, .378f), Half(.068f, .068f, .012f), .01f), Glass, .8f);
            s.Add(Box(On(side, along, .19f, .39f), Half(.10f, .025f, .03f), .012f), 0xe8355c);
            for (int i = -1; i <= 1; i++)
                s.Add(Ball(On(side, along + i * .058f, .225f, .40f), .028f), i == 0 ? 0xffa9c4 : Leaf);
        }
        return s;
    }

    /// <summary>
    /// Built from y = 0, while the walls of BareWalls end at .50, so it has to be lifted by about
    /// that much to sit on them. The chimney starts inside the slope, which hides its foot.
    /// </summary>
    static Sculpture LooseRoof() =>
        new Sculpture().Add(Hip(V.Zero, .47f, .47f, .50f, .04f), 0xd9573f).Block(.20f, .15f, -.16f, .11f, .33f, .11f, DarkWood).Block(.20f, .46f, -.16f, .15f, .05f, .15f, White);

    static Sculpture TallTrunk()
    {
        V Bend(int i) => At(.035f * MathF.Sin(i * 1.3f), i * .25f, 0);
        // Each rod ends as thick as the next one begins: the first goes from .10 to .095, and the
        // second starts at .095. Both also share the point Bend(i + 1).
        var s = new Sculpture().Add(Melt(.03f, [.. Enumerable.Range(0, 8).Select(i => Rod(Bend(i), Bend(i + 1), .10f - i * .005f, .095f - i * .005f))]), 0xa5623c, .15f);
        for (int i = 2; i < 8; i++)
        {
            float side = i % 2 * 2 - 1;
            // The leaf is set aside first and then turned about the origin, so its inner end stays
            // near the trunk when Move brings it to the joint. Even joints have it on the left,
            // odd ones on the right.
            s.Add(Egg(At(side * .19f, 0, 0), At(.12f, .05f, .04f)).Turn(V.Zero, 0, 0, side * .5f).Move(Bend(i)), Leaf);
        }
        return s;
    }

    static Sculpture Crown()
    {
        // The fixed seed gives the same crown on every call. The puffs draw their sizes in turn,
        // so changing a count also changes the sizes of those after it.
        var random = new Random(5);
        var puffs = new List<Solid> { Egg(At(0, .36f, 0), At(.52f, .30f, .3f)) };
        // The smaller a ring is, the further it comes forward, which rounds the crown towards the
        // player.
        foreach (var (count, reach, z) in new[] { (13, 1f, .04f), (8, .62f, .2f), (3, .24f, .27f) })
            for (int i = 0; i < count; i++)
                puffs.Add(Ball(At(.48f * reach * MathF.Cos(i * MathF.Tau / count), .36f + .25f * reach * MathF.Sin(i * MathF.Tau / count), z), Next(random, .125f, .16f)));
        return new Sculpture().Add(Melt(.02f, [.. puffs]), Rise(0x4c9a3a, 0xa5dc54, .05f, .65f), .15f);
    }

    static Sculpture Sprout()
    {
        var s = new Sculpture().Add(Rod(V.Zero, At(0, .22f, 0), .022f), Leaf);
        foreach (int side in new[] { -1, 1 })
            s.Add(Egg(At(side * .10f, 0, 0), At(.11f, .055f, .03f)).Turn(V.Zero, 0, 0, side * .55f).Move(At(0, .21f, 0)), 0x8fdc4a, .4f);
        return s;
    }

    static Sculpture Seedbed()
    {
        var s = new Sculpture().Add(Egg(V.Zero, At(.42f, .15f, .26f)).Grounded(), 0xb97a4e, .05f);
        foreach (var (x, y, z) in new[] { (-.30f, .05f, .14f), (.26f, .06f, .15f), (-.12f, .04f, .24f), (.38f, .02f, .1f), (.1f, .02f, .26f) })
            s.Add(Ball(At(x, y, z), .04f), 0x9c5f3c, .05f);
        foreach (float x in new[] { -.09f, 0, .09f })
            s.Add(Egg(V.Zero, At(.024f, .04f, .024f)).Turn(V.Zero, 0, 0, -x * 5).Move(At(x, .155f, .06f)), 0x5b3a2e, .7f);
        return s;
    }

    static Sculpture Tuft(uint petals)
    {
        var s = new Sculpture();
        // For odd i the remainder takes the sign of i, so those blades step back on the left and
        // forward on the right. The height falls from .36 in the middle to .21 at the ends.
        for (int i = -3; i <= 3; i++)
            s.Add(Blade(At(i * .035f, 0, i % 2 * .03f), At(i * .085f, .36f - Math.Abs(i) * .05f, .04f), .036f), i % 2 == 0 ? 0x5fb83au : 0x7fd048);
        foreach (V head in new[] { At(-.12f, .40f, .08f), At(.15f, .30f, .10f) })
        {
            s.Add(Rod(At(head.X * .3f, 0, .05f), head, .011f), Leaf).Add(Ball(head + At(0, 0, .025f), .03f), Gold);
            for (int i = 0; i < 6; i++)
                s.Add(Ball(head + At(.052f * MathF.Cos(i * MathF.Tau / 6), .052f * MathF.Sin(i * MathF.Tau / 6), .01f), .031f), petals);
        }
        return s;
    }

    /// <summary>It basks with closed eyes.</summary>
    static Sculpture Sun()
    {
        V middle = At(0, .5f, 0);
        const float radius = .315f,
            thick = .19f;
        const uint ink = 0x6a2440;
        var s = new Sculpture();
        for (int i = 0; i < 12; i++)
        {
            float far = i % 2 == 0 ? .035f : 0;
            // Made pointing straight up from the origin, so that turning it there sends it
            // outwards; the move then sets it .11 behind the middle of the face.
            var ray = Melt(.11f, Egg(At(0, .28f + far, 0), At(.108f, .10f, .08f)), Ball(At(0, .40f + far, 0), .038f));
            s.Add(ray.Turn(V.Zero, 0, 0, i * MathF.Tau / 12).Move(middle - At(0, 0, .11f)), i % 2 == 0 ? 0xff942au : 0xffb22eu, .35f, .12f);
        }
        // Finds the depth at which the face's surface lies over x and y, so the features sit on
        // its curve. The point has to be within radius of the middle, or the root is of a negative
        // number.
        V OnFace(float x, float y) => middle + At(x, y, thick * MathF.Sqrt(1 - (x * x + y * y) / (radius * radius)));
        Solid Bow(float x, float y, float size, float from, float to) =>
            Curve([.. Enumerable.Range(0, 7).Select(i => from + (to - from) * i / 6).Select(a => OnFace(x + size * MathF.Cos(a), y + size * MathF.Sin(a)))], .015f, .015f);
        s.Add(Egg(middle, At(radius, radius, thick)), Rise(0xffb81e, 0xffe04e, .2f, .75f), .4f, .15f);
        // From .25 to π - .25 an arc runs over the top, which makes a closed eye. The mouth below
        // runs from π to τ, the lower half of the circle, and so smiles.
        foreach (int side in new[] { -1, 1 })
            s.Add(Bow(side * .105f, .035f, .050f, .25f, MathF.PI - .25f), ink, .4f).Add(Egg(OnFace(side * .195f, -.050f), At(.046f, .030f, .018f)), 0xff8a5a, .1f, .15f);
        return s.Add(Bow(0, -.020f, .095f, MathF.PI + .45f, MathF.Tau - .45f), ink, .4f);
    }

    /// <summary>A sandwich that leans towards the audience. The first bite is taken from the left, the second and greedier one from the right.</summary>
    static Sculpture Lunch(int bites)
    {
        (float X, float Y, float Radius)[][] teeth =
        [
            [(-.32f, .16f, .11f), (-.28f, .01f, .11f), (-.33f, -.14f, .11f)],
            [(.18f, .22f, .13f), (.14f, .03f, .13f), (.18f, -.16f, .13f), (.36f, .02f, .25f)],
        ];
        // Take accepts any number: 0 or less leaves the sandwich whole, and more than 2 takes no
        // more than both bites.
        var gone = teeth.Take(bites).SelectMany(b => b).ToList();
        // bites are wider in front, so that the audience sees what is in the bread
        float Eaten(V p, float x, float y, float radius) => (radius + p.Z * .12f - At(p.X - x, p.Y - y, 0).Length()) * .9f;
        // Eaten is positive inside a bite, so the greatest value is negative only where no bite
        // reaches, and Within keeps that. Starting from -1 makes every place count as kept when
        // there are no bites. Each bite runs through along z and widens by .12 for each 1 towards
        // the audience.
        var rest = new Solid(p => gone.Aggregate(-1f, (most, t) => MathF.Max(most, Eaten(p, t.X, t.Y, t.Radius))), V.Zero, 2);
        V crumb = Colour.Light(0xffedc8),
            toast = Colour.Light(0xf2b970);
        // the bread is puffed up and toasted in the middle
        var whole = BareSandwich()
            .Add(
                Box(At(0, .258f, 0), At(.212f, .030f, .212f), .028f).Rough(p => -.020f * MathF.Cos(p.X * 7) * MathF.Cos(p.Z * 7)),
                p => V.Lerp(crumb, toast, Colour.Step(.19f, .02f, At(p.X, 0, p.Z).Length()) * .6f),
                .2f
            );
        // The inner sculpture sinks the bread by .14, to about half its height, and turns its
        // corner to the front; the outer one then leans it about that middle. Within comes last,
        // so the bites are placed on the leaning sandwich as the audience sees it.
        return new Sculpture().Add(new Sculpture().Add(whole, At(0, -.14f, 0), 1, -MathF.PI / 4), V.Zero, 1, 0, -.45f).Within(rest);
    }

    /// <summary>A friend whose left arm is a figure of its own, so that it can move.</summary>
    /// <param name="part">Empty: himself without it. "arm" hangs from its shoulder; "sleeve" does too, and ends at the elbow, from which "forearm" hangs.</param>
    public static Sculpture Puppet(string name, string part)
    {
        // An unknown name fails here, and the exception carries the names that do exist.
        if (!_friends.TryGetValue(name, out var make))
            throw new RecipeException($"No friend is called '{name}'", name, _friends.Keys);
        var friend = make();
        if (part == "")
            return Facing(friend.Speaking("onearmed"));
        V shoulder = At(.13f, .345f, 0);
        // The whole arm is bent, but sleeve and forearm are cut from a straight one with shoulder,
        // elbow and hand at y = .345. Both have to use the same elbow, or the halves would not
        // meet. A wrong part also gets this far and fails only in the switch.
        var (elbow, hand) = part == "arm" ? (At(.285f, .310f, 0), At(.430f, .375f, 0)) : (At(.300f, .345f, 0), At(.460f, .345f, 0));
        var arm = new Sculpture().Arm(friend.Sleeve, friend.Skin, elbow, hand);
        // Both halves end in the same circle round the elbow, so that they fit at any angle.
        Sculpture Half(int side) => arm.Within(new(p => MathF.Min(side * (p.X - elbow.X), At(p.X - elbow.X, p.Y - elbow.Y, 0).Length() - .061f), elbow, 1));
        // Half keeps what is on its side of the elbow or within .061 of it. Taking the smaller
        // distance joins the two, so sleeve and forearm both contain the round joint and overlap
        // there.
        return part switch
        {
            "arm" => HungBy(shoulder, arm),
            "sleeve" => HungBy(shoulder, Half(1)),
            "forearm" => HungBy(elbow, Half(-1)),
            _ => throw new RecipeException($"A puppet has no '{part}'."),
        };

        // The limb is scaled by SpeakingSize and moved by the joint scaled alike, with its sign
        // reversed, so the joint lands exactly on the origin. Turning the figure then turns it
        // about that joint.
        static Sculpture HungBy(V joint, Sculpture limb) => Facing(new Sculpture().Add(limb, -joint * Friend.SpeakingSize, Friend.SpeakingSize));
    }
}
