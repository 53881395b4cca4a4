/*
 * Builds four broad castles: a town hall, a guildhall, an opera house with an organ and a railway
 * palace. Each method starts from Court, stacks overlapping solids on it and ends with Walled and
 * then Gate. Details are made for the front and the right side, the two the player sees; going
 * from one to the other flips the sign along the side, because z runs against it on the right.
 * Pieces such as clock faces, flag, hammer and harp are modelled about zero and moved into place
 * afterwards, so their own numbers don't depend on where they end up.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <content>Great castles that lie broad under their roofs.</content>
static partial class Sculptures
{
    /// <summary>Two wings under steep roofs, a clock tower where they meet, and a chimney that always smokes.</summary>
    static Sculpture TownHall(uint wall, uint roof)
    {
        uint pale = Pale(wall);
        // The body is .30 from middle to face and the roof .36, which gives eaves of .06. The roof
        // starts at .43, just under the wall's top at .45.
        var s = Court(wall)
            .Block(-.10f, .05f, -.10f, .60f, .40f, .60f, wall, .025f)
            .Add(Hip(At(-.10f, .43f, -.10f), .36f, .36f, .36f, .03f), roof, .35f);
        foreach (var side in new[] { Side.Front, Side.Right })
        {
            // The wing of the right wall mirrors that of the front.
            float turn = side == Side.Front ? -1 : 1,
                ahead = side == Side.Front ? 0 : MathF.PI / 2;
            // The wing's middle is (-.23, .15) in x and z for the front and (.15, -.23) for the
            // right, a mirror image across the diagonal through the gate.
            V foot = On(side, turn * .23f, 0, .15f);
            // The pale gable is smaller than the roof but .005 longer towards the viewer, so it
            // shows as a plastered front with a rim of roof round it. Both are turned about zero
            // before they are moved; the other order would swing them round the court.
            s.Block(foot.X, .05f, foot.Z, .29f, .36f, .29f, wall, .025f)
                .Add(Gable(V.Zero, .205f, .27f, .185f, .03f).Turn(V.Zero, 0, ahead, 0).Move(foot + At(0, .39f, 0)), roof, .35f)
                .Add(Gable(V.Zero, .150f, .195f, .190f, .01f).Turn(V.Zero, 0, ahead, 0).Move(foot + At(0, .40f, 0)), pale, .15f)
                .Window(side, turn * .23f, .48f, .340f, .030f, .036f);
            // The windows sit .065 to either side of the wing's middle at .23, just proud of its
            // face at .295.
            foreach (float a in new[] { .165f, .295f })
                s.Window(side, turn * a, .29f, .298f, .032f, .048f).Window(side, turn * a, .145f, .298f, .032f, .042f);
            // two dormers meet over the gate
            V dormer = On(side, turn * -.07f, .53f, .13f);
            s.Add(Box(dormer, At(.062f, .075f, .062f), .012f), pale, .15f)
                .Add(Gable(V.Zero, .095f, .085f, .095f, .015f).Turn(V.Zero, 0, ahead, 0).Move(dormer + At(0, .065f, 0)), roof, .35f)
                .Window(side, turn * -.07f, .545f, .192f, .032f, .036f, White, 0xffe07a);
        }
        // The tower begins at .50, where the main roof is still wider than it is, so the slope
        // hides its foot. Its own roof ends at 1.175 and the flagpole starts at 1.13, sunk into
        // the tip.
        s.Block(-.10f, .50f, -.10f, .25f, .42f, .25f, pale, .02f)
            .Block(-.10f, .64f, -.10f, .28f, .030f, .28f, Gold)
            .Block(-.10f, .905f, -.10f, .31f, .035f, .31f, Gold)
            .Add(Hip(At(-.10f, .935f, -.10f), .19f, .19f, .24f, .02f), roof, .35f)
            .AddFacing(AppleFlag(roof), At(-.10f, 1.13f, -.10f));
        var faces = new Sculpture();
        // Clock measures from the middle of the sculpture it is given, and the tower stands off
        // the court's middle. The faces are therefore made round zero at .125, half the tower's
        // width, and then carried to the tower's axis.
        Clock(Clock(faces, Side.Front, 0, .125f, .098f), Side.Right, 0, .125f, .098f);
        s.Add(faces, At(-.10f, .785f, -.10f));
        s.Block(-.36f, .40f, -.02f, .10f, .42f, .10f, 0xc4694a).Block(-.36f, .80f, -.02f, .135f, .04f, .135f, White);
        // The puffs grow as they rise and overlap into one plume. Whatever is added to x is taken
        // from z, so the smoke drifts sideways across the player's view and not towards or away
        // from him.
        foreach (var (x, y, r) in new[] { (0f, .88f, .035f), (-.025f, .945f, .048f), (.01f, 1.02f, .060f) })
            s.Add(Ball(At(-.36f + x, y, -.02f - x), r), 0xf6f0fa, .05f, .15f);
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>A broad flag with an apple on it, on a pole that begins at zero.</summary>
    static Sculpture AppleFlag(uint hem)
    {
        const float high = .255f,
            wide = .108f, // half the cloth
            tall = .086f;
        // The cloth hangs from y = .069 to .241 and starts at x = .004, inside the pole's radius
        // of .010, so no slit opens between them.
        V middle = At(wide + .004f, high - tall - .014f, 0);
        // The wind bends the cloth and all that is sewn on it alike.
        Solid Blown(Solid flat) => flat.Move(middle).Warped(p => p - At(0, 0, .013f * MathF.Sin(p.X * 34 - 1.1f)), .8f);
        // Hidden is taken off each half side. The white cloth loses .013 and so leaves that much
        // hem in view, and with .010 against .007 it stands out on both faces.
        Solid Cloth(float hidden, float thick) => Blown(Box(V.Zero, At(wide - hidden, tall - hidden, thick), .006f));
        // Uses the cut of a solid at z = 0 as a flat outline and gives it a thickness, so a shape
        // handed in must cross that plane. It is then bent by the same wave as the cloth and stays
        // flush with it.
        Solid Sewn(Solid shape, float thick) => Blown(Plate((x, y) => shape.Distance(At(x, y, 0)), V.Zero, thick, .08f, .004f));
        // The upper ball reaches .051 to the side and the lower one .038, which gives the apple
        // its shoulders and narrower base.
        Solid Half(int side) => Melt(.02f, Ball(At(side * .019f, .005f, 0), .032f), Ball(At(side * .012f, -.031f, 0), .026f));
        // Apple, leaf and stalk have the thicknesses .015, .016 and .017. Keep them different:
        // where they overlap, the thickest is the one seen.
        return new Sculpture()
            .Add(Rod(V.Zero, At(0, high, 0), .010f), White, .3f)
            .Add(Ball(At(0, high, 0), .018f), Gold, .7f)
            .Add(Cloth(0, .007f), hem, .3f)
            .Add(Cloth(.013f, .010f), White, .2f, .2f)
            .Add(Sewn(Melt(.010f, Half(-1), Half(1)), .015f), 0xe0202c, .5f)
            .Add(Sewn(Rod(At(0, .022f, 0), At(.005f, .058f, 0), .0065f), .017f), Twig, .2f)
            .Add(Sewn(Egg(V.Zero, At(.024f, .012f, .012f)).Turn(V.Zero, 0, 0, .5f).Move(At(.030f, .048f, 0)), .016f), FruitLeaf, .3f);
    }

    /// <summary>One mighty gable of beams and plaster, storey over storey, with a crane and a golden hammer for a weathercock.</summary>
    static Sculpture Guildhall(uint wall, uint roof)
    {
        const uint beam = 0x9a5f3c,
            plaster = 0xfff3dc;
        var s = Court(wall);
        // The hall is built round zero and shifted by this only at the end, so the numbers up to
        // there are the hall's own and not the court's.
        V middle = At(-.08f, 0, -.08f);
        var hall = new Sculpture().Block(0, .05f, 0, .58f, .22f, .58f, wall, .02f);
        for (int floor = 0; floor < 2; floor++)
        {
            // The floors start at .26 and .45 and are .20 high, so they overlap by .01. The upper
            // one juts out .018 further on each side, and the panels and windows below follow
            // through half.
            float y = .26f + floor * .19f,
                half = .305f + floor * .018f;
            hall.Block(0, y, 0, half * 2, .20f, half * 2, plaster, .015f).Block(0, y - .01f, 0, half * 2 + .03f, .035f, half * 2 + .03f, beam, .01f);
            foreach (var side in new[] { Side.Front, Side.Right })
            {
                // The posts stand .19 apart, and the windows at -.19, 0 and .19 fall midway
                // between them.
                foreach (float a in new[] { -.285f, -.095f, .095f, .285f })
                    hall.Panel(side, a, y + .10f, half, .016f, .09f, .012f, beam);
                foreach (float a in new[] { -.19f, 0, .19f })
                    hall.Window(side, a, y + .11f, half, .040f, .045f);
            }
        }
        const float eaves = .64f;
        // The plaster reaches z = .382 against .37 for the roof, so it covers the roof's front,
        // while its smaller outline leaves the slopes in view.
        hall.Block(0, eaves - .02f, 0, .69f, .035f, .69f, beam, .01f)
            .Add(Gable(At(0, eaves, 0), .42f, .44f, .37f, .03f), roof, .35f)
            .Add(Gable(At(0, eaves + .005f, .02f), .335f, .345f, .362f, .01f), plaster, .15f);
        foreach (int side in new[] { -1, 1 })
            hall.Add(Rod(At(side * .395f, eaves + .02f, .375f), At(0, eaves + .425f, .375f), .024f), beam);
        // The beams shorten with the gable. The plaster is about .223 from middle to edge at the
        // height .12 and .107 at .24, hence .22 and .10; change its slope and these must follow.
        foreach (var (y, half) in new[] { (.12f, .22f), (.24f, .10f) })
            hall.Panel(Side.Front, 0, eaves + y, .385f, half, .014f, .010f, beam);
        hall.Panel(Side.Front, 0, eaves + .19f, .385f, .014f, .19f, .010f, beam);
        foreach (float a in new[] { -.105f, .105f })
            hall.Window(Side.Front, a, eaves + .065f, .383f, .034f, .034f);
        // dormers in the slope on the right
        foreach (float z in new[] { -.17f, .15f })
            hall.Block(.26f, eaves + .06f, z, .14f, .13f, .15f, plaster, .015f)
                .Add(Gable(V.Zero, .11f, .10f, .12f, .015f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(At(.24f, eaves + .18f, z)), roof, .35f)
                .Window(Side.Right, -z, eaves + .125f, .332f, .034f, .036f);
        // The cone widens from .06 to .115, the radius of the turret, so that the turret hangs
        // from the hall's corner and doesn't stand on the ground.
        hall.Add(Cone(At(.32f, .30f, .32f), .06f, .115f, .10f, .01f), beam)
            .Tower(.32f, .32f, .115f, .32f, plaster, roof, true, 2.5f, .40f, Gold)
            .TowerWindow(.32f, .32f, .115f, .56f, -.6f)
            .TowerWindow(.32f, .32f, .115f, .56f, .6f);
        hall.Add(Rod(At(0, eaves + .435f, -.35f), At(0, eaves + .435f, .36f), .024f), Gold, .5f)
            .Block(.20f, eaves + .20f, -.29f, .09f, .30f, .09f, 0xc4694a)
            .Block(.20f, eaves + .49f, -.29f, .12f, .035f, .12f, White);
        // the crane lifts a beam
        hall.Add(Rod(At(0, eaves + .31f, .34f), At(0, eaves + .31f, .54f), .020f), beam)
            .Add(Rod(At(0, eaves + .31f, .52f), At(0, eaves + .10f, .52f), .007f), White)
            .Add(Box(At(0, eaves + .08f, .52f), At(.10f, .022f, .026f), .008f), 0xf0b670);
        // the hammer
        var hammer = new Sculpture()
            .Add(Rod(At(0, -.02f, 0), At(0, .20f, 0), .022f), Wood, .3f)
            .Add(Cylinder(At(0, -.115f, 0), .058f, .23f, .014f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(0, .20f, 0)), Gold, .7f)
            .Add(Cylinder(At(0, -.035f, 0), .064f, .07f, .014f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(0, .20f, 0)), roof, .4f);
        // The hammer's head is an upright cylinder that starts half its length below zero. Tipped
        // by a quarter turn it therefore lies evenly across the handle, and only then is it lifted
        // to the handle's end.
        hall.AddFacing(hammer, At(0, eaves + .43f, .18f));
        // Wall and gate are added after the shift because they are measured from the court's
        // middle.
        return s.Add(hall, middle).Walled(wall, roof).Gate(wall);
    }

    /// <summary>A house of columns whose roof is a stage, with an organ that rises like the towers of other castles.</summary>
    static Sculpture OrganOpera(uint wall, uint roof)
    {
        uint pale = Pale(wall);
        var s = Court(wall)
            .Block(-.05f, .05f, -.05f, .74f, .05f, .74f, pale)
            .Block(-.08f, .08f, -.08f, .60f, .28f, .60f, wall, .02f)
            .Block(-.05f, .34f, -.05f, .76f, .05f, .76f, Gold, .02f, .5f)
            .Block(-.05f, .38f, -.05f, .68f, .025f, .68f, roof);
        // The same number serves as x for the front row and as z for the right one, so the two
        // colonnades mirror each other. The columns end at .35, inside the gold slab that begins
        // at .34.
        foreach (float a in new[] { -.245f, -.115f, .015f, .145f })
            s.Add(Cylinder(At(a, .09f, .285f), .034f, .26f, .008f), White, .3f).Add(Cylinder(At(.285f, .09f, a), .034f, .26f, .008f), White, .3f);
        // The arches stand midway between the columns. Arch measures along the side, so the right
        // one needs -a to land at z = a.
        foreach (float a in new[] { -.18f, -.05f, .08f })
            s.Arch(Side.Front, a, .222f, .040f, .20f, Gold, 0x8a2438, .09f).Arch(Side.Right, -a, .222f, .040f, .20f, Gold, 0x8a2438, .09f);

        // The pipes stand along the two edges behind, the longest in the corner.
        const float corner = -.36f,
            floor = .40f;
        for (int i = -4; i <= 4; i++)
        {
            // Zero is the corner pipe; positive numbers walk along x and negative ones along z.
            // For i = 3 the foot is at x = .024, z = -.36, and for i = -3 the two change places.
            V foot = At(corner + MathF.Max(0, i) * .128f, floor, corner + MathF.Max(0, -i) * .128f);
            // The height falls by .068 with each step from the corner, from .59 down to .318 at
            // both ends.
            float high = .59f - MathF.Abs(i) * .068f;
            s.Add(Cylinder(foot, .068f, .13f, .012f), roof, .4f)
                .Add(Ring(foot + At(0, .13f, 0), .060f, .014f), White, .4f)
                .Add(Cylinder(foot + At(0, .12f, 0), .056f, high - .12f, .010f), i % 2 == 0 ? Gold : 0xffd869, .75f)
                .Add(Cylinder(foot + At(0, high - .012f, 0), .040f, .016f, .004f), 0x8a4a30)
                .Add(Ring(foot + At(0, high - .07f, 0), .056f, .011f), 0xfff0b0, .7f);
            // The mouth is cut out as a box on the pipe's surface, which is .056 from its axis,
            // and turned so that it looks at the player whichever edge the pipe stands on.
            s.AddFacing(new Sculpture().Add(Box(At(0, .22f, .054f), At(.026f, .024f, .012f), .008f), 0x8a3a30, .3f), foot);
        }
        foreach (var (x, z) in new[] { (-.35f, .27f), (.27f, -.35f) })
            s.Add(Cylinder(At(x, .05f, z), .092f, .47f, .02f), pale, .15f)
                .TowerWindow(x, z, .092f, .42f, 0, .9f)
                .Dome(x, .54f, z, .104f, roof, 1.15f, .9f);
        // a harp waits for the evening
        var harp = new Sculpture()
            .Add(Rod(At(0, .02f, 0), At(-.095f, .27f, 0), .014f), Gold, .7f)
            .Add(Rod(At(0, .02f, 0), At(.085f, .17f, 0), .022f, .014f), Gold, .7f)
            .Add(Melt(.02f, Rod(At(-.095f, .27f, 0), At(-.02f, .20f, 0), .017f), Rod(At(-.02f, .20f, 0), At(.085f, .18f, 0), .017f)), Gold, .7f)
            .Add(Egg(At(0, .015f, 0), At(.050f, .022f, .040f)), Gold, .7f);
        // The ends of the strings follow the frame. At x = .045 the sounding body has risen to
        // about .10, which is where that string begins.
        foreach (var (x, low, high) in new[] { (-.045f, .13f, .225f), (-.015f, .055f, .20f), (.015f, .055f, .19f), (.045f, .10f, .185f) })
            harp.Add(Rod(At(x, low, 0), At(x, high, 0), .005f), White, .3f);
        return s.AddFacing(harp.Sized(1.2f), At(.05f, floor, .05f)).Walled(wall, roof).Gate(wall);
    }

    /// <summary>A hall as round as a wheel, a tower that knows the time, and a train that leaves in spite of it.</summary>
    static Sculpture RailwayPalace(uint wall, uint roof)
    {
        uint pale = Pale(wall);
        const uint engine = 0xe2404a,
            iron = 0x4a3a5a;
        var s = Court(wall);
        // These four place the hall, its roof and its front together. The train and the gap in the
        // court wall are lined up on middle too.
        const float middle = -.13f,
            radius = .28f,
            eaves = .28f,
            front = .20f;
        // A disc lying along z, cut by a box that keeps only what is above its centre, gives a
        // half round; half is half its length. The cut is made at zero, so the move to the eaves
        // must come last.
        Solid Vault(float r, float half, float z) =>
            (Disc(V.Zero, r, half, .012f) & Box(At(0, .3f, 0), At(.6f, .3f, .6f), .001f)).Move(At(middle, eaves, z));
        s.Block(middle, .05f, -.11f, .53f, .25f, .60f, wall, .02f)
            .Block(middle, eaves - .02f, -.11f, .59f, .035f, .64f, Gold)
            .Add(Vault(radius, .30f, -.11f), roof, .4f)
            .Add(Vault(radius + .006f, .24f, -.11f) & Box(At(middle, eaves + radius, 0), At(.11f, .12f, .5f), .001f), 0x9fe4ff, .85f, .25f);
        foreach (float z in new[] { -.38f, -.245f, -.11f, .025f })
            s.Add(Vault(radius + .018f, .016f, z), White, .4f);
        // The glass reaches .004 further forward than the gold disc but is .060 smaller in radius,
        // so the gold remains as a rim.
        s.Add(Vault(radius + .035f, .026f, front), Gold, .5f).Add(Vault(radius - .025f, .030f, front), 0x8fe0ff, .8f, .25f);
        // the front is half a wheel
        for (int i = 0; i <= 6; i++)
        {
            // Seven spokes, 30 degrees apart, run from left to right. The hub is .02 above the
            // eaves, so .23 upwards and .25 sideways both end .25 from the wheel's centre, just
            // within the glass at .255.
            float a = i * MathF.PI / 6;
            V hub = At(middle, eaves + .02f, front + .030f);
            s.Add(Rod(hub, hub + At(-.25f * MathF.Cos(a), .23f * MathF.Sin(a), 0), .012f), White);
        }
        s.Add(Disc(At(middle, eaves + .03f, front + .030f), .070f, .022f, .008f), Gold, .6f)
            .Arch(Side.Front, middle, .195f, .125f, .245f, Gold, iron, .05f);
        // a train leaves
        s.Block(middle, .075f, .34f, .19f, .012f, .24f, 0xb98458);
        // The rails run out to z = .45, past the court wall at .415, which is why that wall has to
        // be left open here.
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(middle + side * .060f, .092f, .20f), At(middle + side * .060f, .092f, .45f), .009f), Iron, .7f)
                .Wheel(At(middle + side * .088f, .130f, .33f), .042f, Side.Right, engine);
        // The boiler is an upright cylinder tipped forward by a quarter turn. It runs from z = .18
        // to .41, so its back end is still inside the station.
        s.Block(middle, .115f, .29f, .16f, .040f, .22f, iron)
            .Add(Cylinder(V.Zero, .080f, .23f, .015f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(middle, .220f, .18f)), engine, .5f)
            .Add(Disc(At(middle, .220f, .412f), .066f, .010f, .005f), iron, .4f)
            .Add(Ball(At(middle, .255f, .424f), .024f), 0xfff3a0, .8f, .8f)
            .Add(Cone(At(middle, .285f, .36f), .024f, .040f, .09f, .006f), iron)
            .Block(middle, .10f, .425f, .19f, .035f, .03f, Gold);
        s.Block(.25f, .05f, -.06f, .24f, .26f, .38f, pale, .02f).Block(.25f, .30f, -.06f, .27f, .035f, .40f, roof, .015f, .35f);
        foreach (float a in new[] { -.06f, .07f })
            s.Arch(Side.Right, a, .372f, .040f, .17f, White, 0x8fe0ff, .09f);
        V tower = At(.26f, 0, -.29f);
        s.Block(tower.X, .05f, tower.Z, .235f, .94f, .235f, pale, .02f)
            .Block(tower.X, .60f, tower.Z, .265f, .03f, .265f, Gold)
            .Block(tower.X, .97f, tower.Z, .30f, .035f, .30f, Gold)
            .Add(Hip(tower + At(0, 1.0f, 0), .18f, .18f, .27f, .02f), roof, .35f)
            .Add(Ball(tower + At(0, 1.275f, 0), .030f), Gold, .8f);
        var faces = new Sculpture();
        // As on the town hall, the faces are made round zero, here at .1175 for a tower .235 wide.
        Clock(Clock(faces, Side.Front, 0, .1175f, .098f), Side.Right, 0, .1175f, .098f);
        s.Add(faces, tower + At(0, .83f, 0));
        foreach (float y in new[] { .22f, .46f })
            s.Window(Side.Right, -tower.Z, y, tower.X + .1175f, .036f, .065f);
        // The distance here is -.29 + .1175 = -.1725. It is negative because the tower's front
        // lies behind the middle of the court.
        s.Window(Side.Front, tower.X, .48f, tower.Z + .1175f, .036f, .060f);
        // The gap's middle is (-.30 + .04) / 2 = -.13, the line on which the train runs. Move
        // middle and these two limits must move with it.
        return s.Walled(wall, roof, (-.30f, .04f)).Gate(wall);
    }
}
