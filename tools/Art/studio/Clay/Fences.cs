/*
 * Models a low fence for a garden bed, whole or ruined: BedFence sets pickets and a rail along z =
 * .43, then along x = .43, with the same code for both because On swaps the axes.
 */
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    static void Fences()
    {
        _makers["bedfence"] = _ => BedFence(ruined: false);
        _makers["bedfence_ruined"] = _ => BedFence(ruined: true);
    }

    /// <summary>Only the two sides that face the player, because it is drawn over the plant.</summary>
    static Sculpture BedFence(bool ruined)
    {
        const float Edge = .43f;
        const int Pickets = 5;
        uint picket = ruined ? 0xa8917au : 0xfff3dcu,
            rail = ruined ? 0x826a56u : 0xe6c496u;
        var s = new Sculpture();
        // The fixed seed gives the same ruin on every run; one Next call more or less changes all
        // the pickets after it.
        var random = new Random(7);
        foreach (bool isFront in new[] { true, false })
        {
            V On(float along, float y, float inwards = 0) => isFront ? At(along, y, Edge - inwards) : At(Edge - inwards, y, along);
            // The corner belongs to the front.
            for (int i = 0; i < (isFront ? Pickets + 1 : Pickets); i++)
            {
                float along = -Edge + 2 * Edge * i / Pickets;
                if (ruined && i == (isFront ? 2 : 3))
                    continue;
                float lean = ruined ? Next(random, -.07f, .07f) : 0,
                    height = ruined ? Next(random, .09f, .19f) : .18f;
                s.Add(Rod(On(along, .01f), On(along + lean, height), .032f, .027f), picket, .15f);
            }
            // The broken rail sinks from .10 to .02 and ends at -.02; its other piece starts at
            // .20.
            s.Add(Rod(On(-Edge, .10f, .025f), ruined ? On(-.02f, .02f, .025f) : On(Edge, .10f, .025f), .019f), rail, .1f);
            if (ruined)
                s.Add(Rod(On(.20f, .07f, .025f), On(Edge, .10f, .025f), .019f), rail, .1f);
        }
        return s;
    }
}
