/*
 * Builds the ruin of a temple in four stages, from the stump of one column to a floor with several
 * columns and a piece of gable. Ruins() stores the maker, and Ruin picks the stage by the recipe's
 * number. Its local functions share one Sculpture and one Random: Shaft only returns a solid,
 * while Column and Rubble add to the sculpture themselves. The Random is seeded with the size, so
 * each stage comes out the same every time.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What is left of an old temple.</summary>
static partial class Sculptures
{
    static void Ruins()
    {
        _makers["ruin"] = r => (Ruin(r.Number(1))).Sized(1.08f);
    }

    static Sculpture Ruin(int size)
    {
        const uint pale = 0xefe6dc,
            shade = 0xd3c6c4;
        var s = new Sculpture();
        var random = new Random(size);
        // Scatters blocks in a spiral that fills a circle evenly. With a count of 4 and a reach of
        // .30, the first lies .116 from the centre and the last .285.
        void Rubble(int count, float reach)
        {
            for (int i = 0; i < count; i++)
            {
                float a = i * 2.4f,
                    r = reach * MathF.Sqrt((i + .6f) / count);
                // Four draws go to each block: three half sizes, then the tilt. The centre stays
                // at .035 while the half height varies from .03 to .05, so most blocks sink in a
                // little.
                s.Add(
                    Box(V.Zero, At(Next(random, .04f, .08f), Next(random, .03f, .05f), Next(random, .04f, .07f)), .014f)
                        .Turn(V.Zero, 0, a, Next(random, -.2f, .2f))
                        .Move(At(r * MathF.Cos(a), .035f, r * MathF.Sin(a))),
                    i % 2 == 0 ? pale : shade,
                    .12f
                );
            }
        }
        // The sine of six times the angle, without its sign, gives twelve flutes: no offset at 0
        // degrees, the full one at 15, none again at 30. The angle is measured from foot, so the
        // pattern stays centred wherever the shaft stands.
        Solid Shaft(V foot, float radius, float high, float fluting) =>
            Cylinder(foot, radius, high, .01f).Rough(p => -fluting * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z - foot.Z, p.X - foot.X) * 6)));
        // high is the length of the shaft, which starts at .04, just inside the base. The capital
        // begins at high + .03, so it overlaps the shaft's top by .01 and leaves no gap.
        void Column(float x, float z, float high, bool whole)
        {
            s.Block(x, 0, z, .20f, .045f, .20f, shade).Add(Shaft(At(x, .04f, z), .072f, high, .007f), pale, .12f);
            if (whole)
                s.Block(x, high + .03f, z, .19f, .045f, .19f, shade);
        }
        switch (size)
        {
            // Two tilted boxes are cut from the top of the shaft, one from each side, so that it
            // ends in a ragged break.
            case 1:
                // the foot of a column, or it would look like gravel
                s.Block(-.06f, 0, -.06f, .29f, .055f, .29f, shade)
                    .Add(Ring(At(-.06f, .070f, -.06f), .100f, .026f), pale, .12f)
                    .Add(
                        Shaft(At(-.06f, .05f, -.06f), .100f, .30f, .009f)
                            - Box(V.Zero, At(.20f, .10f, .20f), .01f).Turn(V.Zero, 0, 0, -.75f).Move(At(.06f, .37f, -.06f))
                            - Box(V.Zero, At(.20f, .10f, .20f), .01f).Turn(V.Zero, 0, 0, .45f).Move(At(-.16f, .40f, -.06f)),
                        pale,
                        .12f
                    );
                Rubble(4, .30f);
                s.Add(Egg(At(.05f, .058f, .05f), At(.06f, .018f, .05f)), 0x8fd455);
                break;
            case 2:
                Column(-.04f, -.04f, .46f, false);
                Rubble(7, .36f);
                // A fallen piece of the column. It has the radius .072 that Column uses, and its
                // centre lies at that same height, so it rests on the ground.
                s.Add(Cylinder(V.Zero, .072f, .22f, .01f).Turn(V.Zero, MathF.PI / 2, .9f, 0).Move(At(.14f, .072f, .14f)), pale, .12f);
                break;
            case 3:
                Column(-.26f, .02f, .54f, true);
                Column(.20f, .02f, .40f, false);
                // Five stones of a broken arch with radius .23 about (-.03, .62). The first is at
                // x = -.26, right on the whole column; the fifth, at 1.70 radians, is at about
                // (-.06, .85), just short of the crown. A full arch would come down at x = .20,
                // where the broken column stands.
                for (int i = 0; i < 5; i++)
                {
                    float a = MathF.PI - i * .36f;
                    // Turning each stone by its angle less a quarter turn keeps its sides in line
                    // with the arc.
                    s.Add(
                        Box(V.Zero, At(.058f, .060f, .075f), .012f)
                            .Turn(V.Zero, 0, 0, a - MathF.PI / 2)
                            .Move(At(-.03f + .23f * MathF.Cos(a), .62f + .23f * MathF.Sin(a), .02f)),
                        i % 2 == 0 ? pale : shade,
                        .12f
                    );
                }
                Rubble(6, .40f);
                s.Add(
                    Melt(.02f, Rod(At(-.30f, .58f, .09f), At(-.32f, .26f, .11f), .024f), Rod(At(-.22f, .58f, .10f), At(-.20f, .36f, .11f), .022f)),
                    0x6cc04a
                );
                break;
            default:
                // The upper step ends at y = .08, and the shafts start at .075 so that they are
                // set into it.
                s.Block(0, 0, 0, .84f, .05f, .78f, shade).Block(0, .045f, -.02f, .74f, .035f, .68f, pale);
                foreach (
                    var (x, z, h) in new[]
                    {
                        (-.30f, .24f, .52f),
                        (-.10f, .24f, .52f),
                        (.10f, .24f, .30f),
                        (.30f, .24f, .16f),
                        (.30f, -.04f, .44f),
                        (.30f, -.28f, .52f),
                        (-.30f, -.26f, .40f),
                    }
                )
                    s.Add(Shaft(At(x, .075f, z), .055f, h, .006f), pale, .12f);
                // The beam rests on the first two shafts, whose tops are at .075 + .52 = .595.
                // Changing their height means moving the beam, the gable and the moss too.
                s.Block(-.20f, .595f, .24f, .34f, .07f, .14f, pale).Add(Gable(At(-.20f, .66f, .24f), .15f, .10f, .06f, .01f), shade);
                s.Add(Box(V.Zero, At(.17f, .035f, .06f), .012f).Turn(V.Zero, 0, .5f, .42f).Move(At(.16f, .17f, .06f)), shade);
                Rubble(6, .26f);
                // The moss lies on the beam's top at .665, and its strand hangs down along the
                // beam's front face at z = .31.
                s.Add(Egg(At(-.20f, .665f, .30f), At(.12f, .03f, .04f)), 0x6cc04a)
                    .Add(Rod(At(-.28f, .64f, .31f), At(-.29f, .38f, .32f), .020f), 0x6cc04a);
                break;
        }
        return s;
    }
}
