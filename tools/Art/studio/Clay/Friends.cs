/*
 * Models the friends and their stalls, and offers them to the rest of the program in two ways.
 * Friends enters the counter and the standing figures in _makers, while Speaker looks a name up in
 * _friends, poses that friend from the waist up, and leaves an unknown name to Make. Each builder
 * makes a torso in the measures of the board and a head whose radius is about 1, which Friend
 * scales and sets on the neck. Sculpture.Add changes the sculpture it is called on and returns it,
 * so parts can be chained or added in loops.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Person;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The friends, and the stalls behind which they stand.</summary>
static partial class Sculptures
{
    const uint Pewter = 0xc4c6d8,
        Night = 0x2c1d33; // the darkest hair

    /// <summary>
    /// The values are functions, so a friend is built anew at each request and no two requests
    /// share a sculpture that Add could change. The key is the name written in recipes. A key given
    /// twice would quietly replace the earlier entry.
    /// </summary>
    static readonly Dictionary<string, Func<Friend>> _friends = new()
    {
        ["vessa"] = Vessa,
        ["tamsin"] = Tamsin,
        ["bodo"] = Bodo,
        ["fenna"] = Fenna,
        ["osk"] = Osk,
        ["lisbet"] = Lisbet,
        ["marlo"] = Marlo,
        ["sela"] = Sela,
        ["sherbet"] = Sherbet,
        ["quent"] = Quent,
        ["aurel"] = Aurel,
        ["pim"] = Pim,
        ["odo"] = Odo,
        ["merrit"] = Merrit,
        ["pippa"] = Pippa,
        ["bracken"] = Bracken,
        ["coral"] = Coral,
        ["foreman"] = Foreman,
        ["rednib"] = RedNib,
    };

    static void Friends()
    {
        // The recipe nests: its part 1 colours the cloth, and what follows from part 2 is itself a
        // recipe for whoever stands there. The seller is turned by 45 degrees to look out over the
        // corner where the two counters meet.
        _makers["counter"] = r => Counter(r.Colour(1, 0)).Add(Make(r.Rest(2)), At(-.03f, 0, -.03f), 1, MathF.PI / 4);
        // The Nibs stand behind no counter, but on their own legs.
        foreach (var (name, make) in _friends.Where(friend => friend.Key is not ("foreman" or "rednib")))
            _makers[name] = _ => make().OnBoard();
    }

    /// <summary>Who talks in a dialogue: a friend from the waist up, or another figure as it is.</summary>
    /// <param name="recipe">A name, and perhaps a pose such as ":still".</param>
    public static Sculpture Speaker(string recipe) =>
        Recipe.Follow(recipe, r => _friends.TryGetValue(r.Name, out var friend) ? Facing(friend().Speaking(r.Text(1, "still", "waving"))) : Make(r.Rest(0)));

    /// <summary>A stall of two counters that meet in the corner next to the player. Whoever sells there stands in their angle, cut off below by both.</summary>
    static Sculpture Counter(uint cloth)
    {
        // Five stripes of .114 cover .57 of the .62 that the counter is wide, which leaves .025
        // bare at each end. Change one of the two only with the other in mind.
        const float half = .31f,
            stripe = .114f;
        var side = new Sculpture()
            .Add(Box(At(0, .10f, half - .07f), At(half, .10f, .07f), .025f), 0xc98a52, .15f)
            .Add(Box(At(0, .222f, half - .07f), At(half + .035f, .034f, .105f), .032f), 0xf6cd94, .25f);
        for (int i = 0; i < 5; i++)
        {
            // The stripes are centred: i = 0 lies at -.228, i = 2 at 0 and i = 4 at .228. Each is
            // a box with a disc of half its width melted to the lower edge, which gives the cloth
            // its scallops. Even stripes take the colour, so both outer ones match.
            float x = (i - 2) * stripe;
            var fall = Melt(.002f, Box(At(x, .155f, half), At(stripe / 2, .050f, .022f), .012f), Disc(At(x, .105f, half), stripe / 2, .022f, .012f));
            side.Add(fall, i % 2 == 0 ? cloth : White, .25f);
        }
        // One side is enough: it is added once as it is, facing +z, and once turned by a quarter
        // to face +x.
        return new Sculpture().Add(side, V.Zero, .95f).Add(side, V.Zero, .95f, MathF.PI / 2);
    }

    /// <summary>What is painted on the chest: a wedge from the neck down to a point, for shirts and lapels.</summary>
    static Solid Wedge(float wide, float low) => new(p => MathF.Max(MathF.Abs(p.X) - wide * (p.Y - low) / (.42f - low), -p.Z), V.Zero, 1);

    /// <summary>
    /// Both mirrors a solid from one side of the body to the other, so only the side with positive
    /// x is given.
    /// </summary>
    static Solid Collar() => Both(Rod(At(.028f, .400f, .105f), At(.090f, .415f, .055f), .026f));

    /// <summary>
    /// The height is free, but the depth of about .13 is fixed for the front of a plain torso.
    /// Whoever scales the bow must move it back, as Pim does.
    /// </summary>
    static Solid Bow(float y) => Melt(.01f, Both(Egg(At(.036f, y, .128f), At(.034f, .024f, .018f))), Ball(At(0, y, .132f), .014f));

    /// <summary>
    /// The shirt is the colour of the torso itself, and the denim is a separate egg that lies round
    /// it up to .39. The straps start above that, at .41, and end behind the buttons at .30.
    /// </summary>
    static Sculpture Dungarees(uint shirt, uint denim) =>
        Torso(Marked(shirt))
            .Add(Egg(At(0, .17f, .02f), At(.135f, .22f, .125f)), denim, .2f)
            .Add(Both(Rod(At(.075f, .41f, .04f), At(.07f, .30f, .125f), .022f)), denim, .2f)
            .Add(Both(Ball(At(.070f, .290f, .142f), .017f)), Gold, .7f)
            .Add(Collar(), White, .2f);

    static Friend Vessa()
    {
        const uint skin = 0xfbd6c4,
            smock = 0xe9def4,
            red = 0xe8304e,
            felt = 0x453660;
        // The brush stands with its foot at the origin, as a tool must. The bristles change colour
        // between .365 and .375 only, so the paint on the tip has a nearly sharp edge.
        var brush = new Sculpture()
            .Add(Rod(V.Zero, At(0, .26f, 0), .015f, .019f), Wood, .4f)
            .Add(Rod(At(0, .27f, 0), At(0, .32f, 0), .022f), Pewter, .7f)
            .Add(Curve([At(0, .34f, 0), At(-.005f, .38f, 0), At(.020f, .435f, 0)], .028f, .006f, .010f), Rise(0xf4b47a, 0x2fa4f0, .365f, .375f), .4f);
        // The egg is far deeper than the box, so the box alone sets the thickness, .013 to each
        // side, and the egg only the oval outline. The small egg taken away is the hole for the
        // thumb.
        var palette = new Sculpture().Add(
            (Egg(V.Zero, At(.150f, .115f, .5f)) & Box(V.Zero, At(.2f, .2f, .013f), .010f)) - Egg(At(.075f, -.055f, 0), At(.030f, .022f, .1f)),
            0xe8ac72,
            .4f
        );
        // The u matters: without it the colours in the tuples would be of type int, and a variable
        // int does not turn into the uint of a colour by itself. The blobs are centred at .014,
        // just above the face of the palette at .013.
        foreach (var (x, y, colour) in new[] { (-.090f, .030f, 0xf0405au), (-.030f, .066f, 0xffc42eu), (.042f, .062f, 0x4cc050u), (.100f, .020f, 0x2f8ff0u), (-.080f, -.035f, 0x9a5ce0u) })
            palette.Add(Egg(At(x, y, .014f), At(.026f, .022f, .012f)), colour, .7f);
        var body = Torso(Marked(smock))
            .Add(Ring(At(0, .400f, .01f), .085f, .036f), red, .2f)
            .Add(Both(Rod(At(.010f, .385f, .125f), At(.038f, .325f, .148f), .020f, .030f)), red, .2f);
        // She holds something in both hands, so the arms are given here in full. The brush is set
        // .06 below the left hand, so that the hand grips the handle and not its foot.
        var arms = new Sculpture()
            .Arm(smock, skin, At(-.245f, .260f, .01f), At(-.205f, .225f, .13f))
            .Arm(smock, skin, At(.235f, .250f, -.01f), At(.255f, .275f, .10f))
            .Add(brush, At(.255f, .215f, .112f))
            .Add(palette, At(-.185f, .265f, .185f), 1, -.15f, .35f);
        var mien = new Mien(Mien.Open(.24f, .21f, .36f, 0), new(.04f, .03f), new(.04f, .03f));
        // From here the measures are those of a head of radius 1. The beret is a sculpture of its
        // own, so that its band, top and stalk shift and tilt as one.
        var head = HeadOf(skin, Night, mien)
            .Add(
                Hair(
                    Both(Rod(At(.88f, .1f, -.16f), At(.90f, -.66f, -.08f), .32f, .30f)),
                    Egg(At(0, -.3f, -.6f), At(.8f, .8f, .4f))
                ),
                Night,
                .5f
            )
            .Add(
                new Sculpture()
                    .Add(Cylinder(At(0, .52f, 0), .94f, .18f, .09f), felt, .2f)
                    .Add(Egg(At(.16f, .84f, 0), At(1.24f, .40f, 1.14f)).Turn(At(0, .8f, 0), 0, 0, -.20f), felt, .2f)
                    .Add(Rod(At(.22f, 1.18f, 0), At(.28f, 1.34f, 0), .06f), felt, .2f),
                At(0, .02f, -.10f),
                1,
                0,
                .12f
            );
        // Arms takes the place of the arms that Friend would work out, on the board and in
        // dialogues, where it also goes before "waving". Only "still" and "onearmed" leave it
        // aside.
        return new(body, head, smock, skin) { Arms = arms };
    }

    static Friend Tamsin()
    {
        const uint shirt = 0x38a676,
            felt = 0x8a5a58;
        // The crossbar spans -.06 to .06 at height .40. The tines start on it at its ends and its
        // middle, so these numbers belong together.
        var fork = new Sculpture().Add(Rod(V.Zero, At(0, .38f, 0), .019f), Wood, .3f).Add(Rod(At(-.06f, .40f, 0), At(.06f, .40f, 0), .019f), Pewter, .6f);
        foreach (int i in new[] { -1, 0, 1 })
            fork.Add(Rod(At(i * .06f, .40f, 0), At(i * .06f, .54f, 0), .018f, .013f), Pewter, .6f);
        var body = Dungarees(shirt, 0x2f7fd8);
        // The hat is made upright and only tilted when it is added to the head. The tilt of .46 is
        // large and goes the way Friend lifts a face, so the wide brim rises off the brow.
        var hat = new Sculpture().Add(Cylinder(At(0, -.08f, 0), 1.52f, .16f, .08f), felt, .2f).Add(Egg(At(0, .14f, 0), At(.90f, .60f, .88f)), felt, .2f);
        var mien = new Mien(Mien.Closed((-.24f, -.43f), (-.04f, -.49f), (.16f, -.45f), (.32f, -.31f)), new(-.05f), new(.06f, -.02f));
        var head = HeadOf(DarkSkin, Night, mien)
            .Add(Hair(Both(Rod(At(.86f, 0, -.20f), At(.92f, -.92f, -.15f), .34f, .30f)), Egg(At(0, -.5f, -.6f), At(.8f, .9f, .4f))), Night, .4f)
            .Add(hat, At(0, .56f, -.30f), 1, 0, .46f);
        return new(body, head, shirt, DarkSkin, fork);
    }

    static Friend Bodo()
    {
        const uint hair = 0xd98a4c,
            linen = 0xf6f1fa,
            red = 0xe2304e;
        // The foot is at the origin because Friend places the tool by it, a little below the hand.
        var spoon = new Sculpture().Add(Rod(V.Zero, At(0, .36f, 0), .019f), 0xe09a54, .3f).Add(Egg(At(0, .43f, 0), At(.056f, .080f, .028f)), 0xe09a54, .3f);
        // The extra egg goes in as part of the torso, not as an addition with its own colour, so
        // the belly is linen like the rest.
        var body = Torso(Marked(linen), more: Egg(At(0, .20f, .02f), At(.165f, .20f, .135f)))
            .Add(Ring(At(0, .400f, .01f), .085f, .036f), red, .2f)
            .Add(Both(Rod(At(.010f, .385f, .125f), At(.038f, .325f, .148f), .020f, .030f)), red, .2f);
        foreach (float y in new[] { .22f, .29f })
            body.Add(Ball(At(.070f, y, .135f), .015f), 0x9a92b0, .4f);
        var mien = new Mien(Mien.Open(.38f, .40f, .9f, .09f), new(.05f), new(.05f));
        // The eight balls stand 45 degrees apart on a circle of .74 and reach out to 1.08, past
        // the .90 of the egg between them. Melt joins them into the puffs of the hat.
        var head = HeadOf(PaleSkin, hair, mien)
            .Add(Crop(), hair, .3f)
            .Add(
                new Sculpture()
                    .Add(Cylinder(At(0, .52f, 0), .86f, .50f, .10f), linen, .15f)
                    .Add(
                        Melt(
                            .10f,
                            [
                                Egg(At(0, 1.16f, 0), At(.90f, .34f, .90f)),
                                .. Enumerable.Range(0, 8).Select(i => i * MathF.PI / 4).Select(a => Ball(At(MathF.Sin(a) * .74f, 1.12f, MathF.Cos(a) * .74f), .34f)),
                            ]
                        ),
                        linen,
                        .15f
                    ),
                At(0, -.10f, -.10f),
                1.04f,
                0,
                .10f
            );
        return new(body, head, linen, PaleSkin, spoon);
    }

    static Friend Fenna()
    {
        const uint hair = 0x4c2c3e,
            cloth = 0x5f5584,
            cap = 0x4a3f66;
        // The shirt is only paint on the torso: the wedge is a point at height .18 and .075 wide
        // to each side at .42, so at .30 it is .0375. The tie and the collar are solids that lie
        // on top.
        var body = Torso(Marked(cloth, (Wedge(.075f, .18f), White)))
            .Add(Rod(At(0, .385f, .118f), At(0, .25f, .140f), .016f, .024f), cap, .3f)
            .Add(Collar(), White, .2f)
            .Add(Egg(At(.092f, .340f, .118f), At(.034f, .012f, .014f)), Gold, .7f);
        var mien = new Mien(Mien.Closed((-.24f, -.43f), (-.12f, -.46f), (.12f, -.46f), (.24f, -.41f)), new(-.05f, -.01f), new(-.05f, -.01f));
        // The peak is turned about its own centre, so it slopes without leaving the band. The
        // badge sits further forward than the crown behind it, at 1.06, or it would sink into the
        // cloth.
        var head = HeadOf(TanSkin, hair, mien)
            .Add(
                Hair(Both(Ball(At(.92f, -.20f, -.20f), .36f)), Both(Ball(At(.94f, -.62f, -.18f), .36f)), Egg(At(0, -.4f, -.6f), At(.8f, .8f, .4f))),
                hair,
                .4f
            )
            .Add(
                new Sculpture()
                    .Add(Cylinder(At(0, .50f, 0), .98f, .26f, .06f), cap, .3f)
                    .Add(Egg(At(0, .92f, .02f), At(1.24f, .26f, 1.16f)), cloth, .2f)
                    .Add(Ring(At(0, .60f, 0), .97f, .075f), Gold, .7f)
                    .Add(Egg(At(0, .50f, .92f), At(.70f, .07f, .36f)).Turn(At(0, .50f, .92f), .25f, 0, 0), cap, .7f)
                    .Add(Melt(.04f, Ball(At(0, .86f, 1.06f), .12f), Both(Rod(At(.08f, .86f, 1.08f), At(.34f, .94f, 1.00f), .07f, .04f))), Gold, .7f),
                At(0, .18f, -.12f),
                1,
                0,
                .02f
            );
        return new(body, head, cloth, TanSkin);
    }

    static Friend Osk()
    {
        const uint shirt = 0xf1e8fb,
            cap = 0x38a4f4;
        // The box is taken out from the centre of the disc upwards, which leaves a spanner with a
        // mouth .052 wide that opens at the top.
        var jaws = Disc(At(0, .40f, 0), .072f, .022f, .012f) - Box(At(0, .46f, 0), At(.026f, .060f, .05f), .004f);
        var body = Dungarees(shirt, 0x2f86ea);
        // the tip of his tongue helps him to measure
        var lips = Mien.Closed((-.20f, -.42f), (-.04f, -.47f), (.10f, -.47f), (.23f, -.41f))
            .Add(Egg(OnFace(.15f, -.495f), At(.070f, .085f, .052f)), 0xf0607a, .3f);
        var mien = new Mien(lips, new(-.08f, -.03f), new(-.04f));
        // Above cuts the egg at the height of its own centre, so a dome with a flat rim remains
        // and nothing of the cap comes down over the face.
        var head = HeadOf(TanSkin, Night, mien)
            .Add(Crop(), Night, .4f)
            .Add(
                new Sculpture()
                    .Add(Egg(At(0, .42f, 0), At(1.04f, .74f, 1.0f)) & Above(.42f), cap, .2f)
                    .Add(Egg(At(0, .44f, .90f), At(.72f, .10f, .52f)).Turn(At(0, .44f, .90f), .12f, 0, 0), 0x2274cc, .2f)
                    .Add(Ball(At(0, 1.16f, 0), .10f), 0x2274cc, .2f),
                At(0, .16f, -.10f),
                1,
                0,
                .02f
            );
        // Handle and jaws are melted before they get a colour, so the joint is smooth and the
        // spanner is a single piece.
        return new(body, head, shirt, TanSkin, new Sculpture().Add(Melt(.015f, Rod(V.Zero, At(0, .34f, 0), .022f), jaws), Pewter, .6f));
    }

    static Friend Lisbet()
    {
        const uint silk = 0x9360d2,
            hem = 0x6c40b0,
            dress = 0x7a54b4;
        var body = Torso(Marked(dress))
            .Add(Melt(.03f, Egg(At(0, .375f, .01f), At(.150f, .060f, .125f)), Rod(At(-.11f, .37f, .06f), At(.07f, .30f, .125f), .035f)), silk, .25f);
        var mien = new Mien(Mien.Closed((-.26f, -.35f), (-.12f, -.47f), (.12f, -.47f), (.26f, -.35f)), new(.02f, .05f), new(.02f, .05f));
        // The opening for the face is an egg taken out of the scarf. The hem is painted with a
        // larger egg round the same centre, .87 against .78, so a band is left all round the
        // opening. Move both eggs together or the hem becomes uneven.
        var head = HeadOf(TanSkin, 0x4c2c3e, mien)
            .Add(
                Melt(.14f, Egg(At(0, .06f, -.10f), At(1.14f, 1.14f, 1.06f)), Egg(At(0, -.60f, 0), At(.86f, .56f, .80f)))
                    - Egg(At(0, -.06f, .90f), At(.78f, .78f, .90f)),
                Marked(silk, (Egg(At(0, -.06f, .90f), At(.87f, .87f, .99f)), hem)),
                .25f
            );
        return new(body, head, dress, TanSkin);
    }

    static Friend Marlo()
    {
        const uint cloth = 0x5f5090,
            black = 0x33264a;
        // The order counts, as later marks cover earlier ones: the black lapels come first and the
        // narrower white shirt lies over them.
        var body = Torso(Marked(cloth, (Wedge(.125f, .10f), black), (Wedge(.080f, .12f), White)))
            .Add(Bow(.385f), black, .4f);
        foreach (float y in new[] { .24f, .31f })
            body.Add(Ball(At(0, y, .135f), .012f), black, .5f);
        // waves that are combed to one side
        var waves = new[] { -.62f, -.24f, .16f, .54f }.Select(x => Egg(At(x, .90f - x * x * .55f, .44f), At(.30f, .24f, .34f)).Turn(At(x, .90f, .44f), 0, 0, .5f - x * .5f));
        var mien = new Mien(Mien.Open(.32f, .17f, .80f, .4f), new(-.05f, -.03f), new(.01f));
        // The waves follow the skull: their height falls with the square of x, from .886 at .16 to
        // .689 at -.62. Their turn changes too, from .81 on one side to .23 on the other, which
        // combs them over.
        var head = HeadOf(DarkSkin, Night, mien)
            .Add(Crop([.. waves, Egg(At(0, .80f, -.16f), At(.92f, .42f, .80f)), Both(Ball(At(.84f, .46f, -.04f), .20f))]), Night, .5f);
        return new(body, head, cloth, DarkSkin);
    }

    static Friend Sela()
    {
        const uint skin = 0x64404a,
            coat = 0xf6f1fa,
            wool = 0x6a4fc0;
        // Both halves have the same radius, so they read as one tube: green liquid below .19 and
        // pale glass above .20.
        var tube = new Sculpture()
            .Add(Rod(At(0, .06f, 0), At(0, .19f, 0), .034f), 0x7ee04a, .8f, .25f)
            .Add(Rod(At(0, .20f, 0), At(0, .27f, 0), .034f), 0xc8f0ff, .9f, .1f)
            .Add(Cylinder(At(0, .285f, 0), .048f, .026f, .012f), 0x8fd8f8, .8f);
        var body = Torso(Marked(coat, (Wedge(.080f, .14f), wool)))
            .Add(Both(Rod(At(.085f, .405f, .06f), At(.045f, .29f, .122f), .026f, .016f)), White, .2f);
        var curls = Enumerable.Range(0, 9).Select(i => (i - 4) * .56f).Select(a => Ball(At(MathF.Sin(a) * .98f, .10f + MathF.Cos(a) * .86f, -.12f), .36f));
        var mien = new Mien(Mien.Open(.26f, .20f, .5f, .10f, .08f), new(.02f), new(.08f));
        // Nine curls at steps of .56 go from -2.24 to 2.24, about 128 degrees to each side of the
        // crown, so the circle stays open below the chin. The goggles are added to this same head
        // in the loop, whose results need not be kept.
        var head = HeadOf(skin, Night, mien).Add(Hair([.. curls, Egg(At(0, -.2f, -.6f), At(.9f, 1.0f, .5f))]), Night, .4f);
        // goggles, through which her eyes look
        foreach (int side in new[] { -1, 1 })
            head.Add(Ring(V.Zero, .305f, .068f).Turn(V.Zero, MathF.PI / 2, 0, 0).Turn(V.Zero, 0, side * .36f, 0).Move(At(side * .37f, .06f, .90f)), Pewter, .6f)
                .Add(Rod(At(side * .66f, .08f, .76f), At(side * .86f, .08f, .46f), .085f), Pewter, .4f);
        // The bridge of the goggles is added once, outside the loop over the sides. It runs from
        // -.08 to .08 and so overlaps both rings, whose middle line comes as near as .065.
        return new(body, head.Add(Rod(At(-.08f, .10f, .98f), At(.08f, .10f, .98f), .05f), Pewter, .6f), coat, skin, tube);
    }

    static Friend Sherbet()
    {
        const uint skin = 0x38a8f6,
            silk = 0xf03a50;
        // The silk is painted after the gold, and its egg reaches up to .345 where the gold
        // reaches .36. What stays uncovered is a thin golden hem.
        var body = Torso(Marked(skin, (Egg(At(0, .16f, .04f), At(.24f, .200f, .20f)), Gold), (Egg(At(0, .14f, .04f), At(.24f, .205f, .20f)), silk)))
            .Add(Ring(At(0, .400f, .01f), .080f, .020f), Gold, .7f);
        var mien = new Mien(Mien.Open(.42f, .28f, .50f, .13f), new(.03f, -.03f), new(.03f, -.03f));
        // The braid hangs on one side only, so it is not mirrored. The curve ends at -.96, and the
        // golden ball and the tuft continue from there; if its last point moves, they must follow.
        var head = HeadOf(skin, Night, mien)
            .Add(Hair(Egg(At(0, -.1f, -.5f), At(.8f, .8f, .5f))), Night, .5f)
            .Add(Egg(At(0, 1.44f, -.22f), At(.40f, .38f, .40f)), Night, .5f)
            .Add(Cylinder(At(0, 1.02f, -.20f), .32f, .20f, .06f), silk, .3f)
            .Add(Curve([At(.80f, .16f, -.10f), At(1.04f, -.30f, .02f), At(1.10f, -.66f, .20f), At(1.04f, -.96f, .38f)], .21f, .17f), Night, .5f)
            .Add(Ball(At(1.04f, -1.00f, .40f), .20f), Gold, .7f)
            .Add(Rod(At(1.04f, -1.12f, .44f), At(1.02f, -1.36f, .50f), .17f, .07f), Night, .5f);
        // The skin serves as sleeve as well, so the arms are bare.
        return new(body, head, skin, skin);
    }

    static Friend Quent()
    {
        const uint cloth = 0x655a88,
            band = 0x352a52;
        // A ring lies flat when it is made, so the frame is first turned upright at the origin and
        // then lifted to the centre of the lens at .33.
        var glass = new Sculpture()
            .Add(Rod(V.Zero, At(0, .23f, 0), .022f), band, .5f)
            .Add(Disc(At(0, .33f, 0), .085f, .016f, .010f), 0x58bcff, .9f, .15f)
            .Add(Ring(V.Zero, .088f, .020f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .33f, 0)), band, .5f);
        var body = Torso(Marked(cloth, (Wedge(.085f, .16f), White)))
            .Add(Rod(At(0, .385f, .118f), At(0, .25f, .140f), .016f, .026f), 0xe2304e, .3f)
            .Add(Both(Rod(At(.125f, .43f, .00f), At(.055f, .32f, .120f), .034f, .022f)), cloth, .2f);
        var mien = new Mien(Mien.Closed((-.04f, -.46f), (.14f, -.47f), (.32f, -.38f)), new(-.08f, -.06f), new(.06f));
        // The crown gets its dent from two eggs, mirrored at .34 to each side, that rise above the
        // middle one and are melted with it.
        var head = HeadOf(TanSkin, Night, mien)
            .Add(Crop(), Night, .4f)
            .Add(
                new Sculpture()
                    .Add(Cylinder(At(0, .46f, 0), 1.40f, .16f, .08f), cloth, .2f)
                    .Add(Cylinder(At(0, .54f, 0), .95f, .24f, .06f), band, .3f)
                    .Add(Melt(.14f, Egg(At(0, .78f, 0), At(.92f, .34f, .88f)), Both(Egg(At(.34f, 1.02f, 0), At(.42f, .26f, .66f)))), cloth, .2f),
                At(0, .04f, -.06f),
                1,
                0,
                -.06f
            );
        return new(body, head, cloth, TanSkin, glass);
    }

    static Friend Aurel()
    {
        const uint suit = 0xf6f1fa,
            grey = 0xb4b0c6;
        var body = Torso(Marked(suit), more: Egg(At(0, .20f, 0), At(.165f, .22f, .135f)))
            .Add(Ring(At(0, .395f, .01f), .125f, .032f), grey, .4f)
            .Add(Ball(At(-.045f, .285f, .130f), .021f), 0x2f8fe8, .6f)
            .Add(Ball(At(.045f, .285f, .130f), .021f), 0xf0405a, .6f);
        var mien = new Mien(Mien.Open(.26f, .34f, .8f, .08f), new(.03f), new(.03f));
        // The helmet is a shell: the egg taken out sits 1.0 further forward than the outer one, so
        // it opens the front for the face and leaves the back thick. The upright ring covers the
        // edge of that opening.
        var head = HeadOf(TanSkin, Night, mien)
            .Add(Crop(), Night, .4f)
            .Add(Egg(At(0, .06f, -.14f), At(1.24f, 1.22f, 1.16f)) - Egg(At(0, .0f, .86f), At(1.0f, .98f, 1.1f)), suit, .6f)
            .Add(Ring(V.Zero, .98f, .085f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .02f, .54f)), grey, .6f)
            .Add(Both(Disc(V.Zero, .26f, .10f, .06f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(At(1.22f, 0, -.10f))), grey, .5f)
            .Add(Melt(.03f, Rod(At(.84f, -.30f, .36f), At(.62f, -.56f, .78f), .045f), Ball(At(.50f, -.58f, .86f), .075f)), 0x5a5272, .5f);
        // The suit stands in for the skin of the hands too, so he wears gloves.
        return new(body, head, suit, suit);
    }

    static Friend Pim()
    {
        const uint shirt = 0xf6f1fa,
            felt = 0x4a4058;
        // Scale works from the origin and so also lifts the bow, from .375 to about .431. The move
        // brings it back to .376 and close to the chest.
        var body = Torso(Marked(shirt))
            .Add(Both(Rod(At(.085f, .41f, .04f), At(.075f, .20f, .130f), .018f)), 0x6a5a9c, .2f)
            .Add(Bow(.375f).Scale(1.15f).Move(At(0, -.055f, -.012f)), 0xf0386a, .3f);
        var arms = new Sculpture();
        foreach (int side in new[] { -1, 1 })
            arms.Arm(shirt, TanSkin, At(side * .235f, .300f, .04f), At(side * .290f, .420f, .10f));
        // The balls hang in the air but belong to the arms, so they appear wherever the raised
        // arms do and vanish in "still", where other arms are used.
        foreach (var (x, y, colour) in new[] { (-.29f, .60f, 0x2f86eau), (-.23f, .82f, 0xf4583au), (.25f, .84f, 0x4cb848u), (.29f, .62f, 0xffc42eu) })
            arms.Add(Ball(At(x, y, .06f), .048f), colour, .6f);
        var mien = new Mien(Mien.Open(.32f, .28f, .5f, .07f, .10f), new(-.03f), new(.04f));
        var head = HeadOf(TanSkin, Night, mien)
            .Add(Crop(), Night, .4f)
            .Add(
                new Sculpture()
                    .Add(Cylinder(At(0, .48f, 0), 1.18f, .16f, .08f), felt, .3f)
                    .Add(Cylinder(At(0, .56f, 0), .90f, .20f, .05f), 0x8a6cd0, .3f)
                    .Add(Egg(At(0, .74f, 0), At(.88f, .62f, .86f)), felt, .3f),
                At(0, .02f, -.08f),
                1,
                0,
                -.02f
            );
        return new(body, head, shirt, TanSkin) { Arms = arms };
    }

    static Friend Odo()
    {
        const uint red = 0xec2f4c,
            fur = 0x4c4160;
        // The box for the white stripe begins at z = 0 and goes forward, so only the chest is
        // marked and the back stays red. The buttons are set beside it at .040, clear of its edge
        // at .014.
        var body = Torso(Marked(red, (Box(At(0, .3f, .2f), At(.014f, .3f, .2f)), White)))
            .Add(Ring(At(0, .405f, .01f), .078f, .030f), 0x3a2f52, .3f)
            .Add(Both(Egg(At(.135f, .385f, 0), At(.060f, .026f, .055f))), 0x3a2f52, .3f)
            .Add(Both(Ball(At(.150f, .405f, .03f), .018f)), Gold, .7f);
        foreach (float y in new[] { .24f, .31f })
            body.Add(Ball(At(.040f, y, .130f), .015f), Gold, .7f);
        var mien = new Mien(Mien.Closed((-.18f, -.41f), (0, -.46f), (.18f, -.41f)), new(0, .07f), new(0, .07f));
        // Three sines multiplied give the tall hat small bumps in every direction, like fur. The
        // chin strap is drawn for one side and ends at x = 0, so its mirror image meets it under
        // the chin without a gap.
        var head = HeadOf(DarkSkin, Night, mien)
            .Add(Crop(), Night, .4f)
            .Add(Cylinder(At(0, .48f, -.10f), .96f, 1.36f, .40f).Rough(p => .035f * MathF.Sin(p.X * 15) * MathF.Sin(p.Y * 13) * MathF.Sin(p.Z * 15)), fur, .1f)
            .Add(Both(Curve([At(.94f, .44f, .20f), At(.92f, -.24f, .42f), At(.60f, -.76f, .46f), At(0, -.93f, .46f)], .055f, .055f)), White, .3f);
        return new(body, head, red, DarkSkin);
    }

    static Friend Merrit()
    {
        const uint robe = 0x2f9cf4,
            beard = 0xf2eefa;
        // The ball has its centre at .58 and a radius of .062, so it just touches the end of the
        // rod at .52.
        var staff = new Sculpture().Add(Rod(V.Zero, At(0, .52f, 0), .021f), 0xb8734a, .3f).Add(Ball(At(0, .58f, 0), .062f), 0x2f86f0, .9f, .1f);
        var body = Torso(Marked(robe));
        // his mouth opens in the beard, which covers that of the face
        var mien = new Mien(new Sculpture().Add(Egg(At(0, -.56f, 1.10f), At(.12f, .085f, .10f)), 0x8a1f4a, 0), new(.04f, .08f), new(.04f, .08f));
        // The lower end of the wide cone would reach down into the head, so Above keeps only what
        // is higher than .70. The bent tip is melted on before the cut, and the band hides the
        // seam at the brim.
        var head = HeadOf(TanSkin, beard, mien)
            .Add(Crop(), beard, .15f)
            .Add(
                Melt(.10f, Both(Rod(At(.74f, -.10f, .30f), At(.50f, -.70f, .56f), .22f, .34f)), Rod(At(0, -.72f, .66f), At(0, -1.55f, .62f), .52f, .20f)),
                beard,
                .15f
            )
            .Add(Both(Rod(At(.10f, -.36f, .96f), At(.42f, -.46f, .86f), .11f, .07f)), White, .15f)
            .Add(
                new Sculpture()
                    .Add(Cylinder(At(0, .46f, 0), 1.44f, .16f, .08f), robe, .2f)
                    .Add(Cylinder(At(0, .54f, 0), .94f, .22f, .05f), 0x3c3468, .3f)
                    .Add(
                        Melt(.08f, Rod(At(0, .64f, 0), At(0, 1.50f, -.06f), .84f, .34f), Rod(At(0, 1.56f, -.06f), At(.46f, 1.86f, 0), .30f, .14f)) & Above(.70f),
                        robe,
                        .2f
                    ),
                At(0, .14f, -.10f),
                1,
                0,
                -.02f
            );
        return new(body, head, robe, TanSkin, staff);
    }

    static Friend Pippa()
    {
        const uint hair = 0xf8e2a6,
            dress = 0xf4703c,
            wing = 0x8fdcff;
        var wand = new Sculpture().Add(Rod(V.Zero, At(0, .42f, 0), .016f), 0xe0a070, .3f).Add(Star(At(0, .48f, 0), .090f, .030f, .020f), Gold, .6f, .15f);
        // The dress is paint on bare skin: the orange egg is .02 lower than the green one and
        // covers it but for a strip at the top. The wings are turned before Both mirrors them, so
        // the two sides stay symmetrical, and they lie at -.13, behind the back.
        var body = Torso(Marked(PaleSkin, (Egg(At(0, .175f, 0), At(.24f, .215f, .24f)), 0xa4d84a), (Egg(At(0, .155f, 0), At(.24f, .215f, .24f)), dress)))
            .Add(Both(Egg(At(.135f, .34f, 0), At(.070f, .066f, .068f))), dress, .2f)
            .Add(Both(Egg(At(.225f, .52f, -.13f), At(.135f, .19f, .022f)).Turn(At(.225f, .52f, -.13f), 0, 0, -.40f)), wing, .7f, .2f)
            .Add(Both(Egg(At(.20f, .30f, -.13f), At(.11f, .13f, .022f))), wing, .7f, .2f);
        var mien = new Mien(Mien.Pointed(.31f, .29f), new(.03f, -.04f), new(.03f, -.04f));
        // The last two pieces of hair are the fringe. They differ in size and place, so they are
        // given one by one instead of mirrored.
        var head = HeadOf(PaleSkin, 0xc08a52, mien)
            .Add(
                Hair(
                    Both(Rod(At(.88f, 0, -.16f), At(.90f, -.62f, -.08f), .34f, .30f)),
                    Egg(At(0, -.3f, -.6f), At(.8f, .8f, .4f)),
                    Egg(At(-.34f, .78f, .50f), At(.52f, .28f, .36f)),
                    Egg(At(.42f, .74f, .46f), At(.44f, .28f, .34f))
                ),
                hair,
                .3f
            );
        return new(body, head, PaleSkin, PaleSkin, wand);
    }

    static Friend Bracken()
    {
        const uint cloak = 0x8a60cc,
            fur = 0x8f5a54;
        // The slanting band across the chest is paint as well: a tall thin box, turned by .6 at
        // the origin and then moved, so that it leans about its own middle.
        var body = Torso(Marked(cloak, (Box(V.Zero, At(.045f, .5f, .4f)).Turn(V.Zero, 0, 0, .6f).Move(At(.02f, .27f, 0)), 0x8a5040)))
            .Add(Ring(At(0, .390f, .01f), .105f, .042f), fur, .15f)
            .Add(Egg(At(0, .315f, .150f), At(.016f, .034f, .014f)), 0xffe9b0, .7f);
        // half awake, or pretending
        var mien = new Mien(Mien.Closed((-.25f, -.38f), (-.11f, -.455f), (.11f, -.455f), (.25f, -.38f)), new(.01f, .02f), new(.01f, .02f)) { Lids = .22f };
        // The ears are rods that thin from .20 to .05 on their way out and up, which makes them
        // pointed. The circlet is tilted first and lifted to the brow afterwards; the gem is
        // placed by hand on its front and must follow if the ring moves.
        var head = HeadOf(DarkSkin, Night, mien)
            .Add(Both(Rod(At(.88f, -.04f, .06f), At(1.38f, .26f, -.06f), .20f, .05f)), DarkSkin, .2f)
            .Add(Hair(Both(Rod(At(.80f, -.20f, -.34f), At(.86f, -.84f, -.24f), .32f, .30f)), Egg(At(0, -.4f, -.6f), At(.8f, .9f, .4f))), Night, .4f)
            .Add(Ring(At(0, 0, -.04f), 1.03f, .045f).Turn(V.Zero, -.20f, 0, 0).Move(At(0, .52f, 0)), Pewter, .7f)
            .Add(Egg(At(0, .74f, .92f), At(.10f, .17f, .08f)), 0x58d0f4, .9f, .2f);
        return new(body, head, cloak, DarkSkin);
    }

    static Friend Coral()
    {
        const uint hair = 0x4a2a38,
            scales = 0x22a884,
            rim = 0xff8468;
        // The tail climbs behind her at z = -.24, to one side, so that it shows past the body. The
        // two fins lie at .415 and .255, evenly about .335 where the curve ends, and turn opposite
        // ways to form a fork. Their colour changes between .60 and .76, the heights over which
        // they spread.
        var body = Torso(Marked(DarkSkin, (Egg(At(0, .150f, .04f), At(.24f, .185f, .20f)), rim), (Egg(At(0, .130f, .04f), At(.24f, .190f, .20f)), scales)))
            // her tail, raised behind her
            .Add(Curve([At(.10f, .10f, -.20f), At(.27f, .24f, -.24f), At(.345f, .43f, -.24f), At(.335f, .58f, -.24f)], .085f, .034f), scales, .5f)
            .Add(
                Melt(
                    .02f,
                    Egg(V.Zero, At(.052f, .125f, .022f)).Turn(V.Zero, 0, 0, -.75f).Move(At(.415f, .665f, -.24f)),
                    Egg(V.Zero, At(.052f, .125f, .022f)).Turn(V.Zero, 0, 0, .75f).Move(At(.255f, .665f, -.24f))
                ),
                Rise(scales, 0x7ce8b8, .60f, .76f),
                .5f
            );
        for (int i = 0; i < 9; i++)
        {
            // Nine pearls go from -1.44 to 1.44, about 82 degrees to each side, so only the front
            // of the neck has them. The cosine lets the middle one hang lowest, at .365 against
            // .391 at the ends.
            float a = (i - 4) * .36f;
            body.Add(Ball(At(MathF.Sin(a) * .118f, .395f - MathF.Cos(a) * .030f, .02f + MathF.Cos(a) * .108f), .024f), 0xfdf2fa, .9f);
        }
        var mien = new Mien(Mien.Open(.36f, .22f, .30f, .05f), new(.05f, .03f), new(.05f, .03f));
        // The locks swing out and in between 1.00 and .86 on their way down, which makes the wave,
        // and are mirrored. The starfish is turned at the origin before it is moved into the hair,
        // so it keeps its place when the angles change.
        var head = HeadOf(DarkSkin, hair, mien)
            .Add(
                Hair(
                    Both(Curve([At(.84f, .2f, -.16f), At(1.00f, -.24f, -.10f), At(.86f, -.62f, -.06f), At(1.00f, -.98f, 0)], .32f, .20f)),
                    Egg(At(0, -.4f, -.6f), At(.8f, .9f, .4f)),
                    Egg(At(-.36f, .72f, .52f), At(.50f, .28f, .34f)),
                    Egg(At(.40f, .70f, .50f), At(.44f, .28f, .32f))
                ),
                hair,
                .4f
            )
            .Add(Star(V.Zero, .34f, .10f, .06f).Turn(V.Zero, 0, -.5f, .2f).Move(At(-.66f, .66f, .74f)), 0xff7a58, .4f);
        return new(body, head, DarkSkin, DarkSkin);
    }
}
