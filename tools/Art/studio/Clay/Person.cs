using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>
/// How every person is built: a small round body and a large head, which is lifted towards the player.
/// Both look along z while they are made. A head has a radius of one until it sits on its body.
/// </summary>
static class Person
{
    public const uint DarkSkin = 0x8f6054,
        TanSkin = 0xb5806e,
        PaleSkin = 0xf2b898;

    static readonly Solid _face = Melt(.24f, Egg(At(0, .06f, 0), At(.92f, .96f, .88f)), Egg(At(0, -.34f, .22f), At(.77f, .52f, .60f)));

    /// <summary>The point of the bare face that the player sees at this place.</summary>
    public static V OnFace(float x, float y)
    {
        float z = 1.2f;
        for (int i = 0; i < 24; i++)
            z -= _face.Distance(At(x, y, z));
        return At(x, y, z);
    }

    /// <summary>A head that lacks only its hair.</summary>
    public static Sculpture HeadOf(uint skin, uint brows, Mien mien)
    {
        V plain = Colour.Light(skin),
            rosy = V.Lerp(plain, Colour.Light(0xff5a70), .24f);
        var cheeks = Both(Ball(At(.61f, -.34f, .66f), .17f)).Distance;
        var head = new Sculpture()
            .Add(_face, p => V.Lerp(rosy, plain, Colour.Step(-.05f, .05f, cheeks(p))), .2f)
            .Add(Both(Egg(At(.93f, -.06f, -.02f), At(.16f, .22f, .15f))), skin, .2f)
            .Add(Egg(At(0, -.17f, .90f), At(.10f, .08f, .10f)), skin, .3f)
            .Add(mien.Mouth, V.Zero);
        foreach (int side in new[] { -1, 1 })
        {
            V eye = At(side * .36f, .06f, .80f);
            Solid Lens(V half, float proud) => Egg(V.Zero, half).Turn(V.Zero, 0, side * .34f, 0).Move(eye + At(-side * .3f, 0, 1) * proud);
            var (lift, slant) = side < 0 ? mien.Right : mien.Left;
            V OnBrow(float x, float y, float z)
            {
                float up = lift + slant * (.37f - x) / .17f;
                return At(side * x, y + up, z - up * .55f); // the forehead leans back
            }
            head.Add(Lens(At(.205f, .255f, .10f), 0), 0xffffff, .4f, .25f)
                .Add(Lens(At(.172f, .225f, .09f), .035f), Rise(0x8a4a3a, Eye, -.16f, .06f), .9f)
                .Add(Ball(eye + At(-.050f, .105f - mien.Lids * .25f, .10f), .066f), 0xffffff, .2f, .9f)
                .Add(Curve([OnBrow(.20f, .50f, .81f), OnBrow(.31f, .54f, .79f), OnBrow(.43f, .51f, .76f), OnBrow(.54f, .42f, .71f)], .040f, .032f), brows, .2f);
            if (mien.Lids > 0)
                head.Add(Lens(At(.213f, .263f, .140f), 0) & Above(eye.Y + .26f - .52f * mien.Lids), skin, .2f);
        }
        return head;
    }

    /// <summary>Hair that frames the face and falls behind the ears.</summary>
    public static Solid Hair(params Solid[] more) =>
        Melt(.10f, [Egg(At(0, .10f, -.08f), At(1.06f, 1.02f, 1.0f)) - Egg(At(0, -.30f, .85f), At(.73f, 1.10f, .80f)), .. more]);

    /// <summary>Short hair that leaves the ears free.</summary>
    public static Solid Crop(params Solid[] more) =>
        Melt(.10f, [Egg(At(0, .12f, -.08f), At(.99f, .98f, .95f)) & new Solid(p => p.Z * .66f - p.Y * .75f + .02f, V.Zero, 2), .. more]);

    /// <summary>From the neck down to a height: to the ground behind a stall, where nobody sees any legs.</summary>
    public static Sculpture Torso(Func<V, V> cloth, float low = -.04f, params Solid[] more) =>
        new Sculpture().Add(
            Melt(.05f, [Egg(At(0, (.44f + low) / 2, 0), At(.150f, (.44f - low) / 2, .125f)), Both(Ball(At(.10f, .33f, 0), .07f)), .. more]).Grounded(),
            cloth,
            .2f
        );

    /// <summary>An arm from the shoulder over the elbow to a round hand with a thumb.</summary>
    public static Sculpture Arm(this Sculpture body, uint sleeve, uint skin, V elbow, V hand)
    {
        float side = MathF.Sign(hand.X);
        V wrist = V.Lerp(elbow, hand, .62f);
        var fingers = new[] { (.027f, .018f), (.009f, .025f), (-.009f, .023f), (-.026f, .016f) }.Select(f =>
            Rod(hand + At(side * f.Item2, f.Item1, .028f), hand + At(-side * f.Item2, f.Item1, .034f), .0140f)
        );
        return body.Add(Melt(.02f, Rod(At(side * .13f, .345f, 0), elbow, .058f, .056f), Rod(elbow, wrist, .056f, .052f)), sleeve, .2f)
            .Add(Melt(.012f, [Melt(.015f, Ball(hand, .047f), Rod(hand, hand + At(-side * .030f, .048f, .012f), .020f)), .. fingers]), skin, .2f);
    }
}
