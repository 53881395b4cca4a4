/*
 * Builds the crops' produce as coloured solids described by distance functions. Fruits() registers
 * two makers: "fruit" shows the piece from Fruit, while "gathered" shows Gathered, which lays out
 * copies of that piece, adds cut halves or slices, or stacks wheat as a stook. The sculptors share
 * a few helpers: Orb, FlatLeaf and Cap for shape, Around, Away and Cell for patterns on the
 * surface, and Tinted for colour. Patterns are computed from a point in the piece's own space,
 * with y as its axis and +z as its front, so a solid's position and its pattern must be changed
 * together.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the crops bear: one piece, as it hangs on its twig and is shown on packet, pot and sign, and what is gathered of it on the meadow.</summary>
static partial class Sculptures
{
    const uint Twig = 0x8a5a3a,
        FruitLeaf = 0x4fae3e;

    /// <summary>
    /// The lambdas sculpt nothing here; a piece is built when its maker is called. The crop name is
    /// looked up through Crop.Of first, so the switches below compare against Crop's own Name.
    /// </summary>
    static void Fruits()
    {
        _makers["fruit"] = r => Facing(Fruit(Crop.Of(r.Text(1)).Name));
        _makers["gathered"] = r => Facing(Gathered(Crop.Of(r.Text(1)).Name));
    }

    /// <summary>One piece with its stalk upwards and its best side towards z; it is one unit long, with its middle at zero.</summary>
    public static Sculpture Fruit(string crop) =>
        crop switch
        {
            "wheat" => new Sculpture().Add(Sheaf(), At(0, -.48f, 0), 1.6f),
            "carrot" => Carrot(),
            "apple" => Apple(),
            "tomato" => Tomato(),
            "strawberry" => Strawberry(),
            "corn" => Cob(),
            "lemon" => Lemon(),
            "grape" => Grapes(),
            "peach" => Peach(),
            "pineapple" => Pineapple(),
            "melon" => Melon(),
            _ => throw new RecipeException($"Nobody has sculpted the fruit of '{crop}' yet."),
        };

    /// <summary>Round fruits look alike in grey: some come in threes, some are cut open.</summary>
    static Sculpture Gathered(string crop)
    {
        // Fruit runs before the switch, so an unknown crop throws here and never reaches the last
        // arm. That arm therefore means melon: a crop added to Fruit but not below would be laid
        // out with a melon slice beside it.
        var (s, fruit) = (new Sculpture(), Fruit(crop));
        return crop switch
        {
            "wheat" => Stook(),
            "carrot" => s.Add(fruit, At(-.12f, .11f, -.16f), .58f, -1.60f, 1.22f)
                .Add(fruit, At(.10f, .11f, .10f), .58f, -.45f, 1.22f)
                .Add(fruit, At(-.04f, .175f, -.01f), .58f, -1.02f, 1.20f),
            "apple" => s.Add(fruit, At(-.15f, .155f, -.06f), .42f, .5f, -.10f).Add(fruit, At(.15f, .155f, .09f), .44f, .1f, -.18f),
            "tomato" => s.Add(fruit, At(-.17f, .11f, .02f), .37f, .5f, -.10f)
                .Add(fruit, At(.17f, .11f, -.05f), .37f, -.4f, -.05f)
                .Add(fruit, At(.04f, .12f, .23f), .40f, .1f, -.22f),
            "strawberry" => s.Add(fruit, At(-.15f, .135f, -.02f), .42f, -.9f, 1.15f)
                .Add(fruit, At(.15f, .135f, -.04f), .42f, .9f, 1.15f)
                .Add(fruit, At(0, .14f, .18f), .44f, -.15f, .95f),
            "corn" => s.Add(fruit, At(.03f, .10f, -.12f), .66f, 1.95f, -1.45f).Add(fruit, At(-.02f, .12f, .12f), .70f, 1.35f, -1.40f),
            "lemon" => s.Add(fruit, At(-.08f, .17f, -.10f), .50f, -.9f, 1.25f).Add(HalfLemon(), At(.13f, .13f, .17f), .42f, .25f, -.40f),
            "grape" => s.Add(fruit, At(0, .19f, 0), .72f, -.75f, .95f),
            "peach" => s.Add(fruit, At(-.10f, .17f, -.09f), .48f, .2f, -.05f).Add(HalfPeach(), At(.14f, .12f, .18f), .42f, .25f, -.40f),
            "pineapple" => s.Add(fruit, At(0, .36f, 0), .74f),
            _ => s.Add(fruit, At(-.04f, .24f, -.10f), .54f, .3f, -.1f).Add(MelonSlice(), At(.08f, 0, .22f), .50f, .2f),
        };
    }

    /// <summary>A round body on the y axis, with a hollow at both ends; wider above when it tapers.</summary>
    /// <param name="ring">From the axis to the highest place around the hollow.</param>
    /// <param name="high">How much higher it is than a ring of that thickness.</param>
    /// <param name="groove">How deep it is pressed in at an angle around the axis; zero looks at the player.</param>
    static Solid Orb(float ring, float thick, float high, float taper = 0, Func<float, float>? groove = null) =>
        new(
            p =>
            {
                // This is the distance to a torus whose tube is thicker than its ring is wide, so
                // the hole closes and leaves only a hollow at either end. With the apple's .20 and
                // .30 the rim stands at .30 * 1.30 = .39, but the surface on the axis only at
                // about .29. Keep ring below thick, or a hole opens through the body. Dividing y
                // by high stretches the body upwards.
                float y = p.Y / high,
                    far = Away(p);
                // Enlarging the measured radius makes a point seem farther out, so a positive
                // groove pulls the surface in and a negative one swells it. The effect is a share
                // of the radius and fades to nothing on the axis.
                if (groove != null)
                    far *= 1 + groove(Around(p));
                far = far / (1 + taper * Math.Clamp(y / thick, -1, 1)) - ring;
                // Stretching, tapering and grooving mean this is no longer a true distance; the
                // factor .8 shrinks it to make up for exaggerated values.
                return (MathF.Sqrt(far * far + y * y) - thick) * .8f;
            },
            V.Zero,
            (ring + thick) * MathF.Max(1 + taper, high) + .05f
        );

    /// <summary>A flat leaf, widest near its stalk.</summary>
    /// <param name="face">Where its upper side looks.</param>
    static Solid FlatLeaf(V from, V to, float width, V? face = null)
    {
        // These three form the leaf's own frame: along its length, across it, and out of its upper
        // side. The two ends must differ and the leaf must not run parallel to face (straight up,
        // by default), or Normalize gets a zero vector and yields NaN.
        V along = V.Normalize(to - from),
            side = V.Normalize(V.Cross(along, face ?? V.UnitY)),
            up = V.Cross(side, along),
            middle = (from + to) / 2;
        float half = (to - from).Length() / 2;
        Solid egg = Egg(V.Zero, At(half, width * .50f, width)),
            round = Rod(from, to, width * 1.1f); // a truer measure from afar, where the leaf would throw too large a shadow
        return new(
            p =>
            {
                V q = p - middle;
                float a = V.Dot(q, along);
                // Dividing the sideways coordinate by 1.5 at the stalk and by .5 at the tip turns
                // the even egg into a leaf that is broad at its foot and pointed at its end. That
                // squeeze exaggerates distances near the tip, hence the factor .6.
                float near = egg.Distance(At(a, V.Dot(q, up), V.Dot(q, side) / (1 - .5f * Math.Clamp(a / half, -1, 1)))) * .6f;
                // The larger value keeps what lies inside both solids. The leaf is widest at about
                // 1.10 times width, just what the rod allows, so the rod hardly trims it and
                // mainly corrects the distance further out.
                return MathF.Max(near, round.Distance(p));
            },
            middle,
            half + width * 1.1f
        );
    }

    /// <summary>The green star from which a stalk rises.</summary>
    static Sculpture Cap(this Sculpture s, float y, float reach, int leaves, float width, float drop, float stalk)
    {
        for (int i = 0; i < leaves; i++)
        {
            // The half step leaves a gap between two leaves at the front: with six leaves, the
            // first points 30 degrees to the side.
            float a = (i + .5f) * MathF.Tau / leaves;
            // A positive drop lowers the tips and a negative one lifts them: the tomato's -.035
            // raises them from .335 to .37.
            s.Add(FlatLeaf(At(0, y, 0), At(reach * MathF.Sin(a), y - drop, reach * MathF.Cos(a)), width), FruitLeaf, .2f);
        }
        return s.Add(Rod(At(0, y, 0), At(.03f, y + stalk, 0), .035f, .042f), 0x3f8f38, .2f);
    }

    /// <summary>
    /// Both colours are converted once, outside the function that runs for every point. The share
    /// is clamped, so callers may pass values below 0 or above 1 to get plain areas of one colour.
    /// </summary>
    static Func<V, V> Tinted(uint a, uint b, Func<V, float> share)
    {
        V first = Colour.Light(a),
            second = Colour.Light(b);
        return p => V.Lerp(first, second, Math.Clamp(share(p), 0, 1));
    }

    /// <summary>
    /// Zero at +z, a quarter turn at +x, and a jump from pi to -pi at the back. A pattern must
    /// repeat a whole number of times around the axis to close there.
    /// </summary>
    static float Around(V p) => MathF.Atan2(p.X, p.Z);

    static float Away(V p) => MathF.Sqrt(p.X * p.X + p.Z * p.Z);

    /// <summary>Zero on the lines of a grid, one in the middle of its cells.</summary>
    static float Cell(float x, float y) => MathF.Sqrt(MathF.Abs(MathF.Sin(x * MathF.PI) * MathF.Sin(y * MathF.PI)));

    /// <summary>
    /// The yellow share is 1.1 on the axis and reaches zero at a radius of .242, which paints the
    /// upper hollow only; below the middle it is forced to zero, so the lower hollow stays red.
    /// </summary>
    static Sculpture Apple() =>
        new Sculpture()
            .Add(Orb(.20f, .30f, 1.30f, .09f), Tinted(0xe0202c, 0xffb03a, p => p.Y < 0 ? 0 : 1.1f - Away(p) / .22f), .75f)
            .Add(Rod(At(0, .24f, 0), At(.05f, .53f, -.02f), .030f, .042f), Twig, .2f)
            .Add(FlatLeaf(At(.03f, .42f, 0), At(.40f, .56f, .10f), .11f), FruitLeaf, .4f);

    /// <summary>
    /// Cos(a * 5) presses in five creases, one of them at the front, and swells the flesh between
    /// them. The cap sits at .335, just under the rim at .29 * 1.20 = .348, so its leaves spread
    /// over the shoulders instead of sinking into the hollow.
    /// </summary>
    static Sculpture Tomato() =>
        new Sculpture()
            .Add(Orb(.22f, .29f, 1.20f, 0, a => .035f * MathF.Cos(a * 5)), Tinted(0xf23a18, 0xff7a32, p => p.Y * 1.2f), .8f)
            .Cap(.335f, .37f, 6, .080f, -.035f, .17f);

    static Sculpture Strawberry()
    {
        V red = Colour.Light(0xee2a48),
            seed = Colour.Light(0xffe38a);
        const float row = .17f;
        // Seeds stand in rows .17 high, eight to a row, with odd rows shifted by half a step. The
        // 8.5 centres a seed at the front of the even rows. Offsets are turned into lengths on the
        // skin before being divided by .024 and .040, so seeds keep their size where the berry
        // narrows.
        V Skin(V p)
        {
            float y = (p.Y + .5f) / row,
                stagger = ((int)MathF.Floor(y) & 1) * .5f,
                a = Around(p) * 8 / MathF.Tau + stagger + 8.5f,
                aside = (a - MathF.Floor(a) - .5f) * MathF.Tau / 8 * Away(p) / .024f,
                above = (y - MathF.Floor(y) - .5f) * row / .040f;
            return aside * aside + above * above < 1 ? seed : red;
        }
        return new Sculpture()
            .Add(Melt(.10f, Rod(At(0, .04f, 0), At(0, -.30f, 0), .40f, .20f), Ball(At(0, -.12f, 0), .37f)), Skin, .6f)
            .Cap(.42f, .40f, 7, .095f, .05f, .13f);
    }

    static Sculpture Lemon() =>
        new Sculpture()
            .Add(
                Melt(.12f, Egg(V.Zero, At(.35f, .41f, .35f)), Rod(At(0, -.38f, 0), At(0, -.46f, 0), .075f, .055f), Ball(At(0, .38f, 0), .09f)),
                0xffd21e,
                .6f
            )
            .Add(Rod(At(0, .40f, 0), At(.02f, .52f, 0), .035f), 0x5f8f38, .2f)
            .Add(FlatLeaf(At(0, .46f, 0), At(.36f, .46f, .16f), .11f), FruitLeaf, .4f);

    /// <summary>Half a ball with its cut upwards; the colour of the cut depends on how far from the middle it is, and in which direction.</summary>
    static Sculpture Half(uint skin, Func<V, V> flesh)
    {
        V rind = Colour.Light(skin);
        // The box's top lies at y = 0 and its sides reach past the ball, so it cuts only the upper
        // half away. The colour changes slightly below the cut, so the whole face gets flesh;
        // flesh must therefore paint its own rim of skin.
        return new Sculpture().Add(Ball(V.Zero, .5f) & Box(At(0, -.5f, 0), At(.6f, .5f, .6f), .01f), p => p.Y > -.015f ? flesh(p) : rind, .45f);
    }

    static Sculpture HalfLemon()
    {
        V pith = Colour.Light(0xfff6d0),
            pulp = Colour.Light(0xffd83a),
            rind = Colour.Light(0xffc81e);
        return Half(0xffd21e, p =>
        {
            // Eight segments, with seams at whole values of a. Multiplying by far turns the angle
            // into a length, so seams stay equally wide from middle to rim: at far = .2 and a =
            // 8.1, seam is about .016 and the point is pith.
            float far = Away(p),
                a = Around(p) * 8 / MathF.Tau + 8,
                seam = MathF.Abs(a - MathF.Round(a)) * MathF.Tau / 8 * far;
            return far > .46f ? rind
                : far > .40f || far < .05f || seam < .024f ? pith
                : pulp;
        });
    }

    /// <summary>
    /// The groove is a single crease at the front, .13 deep and practically gone half a radian to
    /// either side, so nothing shows where the angle jumps at the back.
    /// </summary>
    static Sculpture Peach() =>
        new Sculpture()
            .Add(Orb(.15f, .34f, 1.15f, 0, a => .13f * MathF.Exp(-a * a * 22)), Tinted(0xffb04a, 0xf0506a, p => .45f + p.X * 1.1f + p.Y * .5f), .3f)
            .Add(Rod(At(0, .30f, 0), At(0, .46f, 0), .040f), Twig, .2f)
            .Add(FlatLeaf(At(0, .42f, 0), At(.38f, .52f, .06f), .11f), FruitLeaf, .4f)
            .Add(FlatLeaf(At(0, .42f, 0), At(-.30f, .54f, -.08f), .10f), FruitLeaf, .4f);

    /// <summary>
    /// The share of red is full up to .12 from the middle, fades out at .32, and returns beyond .46
    /// as the skin's edge. The stone covers the innermost part, leaving a red halo around it.
    /// </summary>
    static Sculpture HalfPeach() =>
        Half(0xf4705a, Tinted(0xffc860, 0xf0607a, p => Away(p) > .46f ? 1 : 1.6f - Away(p) * 5))
            .Add(Egg(At(0, .01f, 0), At(.17f, .11f, .20f)).Rough(p => .012f * MathF.Sin(p.X * 60) * MathF.Sin(p.Z * 45)), 0x8a4030, .2f);

    static Sculpture Grapes()
    {
        var s = new Sculpture();
        foreach (var (y, radius, count) in new[] { (.20f, .25f, 8), (.22f, .05f, 1), (.02f, .24f, 8), (-.16f, .17f, 6), (-.32f, .08f, 3), (-.45f, 0f, 1) })
            for (int i = 0; i < count; i++)
            {
                // Adding the tier's height to the index turns the tiers against each other: the
                // one at .20 starts .6 of a step round, the one at .02 only .06. The cosine below
                // shifts berries up or down by at most .03 to break up the rows.
                float a = (i + y * 3) * MathF.Tau / count;
                s.Add(
                    Ball(At(radius * MathF.Sin(a), y + .03f * MathF.Cos(i * 2.4f), radius * MathF.Cos(a)), .118f),
                    i % 3 == 0 ? 0x8f4fd8u : 0x7336b8u,
                    .75f
                );
            }
        s.Add(Rod(At(0, .22f, 0), At(.04f, .52f, 0), .035f), Twig, .2f);
        // The fork lies in front of the berries, and its leaves face +z, so the leaf shows its
        // broad side to the viewer.
        V fork = At(.02f, .36f, .20f);
        foreach (var (x, y) in new[] { (.34f, .20f), (.36f, -.10f), (.06f, -.22f) }) // a leaf with three points
            s.Add(FlatLeaf(fork, fork + At(x, y, .10f), .13f, V.UnitZ), 0x3f9f45, .3f);
        return s;
    }

    static Sculpture Pineapple()
    {
        static float Diamond(V p)
        {
            // Around spans ten whole cells, so the slanted grid closes at the back. Relief and
            // tint both use Diamond; change it and the colour still follows the scales.
            float a = Around(p) * 5 / MathF.PI,
                y = p.Y * 6.5f;
            return Cell(a + y, a - y);
        }
        var s = new Sculpture().Add(
            Egg(At(0, -.17f, 0), At(.28f, .34f, .28f)).Rough(p => .035f * (1 - Diamond(p))),
            Tinted(0xb8661e, 0xffb52a, p => Diamond(p) * 1.6f),
            .35f
        );
        for (int i = 0; i < 15; i++)
        {
            // Turning 2.4 radians per leaf, about 137.5 degrees, keeps successive leaves from
            // covering one another. As t runs from 0 to 1 the leaves go from low and spreading to
            // tall and upright, with tips from .28 to .54; the 14 must stay one less than the
            // loop's count.
            float a = i * 2.4f,
                t = i / 14f,
                reach = .27f * (1 - t) + .03f;
            V foot = At(0, .12f, 0),
                bend = At(reach * .75f * MathF.Sin(a), .22f + .10f * t, reach * .75f * MathF.Cos(a)),
                tip = At(reach * 1.15f * MathF.Sin(a), .28f + .26f * t, reach * 1.15f * MathF.Cos(a));
            s.Add(Melt(.02f, Rod(foot, bend, .045f), Blade(bend, tip, .045f)), i % 2 == 0 ? 0x2f9a52u : 0x4fb85au, .25f);
        }
        return s;
    }

    static Sculpture Melon()
    {
        static float Net(V p)
        {
            // The sines bend the grid lines so the net looks grown rather than ruled. Cell values
            // up to about .23 give the pale net, and those above about .62 the full green.
            float a = Around(p) * 10 / MathF.Tau;
            return 2.6f * Cell(a * 2 + .25f * MathF.Sin(p.Y * 24), p.Y * 7 + .3f * MathF.Sin(a * 5)) - .6f;
        }
        return new Sculpture()
            .Add(Orb(.10f, .38f, 1.14f, 0, a => .022f * MathF.Cos(a * 10)), Tinted(0xfff2c0, 0x9fc25a, Net), .35f)
            .Add(Rod(At(0, .40f, 0), At(.02f, .53f, 0), .035f), 0x5f8f38, .2f)
            .Add(Rod(At(-.10f, .53f, 0), At(.13f, .54f, 0), .035f), 0x5f8f38, .2f);
    }

    /// <summary>Lies on its back like a boat.</summary>
    static Sculpture MelonSlice()
    {
        V rind = Colour.Light(0x9fc25a),
            pale = Colour.Light(0xfff0b0),
            flesh = Colour.Light(0xff9a42);
        var wedge = Box(At(0, 0, .5f), At(.6f, .6f, .5f), .01f);
        // Each turned box keeps one side of a plane through the middle; together they leave a
        // wedge of 1.6 radians, about 92 degrees. The egg taken out first is the hollow where the
        // seeds were.
        var slice =
            (Ball(V.Zero, .5f) - Egg(V.Zero, At(.30f, .22f, .22f))) & wedge.Turn(V.Zero, .80f, 0, 0) & wedge.Turn(V.Zero, MathF.PI - .80f, 0, 0);
        V Inside(V p) =>
            p.Length() switch
            {
                > .475f => rind,
                > .44f => pale,
                _ => flesh,
            };
        // The slice is painted in an inner sculpture and lifted afterwards, because Inside
        // measures from the ball's middle at zero. Lifting by the radius, .5, puts the lowest rind
        // at height 0, where Gathered sets it down.
        return new Sculpture().Add(new Sculpture().Add(slice, Inside, .5f), At(0, .5f, 0));
    }

    static Sculpture Carrot()
    {
        V orange = Colour.Light(0xff8a2a),
            groove = Colour.Light(0xe0702c);
        V Skin(V p)
        {
            // Bands are .13 high, with a thin dark line in the middle of each. The line covers a
            // little under half the way round, and turning it by 2.1 radians per band keeps the
            // marks from lining up.
            float y = (p.Y + .5f) / .13f,
                a = Around(p) + MathF.Floor(y) * 2.1f;
            return MathF.Abs(y - MathF.Floor(y) - .5f) < .09f && MathF.Sin(a) > .2f ? groove : orange;
        }
        var s = new Sculpture().Add(Melt(.05f, Rod(At(0, .04f, 0), At(0, -.45f, 0), .195f, .045f)), Skin, .5f);
        for (int i = 0; i < 6; i++)
        {
            // Five stalks spread in a circle; the sixth has reach 0 and stands upright in their
            // middle.
            float a = i * MathF.Tau / 5,
                reach = i == 5 ? 0 : .17f;
            s.Add(Rod(At(0, .18f, 0), At(reach * MathF.Sin(a), .44f, reach * MathF.Cos(a)), .026f, .070f), i % 2 == 0 ? 0x3f9f45u : 0x5fbc4au, .2f);
        }
        return s;
    }

    static Sculpture Cob()
    {
        // Twelve columns of grains go round, a whole number, so they meet at the back; each row is
        // .08 high. The relief and the tint share this pattern.
        static float Grain(V p) => Cell(Around(p) * 6 / MathF.PI, p.Y * 12.5f);
        var s = new Sculpture().Add(
            Melt(.08f, Rod(At(0, -.22f, 0), At(0, .12f, 0), .215f, .205f), Rod(At(0, .12f, 0), At(0, .38f, 0), .205f, .10f)).Rough(p => .030f * (1 - Grain(p))),
            Tinted(0xe8901a, 0xffd83a, p => Grain(p) * 1.7f),
            .5f
        );
        for (int i = 0; i < 4; i++)
        {
            // Starting at 45 degrees leaves the grains visible between two husks at the front.
            float a = MathF.PI / 4 + i * MathF.PI / 2;
            V outwards = At(MathF.Sin(a), 0, MathF.Cos(a)),
                bend = outwards * .20f + At(0, -.18f, 0);
            s.Add(
                Melt(.03f, Rod(At(0, -.44f, 0), bend, .06f, .125f), Blade(bend, outwards * .27f + At(0, .17f, 0), .125f)),
                i % 2 == 0 ? FruitLeaf : 0x74c84c,
                .25f
            );
        }
        return s.Add(Rod(At(0, -.42f, 0), At(0, -.50f, 0), .055f), 0x8fc860, .2f);
    }

    /// <summary>A handful of ears, fanned out to be read when it is small.</summary>
    static Sculpture Sheaf()
    {
        // Built standing up from about y = 0, unlike the other pieces; the wheat arm in Fruit
        // lowers it to bring its middle to zero.
        var s = new Sculpture();
        var straw = Rise(0xf0a82a, 0xffe27a, 0, .6f);
        V waist = At(0, .20f, 0);
        for (int i = -2; i <= 2; i++)
        {
            // The ears fan out by .40 radians each, up to .80 to either side. Odd ones lean back,
            // so neighbouring ears lie at different depths.
            V upwards = At(MathF.Sin(i * .40f), MathF.Cos(i * .40f), i % 2 == 0 ? 0 : -.1f);
            s.Add(Rod(At(i * .058f, .02f, .04f - .012f * i * i), waist + At(i * .014f, 0, 0), .030f, .022f), straw, .2f)
                .Add(Rod(waist, waist + upwards * .24f, .020f), straw, .2f)
                .Add(Plant.Ear(waist + upwards * .25f, upwards * .056f), straw, .3f);
        }
        return s.Add(Ring(waist, .048f, .030f), 0xe8355c, .4f);
    }

    /// <summary>A whole armful, tied and set up on the field.</summary>
    static Sculpture Stook()
    {
        var s = new Sculpture();
        V waist = At(0, .24f, 0);
        // Eight outer ears lean about 44 degrees from upright; three inner ones lean about 17 and
        // stand on longer stalks, filling the middle of the crown.
        foreach (var (count, far, lean, high) in new[] { (8, 1f, .95f, .03f), (3, .4f, .30f, .13f) })
            for (int i = 0; i < count; i++)
            {
                float a = (i + .5f) * MathF.Tau / count;
                V outwards = At(MathF.Sin(a), 0, MathF.Cos(a)),
                    upwards = V.Normalize(outwards * lean + V.UnitY),
                    through = waist + outwards * far * .085f,
                    ear = through + upwards * (.13f + high);
                s.Add(Rod(through, ear, .034f), 0xf4bc4c, .2f).Add(Plant.Ear(ear, upwards * .066f), i % 2 == 0 ? 0xffd65au : 0xffe27au, .3f);
            }
        for (int i = 0; i < 13; i++)
        {
            // Thirteen straws, each .10 thick at the foot, stand about .09 apart on a circle of
            // .185, so they overlap into a closed skirt. They draw in to .075 at the waist and
            // flare out again above it.
            V outwards = At(MathF.Sin(i * MathF.Tau / 13), 0, MathF.Cos(i * MathF.Tau / 13)),
                through = waist + outwards * .075f;
            uint straw = i % 2 == 0 ? 0xe8a838u : 0xf7c452u;
            s.Add(Rod(outwards * .185f + At(0, .02f, 0), through, .050f, .032f), straw, .2f)
                .Add(Rod(through, waist + outwards * .135f + At(0, .10f, 0), .034f), straw, .2f);
        }
        s.Add(Ring(waist, .095f, .036f), 0xe8355c, .4f);
        // The two loops of the bow mirror each other. Each is turned while still at zero and only
        // then moved; the other way round it would swing about the origin instead of tilting in
        // place.
        foreach (int side in new[] { -1, 1 })
            s.Add(Egg(V.Zero, At(.070f, .042f, .030f)).Turn(V.Zero, 0, 0, side * .35f).Move(waist + At(side * .068f, .01f, .155f)), 0xe8355c, .4f);
        return s.Add(Ball(waist + At(0, 0, .165f), .030f), 0xff6a86, .4f);
    }
}
