using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>From canoe to steamer. All lie in their pool with the bow to the lower right.</summary>
static partial class Sculptures
{
    static void Boats()
    {
        _makers["canoe"] = _ => Canoe();
        _makers["sailboat"] = _ => SailingBoat();
        _makers["cutter"] = _ => Cutter();
        _makers["ferry"] = _ => Ferry();
        _makers["steamer"] = _ => Steamer();
    }

    /// <summary>A hull with a sharp bow and a round stern, and a coloured stripe along its upper edge, which rises by the lift towards both ends.</summary>
    static void Painted(Sculpture s, float length, float wide, float high, float lift, uint paint, uint stripe, bool isOpen = false)
    {
        V low = Colour.Light(paint),
            top = Colour.Light(stripe);
        // The hull's own measure is too short from afar, where its shadow would spread: there the box around it is nearer to the truth.
        var around = Box(At(0, (high + lift) / 2, 0), At(length, (high + lift) / 2, wide) + new V(.012f), .012f).Distance;
        Solid Shell(float shrink) =>
            new(
                p =>
                {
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
        s.Add(
            isOpen ? Shell(0) - Shell(.028f).Move(At(0, .05f, 0)) : Shell(0),
            p => p.Y - lift * p.X * p.X / (length * length) > high * .66f ? top : low,
            .4f
        );
    }

    static Sculpture Canoe()
    {
        var s = new Sculpture();
        Painted(s, .35f, .115f, .115f, .050f, 0xf0803a, 0xffc45a, true);
        s.Add(Box(At(-.03f, .055f, 0), At(.19f, .012f, .070f), .008f), 0xb8733f);
        foreach (float x in new[] { -.17f, .15f })
            s.Add(Box(At(x, .110f, 0), At(.032f, .013f, .098f), .010f), 0xffe2b0, .3f);
        V grip = At(-.15f, .235f, -.19f),
            blade = At(.10f, .115f, .23f);
        var leaf = Plate((x, y) => (new System.Numerics.Vector2(x * 2, y).Length() - .105f) * .5f, V.Zero, .014f, .11f, .012f);
        s.Add(Rod(grip, blade, .016f), 0xffe2b0, .3f)
            .Add(Rod(grip + At(-.03f, 0, 0), grip + At(.03f, 0, 0), .018f), 0xf0483c, .3f)
            .Add(leaf.Turn(V.Zero, MathF.PI / 2 + .28f, .54f, 0).Move(blade + At(.02f, -.01f, .04f)), 0xf0483c, .4f);
        // nearer to the player, or the stern would hide the far shore
        var pool = new Sculpture();
        Wave(pool, .50f, .37f);
        return pool.Add(s, At(.080f, 0, .050f));
    }

    static Sculpture SailingBoat()
    {
        var s = new Sculpture();
        Wave(s, .46f, .35f);
        Painted(s, .33f, .145f, .135f, .08f, 0xf0483c, 0xfff6e8, true);
        s.Add(Box(At(-.02f, .085f, 0), At(.20f, .012f, .10f), .008f), 0xe0a45e);
        s.Add(Rod(At(.05f, .07f, 0), At(.05f, .78f, 0), .018f), Wood).Add(Rod(At(.05f, .215f, .01f), At(-.30f, .215f, .07f), .016f), Wood);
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
        s.Block(-.03f, .155f, 0, .64f, .125f, .300f, 0xfff8ee, .03f).Block(-.04f, .275f, 0, .68f, .028f, .335f, 0x2f8fe8, .012f);
        s.Block(-.02f, .30f, 0, .44f, .110f, .235f, 0xfff8ee, .03f).Block(-.02f, .405f, 0, .48f, .026f, .270f, 0x2f8fe8, .012f);
        for (int i = 0; i < 5; i++)
            s.Panel(Side.Front, -.26f + i * .115f, .215f, .152f, .038f, .034f, .008f, Glass, .8f, .25f);
        s.Panel(Side.Front, -.02f, .358f, .119f, .19f, .028f, .008f, Glass, .8f, .25f)
            .Panel(Side.Right, 0, .358f, .202f, .095f, .028f, .008f, Glass, .8f, .25f);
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
        s.Add(Disc(axle, .165f, .045f, .015f) & Box(axle + At(0, .12f, 0), At(.3f, .12f, .1f), .001f), 0xfff8ee, .4f)
            .Add(Disc(axle + At(0, 0, .012f), .125f, .045f, .010f) & Box(axle + At(0, .12f, 0), At(.3f, .12f, .1f), .001f), 0xd8344a, .3f);
        for (int i = 0; i < 5; i++)
            s.Add(
                Rod(axle + At(0, .005f, .055f), axle + At(.125f * MathF.Cos(i * MathF.PI / 4), .125f * MathF.Sin(i * MathF.PI / 4), .055f), .012f),
                Gold,
                .6f
            );
        foreach (var (x, high) in new[] { (-.20f, .24f), (-.03f, .27f) })
            s.Add(Cylinder(At(x, .31f, 0), .052f, high, .012f), p => Colour.Light(p.Y > .25f + high ? 0x3a3f63u : 0xd8344au), .5f);
        foreach (var (x, y, r) in new[] { (-.04f, .655f, .060f), (-.11f, .735f, .075f), (-.21f, .655f, .048f) })
            s.Add(Ball(At(x, y, 0), r), 0xfaf7ff, .1f, .25f);
        return s;
    }
}
