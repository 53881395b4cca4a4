using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Whoever swims past at the feast of tides. The water begins at the ground.</summary>
static partial class Sculptures
{
    static void SeaAnimals()
    {
        _makers["shrimp"] = _ => Shrimp();
        _makers["herring"] = _ => Herring();
        _makers["reeffish"] = _ => ReefFish();
        _makers["puffer"] = _ => Puffer();
        _makers["octopus"] = _ => Octopus();
        _makers["seal"] = _ => Seal();
        _makers["dolphin"] = _ => Dolphin();
        _makers["whale"] = _ => Whale();
    }

    static Sculpture Smile(this Sculpture head, V middle, float wide, uint colour) =>
        head.Add(Bent(middle + At(-wide, wide * .4f, -wide * .35f), middle + At(0, -wide * .6f, wide * .2f), middle + At(wide, wide * .4f, -wide * .35f), .035f), colour, .2f);

    static Sculpture Shrimp()
    {
        const uint coral = 0xff6f52,
            light = 0xffb08a;
        var body = new Sculpture();
        for (int i = 0; i < 6; i++)
        {
            float a = i * .42f;
            body.Add(Egg(At(0, .02f + .20f * MathF.Cos(a - .15f), .10f - .20f * MathF.Sin(a)), At(.098f - i * .009f, .098f - i * .010f, .085f - i * .006f)).Grounded(), i % 2 == 0 ? coral : light, .4f);
        }
        foreach (int side in new[] { -1, 1 })
            body.Add(Curve([At(side * .04f, .30f, .22f), At(side * .13f, .44f, .24f), At(side * .24f, .44f, .10f), At(side * .28f, .38f, -.06f)], .013f, .008f), coral, .3f)
                .Add(Rod(At(side * .06f, .12f, .18f), At(side * .09f, 0, .23f), .020f).Grounded(), light, .3f);
        var head = Head(Marked(coral, (Both(Ball(At(.72f, -.20f, .58f), .20f)), 0xff9a8a)), At(.96f, .90f, 1), Rod(At(0, .40f, .50f), At(0, .62f, 1.10f), .20f, .04f)).Eyes(At(.48f, .16f, .80f), .24f).Smile(At(0, -.34f, .92f), .20f, 0x8a2f40);
        return Whole(body, head, At(0, .215f, .165f), .125f);
    }

    /// <summary>A fish along z, its tail behind.</summary>
    static Sculpture Fish(Func<V, V> coat, uint fins, V half, V middle, float lift)
    {
        Solid Lean(Solid s) => s.Turn(V.Zero, -lift, 0, 0).Move(middle);
        Solid Fin(V from, V to, float wide, float end) => Lean(Rod(from, to, wide, end) & Box((from + to) / 2, At(.020f, 1, 1), .01f));
        return new Sculpture()
            .Add(Lean(Melt(.05f, Egg(V.Zero, half), Rod(At(0, 0, -half.Z * .5f), At(0, .01f, -half.Z * 1.15f), half.Y * .42f, half.Y * .22f))).Grounded(), p => coat(p - middle), .5f)
            .Add(Melt(.02f, Fin(At(0, .02f, -half.Z * 1.15f), At(0, .12f, -half.Z * 1.50f), .040f, .050f), Fin(At(0, 0, -half.Z * 1.15f), At(0, -.10f, -half.Z * 1.46f), .040f, .046f)).Grounded(), fins, .4f)
            .Add(Fin(At(0, half.Y * .80f, half.Z * .10f), At(0, half.Y * 1.30f, -half.Z * .42f), .075f, .040f).Grounded(), fins, .4f)
            .Add(Both(Lean(Egg(V.Zero, At(.018f, .050f, .075f)).Turn(V.Zero, -.5f, -.7f, 0).Move(At(half.X * 1.12f, -half.Y * .12f, -half.Z * .06f)))).Grounded(), fins, .4f);
    }

    static Sculpture Herring() =>
        new Sculpture().Add(
            Fish(Marked(0x3f9af0, (Below(-.01f), 0xeaf6ff)), 0x2a6fd0, At(.115f, .120f, .220f), At(0, .200f, .04f), .42f)
                .Add(new Sculpture().Eyes(At(.62f, .24f, .76f), .20f, White).Smile(At(0, -.22f, 1.02f), .20f, 0x2a4a8a), At(0, .270f, .130f), .125f, .12f, .40f),
            V.Zero,
            1,
            -.05f
        );

    static Sculpture ReefFish() => new();

    static Sculpture Puffer() => new();

    static Sculpture Octopus()
    {
        const uint violet = 0xa070ec,
            light = 0xe0c0ff;
        var s = new Sculpture();
        for (int i = 0; i < 7; i++)
        {
            float a = i * MathF.Tau / 7 + .35f;
            V Out(float far, float y, float turn = 0) => At(MathF.Sin(a + turn) * far, y, MathF.Cos(a + turn) * far);
            s.Add(Curve([Out(.09f, .10f), Out(.20f, .045f), Out(.285f, .05f, .15f), Out(.30f, .12f, .42f)], .062f, .026f).Grounded(), violet, .4f);
        }
        var head = Head(Marked(violet, (Both(Ball(At(.72f, -.34f, .62f), .19f)), 0xff8fc0), (Ball(At(.42f, .74f, .36f), .15f), light), (Ball(At(.64f, .52f, .36f), .09f), light)), At(1, 1.04f, .96f)).Eyes(At(.40f, -.02f, .90f), .23f).Smile(At(0, -.40f, .90f), .17f, 0x5a3090);
        return Whole(s, head, At(0, .265f, 0), .190f, .55f, .15f);
    }

    static Sculpture Seal() => new();

    static Sculpture Dolphin() => new();

    static Sculpture Whale() => new();
}
