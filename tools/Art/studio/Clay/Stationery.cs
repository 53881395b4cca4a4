/*
 * Builds models of writing and painting things, such as a letter, a crayon or a palette, out of
 * simple solids. Stationery puts a function under each name in _makers, so nothing is modelled
 * until that function runs, and each run builds afresh. The methods fill a Sculpture through Add
 * and Block, which change it in place and also return it, so chains and bare statements in loops
 * mix freely. Y is up and positive Z is the front. Box takes a centre and half sizes, while Block
 * takes the middle of its underside and full sizes, so their numbers can't be swapped.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What writes and paints, and what has been written and painted.</summary>
static partial class Sculptures
{
    const uint Paper = 0xfff4de,
        Writing = 0x9a86b8;

    /// <summary>
    /// Must run before these names are looked up. Assigning by key lets a later entry with the same
    /// name replace an earlier one without an error, so names must stay unique. The makers ignore
    /// their argument, so it can't vary the model.
    /// </summary>
    static void Stationery()
    {
        _makers["quill"] = _ => Quill(new Sculpture(), V.Zero, 1.0f, .42f);
        _makers["greatquill"] = _ => GreatQuill().Sized(1.2f);
        _makers["letter"] = _ => Letter().Sized(1.25f);
        _makers["newspaper"] = _ => Newspaper().Sized(1.3f);
        _makers["pencil"] = _ => Laid(Pencil(), .065f, MathF.PI).Sized(1.3f);
        _makers["crayon"] = _ => Laid(Crayon(), .090f, -MathF.PI / 2).Sized(1.2f);
        _makers["paintbrush"] = _ => Laid(Paintbrush(), .060f, 0).Sized(1.3f);
        _makers["scroll"] = _ => Scroll().Sized(1.25f);
        _makers["notebook"] = _ => Notebook().Sized(1.25f);
        _makers["openbook"] = _ => OpenBook().Sized(1.2f);
        _makers["palette"] = _ => Laid(Palette(), .045f, MathF.PI / 4, 1.42f).Sized(1.15f);
        _makers["painting"] = _ => Presented(Painting()).Sized(1.25f);
    }

    static Sculpture GreatQuill()
    {
        var s = new Sculpture()
            .Add(Rock(At(0, .13f, 0), At(.22f, .155f, .22f), 12, .06f).Grounded(), Rise(0x7a4fe0, 0xd9c4ff, 0, .28f), .95f, .12f)
            .Add(Ring(At(0, .265f, 0), .105f, .026f), Gold, .7f)
            .Add(Cylinder(At(0, .225f, 0), .095f, .045f, .01f), 0x3f1f98, .9f, .2f);
        // Quill adds its parts straight into s, so the returned sculpture isn't needed here.
        Quill(s, At(-.02f, .22f, .02f), .92f, .30f);
        // Each star gets a sculpture of its own because Facing works on a whole sculpture;
        // wrapping s instead would take the rock and the quill with it.
        foreach (var (x, y, k) in new[] { (-.20f, .52f, .030f), (.33f, .42f, .024f), (-.10f, .86f, .022f), (.42f, .72f, .028f) })
            s.Add(Facing(new Sculpture().Add(Star(At(x, y, .06f), k * 1.6f, .008f, .004f), 0xfff0a0, .6f, .6f)), V.Zero);
        return s;
    }

    /// <summary>An envelope with a seal.</summary>
    static Sculpture Letter()
    {
        var s = new Sculpture().Add(Box(At(0, .050f, 0), At(.300f, .036f, .215f), .024f), 0xfffaf0, .2f);
        // The point of the flap, just above the envelope's top face at .050 + .036 = .086. Both
        // long folds end here and the seal is placed from it, so moving tip moves them together.
        V tip = At(0, .088f, .035f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Rod(At(x * .275f, .084f, -.195f), tip, .011f), 0xe2b98a, .1f)
                .Add(Rod(At(x * .275f, .084f, .195f), At(x * .075f, .084f, .035f), .008f), 0xe8caa4, .1f);
        return s.Add(Cylinder(tip - At(0, .012f, 0), .082f, .034f, .014f), 0xf0304a, .6f)
            .Add(OnItsBack(Star(V.Zero, .048f, .010f, .006f)).Move(tip + At(0, .024f, 0)), 0xff8a90, .5f);
    }

    /// <summary>Folded twice, with its picture on top.</summary>
    static Sculpture Newspaper()
    {
        var s = new Sculpture();
        // Sheets are .048 thick but only .042 apart, so neighbours overlap by .006 and leave no
        // gap. The u suffixes matter: a choice between two plain int literals is an int, which
        // doesn't convert to the uint colour by itself.
        for (int i = 0; i < 3; i++)
            s.Add(
                Box(At(-.004f * i, .030f + i * .042f, .006f * i), At(.215f, .024f, .290f - i * .006f), .023f),
                i % 2 == 0 ? 0xfff8eau : 0xe8dccbu,
                .1f
            );
        // The upper face of the third sheet is .030 + 2 * .042 + .024 = .138. Starting .001 lower
        // sinks the print slightly, so no slit shows beneath it. Change this whenever the sheets
        // change.
        const float top = .137f;
        s.Block(-.008f, top, -.215f, .340f, .012f, .060f, 0x5a4a7a, .005f).Block(-.085f, top, -.035f, .185f, .012f, .225f, 0x4fb0f4, .005f, .3f);
        s.Add(Egg(At(-.085f, top + .010f, .035f), At(.080f, .008f, .045f)), 0x5cc04a, .2f)
            .Add(Cylinder(At(-.050f, top + .004f, -.085f), .030f, .012f, .004f), 0xffd23c, .3f);
        // Four short lines fill the column right of the picture, from x .04 to .16, while the
        // picture ends at .0075. The two lines after them run the full width below it.
        for (int i = 0; i < 4; i++)
            s.Block(.100f, top, -.125f + i * .060f, .120f, .010f, .024f, Writing, .004f);
        for (int i = 0; i < 2; i++)
            s.Block(-.008f, top, .135f + i * .060f, .340f, .010f, .024f, Writing, .004f);
        return s;
    }

    /// <summary>
    /// Modelled upright around the origin, with neighbouring parts overlapping a little: the rubber
    /// ends at -.295, inside the metal band that starts at -.305. The tip spans .180 to .360 and
    /// turns to lead above .285, a height in this upright frame, so it must move with the cone. The
    /// band's ripples repeat about every .026, roughly three over its height.
    /// </summary>
    static Sculpture Pencil()
    {
        V wood = Colour.Light(0xffd9a4),
            lead = Colour.Light(0x4a3a78);
        return new Sculpture()
            .Add(Hexagon(.070f, .215f, .010f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, -.03f, 0)), 0xffb420, .5f)
            .Add(Cone(At(0, .180f, 0), .064f, .010f, .180f, .006f), p => p.Y > .285f ? lead : wood, .3f)
            .Add(Cylinder(At(0, -.305f, 0), .068f, .075f, .012f).Rough(p => .005f * MathF.Sin(p.Y * 240)), 0xdce6fa, .8f)
            .Add(Cylinder(At(0, -.390f, 0), .064f, .095f, .030f), 0xff6f96, .2f);
    }

    static Sculpture Crayon()
    {
        const uint wax = 0x3fc45a;
        V paper = Colour.Light(0x8ae88a),
            band = Colour.Light(0x1f7a4a);
        // The wrapper runs from -.285 to .155, so its middle is -.065. Measuring from there gives
        // two matching bands, at .065 to .110 and at -.240 to -.195, and puts the oval label
        // midway between them.
        return new Sculpture()
            .Add(Cylinder(At(0, -.34f, 0), .088f, .56f, .020f), wax, .5f)
            .Add(Cone(At(0, .215f, 0), .078f, .034f, .125f, .022f), wax, .5f)
            .Add(Cylinder(At(0, -.285f, 0), .097f, .440f, .010f), p => MathF.Abs(p.Y + .065f) is > .130f and < .175f ? band : paper, .2f)
            .Add(Egg(At(0, -.065f, .088f), At(.050f, .085f, .016f)), 0x1f7a4a, .2f);
    }

    static Sculpture Paintbrush()
    {
        V hair = Colour.Light(0x9a5a3c),
            paint = Colour.Light(0xff5a1e);
        // The two handle rods share the radius .052 where they meet, so the thickest point has no
        // step. The cosine makes the edge of the paint wavy: it starts at .187 where X is 0, but
        // at .223 where X is about .045.
        return new Sculpture()
            .Add(Melt(.03f, Rod(At(0, -.36f, 0), At(0, -.12f, 0), .024f, .052f), Rod(At(0, -.12f, 0), At(0, .06f, 0), .052f, .040f)), 0x5ce0f0, .6f)
            .Add(Cone(At(0, .030f, 0), .046f, .070f, .115f, .010f), BrightSteel, .8f)
            .Add(
                Melt(.03f, Egg(At(0, .215f, 0), At(.100f, .115f, .080f)), Rod(At(0, .23f, 0), At(.012f, .380f, 0), .068f, .012f)),
                p => p.Y + .018f * MathF.Cos(p.X * 70) > .205f ? paint : hair,
                .5f
            );
    }

    /// <summary>Open, on two rollers.</summary>
    static Sculpture Scroll()
    {
        var s = new Sculpture().Add(Box(At(0, .040f, 0), At(.235f, .018f, .205f), .012f), 0xffe6b4, .1f);
        foreach (int x in new[] { -1, 1 })
        {
            // Gives a point on the axis of the current roller; x is captured from the loop, so the
            // same calls serve both sides.
            V Along(float z) => At(x * .235f, .070f, z);
            s.Add(Cylinder(At(0, -.215f, 0), .066f, .430f, .016f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(Along(0)), 0xffd894, .1f)
                .Add(Rod(Along(-.255f), Along(.255f), .032f), 0xa8582f, .4f)
                .Add(Ball(Along(-.275f), .046f), Gold, .7f)
                .Add(Ball(Along(.275f), .046f), Gold, .7f);
        }
        // The last line is shorter and shifted so that its left end still matches the others:
        // -.045 - .085 = -.130, the same as 0 - .130. The space this frees on the right leaves
        // room for the seal.
        for (int i = 0; i < 3; i++)
            s.Block(i == 2 ? -.045f : 0, .054f, -.130f + i * .075f, i == 2 ? .170f : .260f, .012f, .026f, 0xb07a4a, .005f);
        return s.Add(Cylinder(At(.085f, .048f, .120f), .055f, .034f, .014f), 0xf0304a, .6f);
    }

    /// <summary>Bound with rings, and closed by a ribbon.</summary>
    static Sculpture Notebook()
    {
        const uint cover = 0xf2503c;
        // Stacked from the bottom, each layer starting a little inside the one below: cover to
        // .034, pages from .030 to .112, cover from .108 to .142, label from .136. The ribbon is
        // .568 deep against .560 for the covers, so it shows at both ends, and it reaches .150,
        // above the upper cover. A change in one height has to be carried upwards.
        var s = new Sculpture()
            .Block(.010f, 0, 0, .450f, .034f, .560f, cover, .016f, .4f)
            .Block(.012f, .030f, 0, .425f, .082f, .530f, Paper, .008f)
            .Block(.010f, .108f, 0, .450f, .034f, .560f, cover, .016f, .4f)
            .Block(.030f, .136f, -.075f, .240f, .014f, .180f, 0xfff6e4, .006f)
            .Block(.165f, .004f, 0, .040f, .146f, .568f, 0xffc82e, .010f, .3f);
        for (int i = 0; i < 2; i++)
            s.Block(.030f, .146f, -.105f + i * .055f, .160f, .010f, .020f, Writing, .004f);
        for (int i = 0; i < 6; i++)
            s.Add(Ring(V.Zero, .078f, .018f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(-.205f, .078f, -.215f + i * .086f)), 0xe4ecff, .9f);
        return s;
    }

    static Sculpture OpenBook()
    {
        // Half of the pages as they look from the front.
        (float, float)[] leaf =
        [
            (.002f, .020f),
            (.285f, .020f),
            (.290f, .072f),
            (.230f, .098f),
            (.150f, .112f),
            (.080f, .108f),
            (.030f, .088f),
            (.002f, .058f),
        ];
        var s = new Sculpture()
            .Block(0, 0, 0, .640f, .036f, .470f, 0x2f7fe8, .016f, .5f)
            .Add(Rod(At(0, .02f, -.225f), At(0, .02f, .225f), .030f), 0x2f7fe8, .5f);
        foreach (int x in new[] { -1, 1 })
        {
            // Multiplying by x mirrors the half outline for the left page. That also reverses the
            // direction in which the points go round, so Polygon has to accept either direction.
            var outline = Polygon([.. leaf.Select(c => (c.Item1 * x, c.Item2))]);
            s.Add(Plate(outline, V.Zero, .210f, .32f, .008f), 0xfff8e8, .1f);
            for (int i = 0; i < 4; i++)
            {
                float z = -.130f + i * .078f;
                // The left page skips its first two lines, at z -.130 and -.052, because the star
                // lies there. The remaining two are at .026 and .104.
                if (x < 0 && i < 2)
                    continue;
                // Two rods bend each line at x .150, the highest point of the page outline, so the
                // writing follows the curve instead of cutting through it.
                s.Add(
                    Melt(
                        .002f,
                        Rod(At(x * .070f, .104f, z), At(x * .150f, .110f, z), .010f),
                        Rod(At(x * .150f, .110f, z), At(x * .235f, .094f, z), .010f)
                    ),
                    Writing,
                    .1f
                );
            }
        }
        return s.Add(OnItsBack(Star(V.Zero, .078f, .014f, .008f)).Move(At(-.150f, .112f, -.090f)), 0xffb41e, .5f)
            .Add(Lock([At(0, .075f, -.20f), At(.008f, .070f, .10f), At(.016f, .074f, .212f), At(.030f, .030f, .262f)], .022f, .020f), 0xf0304a, .4f);
    }

    static Sculpture Palette()
    {
        static float Far(float x, float y) => MathF.Sqrt(x * x + y * y);
        // Signed distance to the edge: negative on the board, positive off it. Taking the larger
        // value cuts the bite and the thumb hole out of the oval. At the centre of the hole,
        // (.150, -.100), the last term is .052, so the point is outside; at the origin the result
        // is about -.128, inside. The factor .27 stays below the shorter half axis .29, so the
        // oval's distance isn't overstated.
        static float Outline(float x, float y)
        {
            float board = (Far(x / .36f, y / .29f) - 1) * .27f,
                bite = .085f - Far(x - .245f, y + .255f);
            return MathF.Max(MathF.Max(board, bite), .052f - Far(x - .150f, y + .100f));
        }
        var s = new Sculpture().Add(Plate(Outline, V.Zero, .034f, .38f, .018f), 0xf4bc78, .4f);
        var dabs = new (float X, float Y, uint Colour)[]
        {
            (-.240f, -.045f, 0xf0304a),
            (-.205f, .090f, 0xff9a1e),
            (-.085f, .175f, 0xffe03c),
            (.060f, .180f, 0x3fc45a),
            (.190f, .110f, 0x2f8ff0),
            (-.130f, -.165f, 0x8a4be0),
        };
        foreach (var (x, y, colour) in dabs)
            s.Add(Egg(At(x, y, .036f), At(.062f, .058f, .036f)), colour, .8f);
        return s.Add(Egg(At(.010f, .005f, .036f), At(.070f, .060f, .014f)), 0xfffaf0, .6f);
    }

    /// <summary>It leans on an easel.</summary>
    static Sculpture Painting()
    {
        V sky = Colour.Light(0x74ccff),
            far = Colour.Light(0x3fa86a),
            near = Colour.Light(0x8ad84a),
            sun = Colour.Light(0xffe04a),
            cloud = Colour.Light(0xffffff);
        // The first match wins, so the order runs from nearest to farthest. The sun's lower edge
        // is at about .058, but the far hill rises to about .069 there, so the hill hides it;
        // testing the sun first would put it in front. Dividing by 4 makes the cloud twice as wide
        // as it is high. Points are in the picture's own flat frame.
        V Paint(V p) =>
            p.Y < -.045f + .035f * MathF.Sin(p.X * 9 + 2) ? near
            : p.Y < .015f + .055f * MathF.Sin(p.X * 12) ? far
            : (p.X - .115f) * (p.X - .115f) + (p.Y - .105f) * (p.Y - .105f) < .0022f ? sun
            : (p.X + .10f) * (p.X + .10f) / 4 + (p.Y - .115f) * (p.Y - .115f) < .0009f ? cloud
            : sky;
        // The fronts step forward, .030, then .040, then .044, while the boxes get smaller, so
        // each shows inside the one before.
        var picture = new Sculpture()
            .Add(Box(V.Zero, At(.285f, .235f, .030f), .022f), 0xffb41e, .6f)
            .Add(Box(At(0, 0, .014f), At(.240f, .190f, .026f), .012f), 0xd87a1e, .4f)
            .Add(Box(At(0, 0, .018f), At(.222f, .172f, .026f), .006f), Paint, .3f);
        foreach (int x in new[] { -1, 1 })
        foreach (int y in new[] { -1, 1 })
            picture.Add(Ball(At(x * .262f, y * .212f, .014f), .042f), Gold, .7f);
        const uint wood = 0xb8683a;
        // The finished picture is tilted as one piece, so the painted scene and corner balls can
        // be laid out flat. With a lean of .32 its lower edge comes to about .455 - .235 * .949 =
        // .232, which is the top of the shelf at .210 + .022. Change the height, lean or shelf
        // together.
        var s = new Sculpture().Add(picture, At(0, .455f, .030f), 1, 0, .32f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Rod(At(x * .190f, 0, .150f), At(x * .050f, .77f, -.130f), .026f), wood, .3f);
        return s.Add(Rod(At(0, 0, -.20f), At(0, .75f, -.13f), .026f), wood, .3f)
            .Add(Box(At(0, .210f, .120f), At(.235f, .022f, .050f), .014f), wood, .3f);
    }
}
