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
        // Only its front: a cone that is painted before it stands in it.
        _makers["conecup"] = _ =>
        {
            var back = Box(At(0, 0, -.5f), At(1, 1, .5f)).Turn(V.Zero, 0, MathF.PI / 4, 0);
            var hollow = Cone(At(0, -.02f, 0), .06f, .11f, .20f);
            return new Sculpture()
                .Add(Cone(V.Zero, .095f, .125f, .12f, .02f) - hollow - back, glaze, .45f)
                .Add(Ring(At(0, .14f, 0), .135f, .030f) - back, glaze, .45f);
        };
    }
}
