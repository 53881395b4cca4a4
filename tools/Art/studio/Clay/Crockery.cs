/*
 * Registers the maker of the plate: a shallow cone for the well, with a ring over its edge as the
 * rim.
 */
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    static void Crockery()
    {
        const uint glaze = 0xf4eefc,
            well = 0xd2c5ee;
        _makers["plate"] = _ => new Sculpture()
            .Add(Cone(At(0, .01f, 0), .25f, .365f, .03f, .012f), well, .35f)
            .Add(Ring(At(0, .062f, 0), .375f, .038f), glaze, .45f);
    }
}
