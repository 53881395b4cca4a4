using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>
/// How every animal is built: a fat body on short legs, and a large head that is turned and lifted towards the player.
/// Both look along z while they are made. A head has a radius of one until it sits on its body.
/// </summary>
static class Animal
{
    /// <summary>A coat with markings, each of which covers what lies inside its solid; later ones lie on top.</summary>
    public static Func<V, V> Marked(uint colour, params (Solid Where, uint Colour)[] markings)
    {
        V plain = Colour.Light(colour);
        var painted = markings.Select(m => (m.Where.Distance, Colour: Colour.Light(m.Colour))).Reverse().ToArray();
        return p =>
        {
            foreach (var (distance, marking) in painted)
                if (distance(p) < 0)
                    return marking;
            return plain;
        };
    }

    /// <summary>Everything below a height, for hooves and socks.</summary>
    public static Solid Below(float y) => new(p => p.Y - y, V.Zero, 1);

    /// <summary>Everything above a height, for the crowns of hats.</summary>
    public static Solid Above(float y) => new(p => y - p.Y, V.Zero, 3);

    /// <summary>A solid on one side, and the same on the other.</summary>
    public static Solid Both(Solid one)
    {
        float side = MathF.Sign(one.Centre.X);
        return new(p => one.Distance(At(side * MathF.Abs(p.X), p.Y, p.Z)), one.Centre with { X = 0 }, one.Radius + MathF.Abs(one.Centre.X));
    }

    /// <summary>A body on four legs.</summary>
    /// <param name="half">Half its width, height and length.</param>
    /// <param name="legs">How high the belly hangs.</param>
    /// <param name="more">What melts into it, such as a neck.</param>
    public static Sculpture Standing(Func<V, V> coat, V half, float legs, float thick, params Solid[] more)
    {
        Solid Leg(float z) =>
            Both(Rod(At(half.X - thick * .85f, legs + half.Y * .6f, z * .96f), At(half.X - thick * .75f, thick * .55f, z), thick * 1.08f, thick));
        // chest and hips fill the corners between the legs
        Solid Quarter(int end) => Egg(At(0, legs + half.Y * .82f, end * half.Z * .46f), half * At(.94f, .84f, .50f));
        return new Sculpture().Add(
            Melt(
                    .035f,
                    [
                        Egg(At(0, legs + half.Y, 0), half),
                        Quarter(1),
                        Quarter(-1),
                        Leg(half.Z - thick * 1.2f),
                        Leg(thick * 1.2f - half.Z),
                        .. more,
                    ]
                )
                .Grounded(),
            coat,
            .2f
        );
    }

    /// <summary>A body that sits upright, its paws before it.</summary>
    public static Sculpture Sitting(Func<V, V> coat, V half, float thick, params Solid[] more) =>
        new Sculpture().Add(
            Melt(
                    .03f,
                    [
                        Egg(At(0, half.Y, 0), half),
                        Both(Egg(At(half.X * .78f, half.Y * .42f, half.Z * .42f), At(half.X * .44f, half.Y * .44f, half.Z * .72f))),
                        Both(Egg(At(half.X * .88f, thick * .5f, half.Z * 1.05f), At(thick * 1.05f, thick * .95f, thick * 1.6f))),
                        Both(Rod(At(half.X * .45f, half.Y * 1.1f, half.Z * .70f), At(half.X * .38f, thick * .6f, half.Z * 1.16f), thick * .95f, thick)),
                        .. more,
                    ]
                )
                .Grounded(),
            coat,
            .2f
        );

    /// <summary>A bird's body on two feet, its wings closed.</summary>
    public static Sculpture Perched(Func<V, V> coat, V half, float legs, uint feet, Func<V, V> wings, params Solid[] more)
    {
        V middle = At(0, legs + half.Y, 0);
        var s = new Sculpture()
            .Add(Melt(.035f, [Egg(middle, half), .. more]).Grounded(), coat, .2f)
            .Add(
                Both(
                    Melt(
                        .03f,
                        Egg(At(0, 0, half.Z * .10f), At(half.X * .24f, half.Y * .56f, half.Z * .52f)),
                        Egg(At(0, -half.Y * .16f, -half.Z * .52f), At(half.X * .18f, half.Y * .30f, half.Z * .50f))
                    )
                        .Turn(V.Zero, -.25f, .16f, .20f)
                        .Move(middle + At(half.X * .90f, half.Y * .12f, -half.Z * .04f))
                ),
                wings,
                .2f
            );
        foreach (int side in new[] { -1, 1 })
        {
            V foot = At(side * half.X * .42f, .014f, half.Z * .18f);
            s.Add(Rod(foot with { Y = legs + half.Y * .3f }, foot, .017f), feet, .3f);
            foreach (float toe in new[] { -.7f, 0, .7f })
                s.Add(Rod(foot, foot + At(MathF.Sin(toe), 0, MathF.Cos(toe)) * .062f, .017f, .014f).Grounded(), feet, .3f);
        }
        return s;
    }

    /// <summary>A head without a face.</summary>
    public static Sculpture Head(Func<V, V> coat, V half, params Solid[] more) => new Sculpture().Add(Melt(.12f, [Egg(V.Zero, half), .. more]), coat, .2f);

    /// <summary>Glossy and dark, with a light in each.</summary>
    /// <param name="ring">What surrounds them where the coat is dark.</param>
    public static Sculpture Eyes(this Sculpture head, V right, float size = .18f, uint? ring = null)
    {
        foreach (int side in new[] { -1, 1 })
        {
            V at = At(side * right.X, right.Y, right.Z);
            Solid Lens(float wide) => Egg(V.Zero, At(.84f * wide, 1.08f * wide, .5f * size)).Turn(V.Zero, 0, MathF.Atan2(at.X, at.Z), 0);
            if (ring is { } light)
                head.Add(Lens(size * 1.32f).Move(at - V.Normalize(at) * size * .14f), light, .3f);
            head.Add(Lens(size).Move(at), Eye, .9f).Add(Ball(at + At(-.22f, .44f, .36f) * size, size * .30f), 0xffffff, .2f, .8f);
        }
        return head;
    }

    /// <summary>A soft snout with a nose and a smile.</summary>
    public static Sculpture Snout(this Sculpture head, uint colour, V at, V half, uint nose = Eye, float size = .15f)
    {
        V tip = at + At(0, half.Y * .50f, half.Z * .86f),
            mouth = at + At(0, -half.Y * .16f, half.Z * .99f);
        head.Add(Egg(at, half), colour, .2f).Add(Egg(tip, At(1.15f, .80f, .70f) * size), nose, .8f);
        foreach (int side in new[] { -1, 1 })
            head.Add(
                Bent(
                    mouth,
                    mouth + At(side * half.X * .25f, -half.Y * .42f, -half.Z * .10f),
                    mouth + At(side * half.X * .52f, -half.Y * .10f, -half.Z * .16f),
                    .026f
                ),
                0x6a3f50,
                .2f
            );
        return head;
    }

    public static Sculpture Beak(this Sculpture head, uint colour, V from, V to, float thick = .20f) =>
        head.Add(Rod(from, to, thick, thick * .30f), colour, .4f);

    /// <summary>Two ears, from root to tip, with a soft inside.</summary>
    public static Sculpture Ears(this Sculpture head, uint colour, uint inside, V root, V tip, float wide, float end)
    {
        V inner = V.Lerp(root, tip, .72f);
        float narrow = float.Lerp(wide, end, .72f);
        return head.Add(Both(Rod(root, tip, wide, end)), colour, .2f)
            .Add(Both(Rod(root + At(0, 0, wide * .50f), inner + At(0, 0, narrow * .50f), wide * .64f, narrow * .64f)), inside, .2f);
    }

    /// <summary>Curls all over an egg.</summary>
    public static Solid Wool(V at, V half, int curls, float size) =>
        Melt(
            .012f,
            [
                Egg(at, half),
                .. Enumerable.Range(0, curls)
                    .Select(i =>
                    {
                        float y = 1 - (i + .5f) / curls * 2,
                            round = MathF.Sqrt(1 - y * y),
                            a = i * 2.39996f;
                        return Ball(at + half * At(round * MathF.Cos(a), y, round * MathF.Sin(a)) * .94f, size);
                    }),
            ]
        );

    /// <summary>The whole animal: its body turned a little aside, its head towards the player.</summary>
    /// <param name="at">The middle of the head.</param>
    /// <param name="look">How far the head is turned away from where the body goes.</param>
    public static Sculpture Whole(Sculpture body, Sculpture head, V at, float size, float turn = -.10f, float look = .58f, float tilt = .22f) =>
        new Sculpture().Add(new Sculpture().Add(body, V.Zero).Add(head, at, size, look, tilt), V.Zero, 1, turn);
}
