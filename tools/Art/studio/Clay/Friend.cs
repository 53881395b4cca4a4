using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>
/// A person in parts, because he stands in two ways: behind a stall on the board, where he looks up to the player, and from
/// the waist up in a dialogue, where he looks across to the others.
/// </summary>
/// <param name="Body">Without arms.</param>
/// <param name="Tool">What he holds in his left hand, its foot at the origin.</param>
sealed record Friend(Sculpture Body, Sculpture Head, uint Sleeve, uint Skin, Sculpture? Tool = null)
{
    /// <summary>How much larger he is from the waist up.</summary>
    public const float SpeakingSize = 1.3f;

    /// <summary>The radius of his head on the board.</summary>
    public float Size { get; init; } = .205f;

    /// <summary>How far he turns his head away from where his body looks on the board.</summary>
    public float Look { get; init; } = -.10f;

    /// <summary>Arms of his own, with all that they hold. Those of the others follow from where they stand.</summary>
    public Sculpture? Arms { get; init; }

    /// <summary>His hands and his tool rest on the counter of a stall.</summary>
    public Sculpture OnBoard() =>
        Whole(
            Size,
            Look,
            .36f,
            Arms
                ?? (
                    Tool == null
                        ? Arm(At(-.205f, .285f, .03f), At(-.105f, .285f, .155f)).Arm(Sleeve, Skin, At(.205f, .285f, .03f), At(.105f, .285f, .155f))
                        : Arm(At(-.205f, .285f, .03f), At(-.105f, .285f, .155f))
                            .Arm(Sleeve, Skin, At(.225f, .290f, -.01f), At(.235f, .320f, .10f))
                            .Add(Tool, At(.235f, .235f, .112f))
                )
        );

    /// <summary>Cut off straight at the waist, as seen from a little above.</summary>
    /// <param name="pose">"still" has both hands on the hips and nothing in them, for small pictures; "waving" lifts the right one; "onearmed" lacks the left arm.</param>
    public Sculpture Speaking(string pose)
    {
        const float waist = .185f;
        V elbow = At(.265f, .265f, -.02f),
            hip = At(.160f, .190f, .07f),
            mirror = At(-1, 1, 1);
        var right = pose == "waving" ? Arm(At(-.245f, .300f, .02f), At(-.300f, .400f, .08f)) : Arm(elbow * mirror, hip * mirror);
        var arms =
            pose == "still" ? right.Arm(Sleeve, Skin, elbow, hip)
            : pose == "onearmed" ? right
            : Arms != null ? Arms
            : Tool == null ? right.Arm(Sleeve, Skin, At(.235f, .275f, .02f), At(.265f, .365f, .11f))
            : right.Arm(Sleeve, Skin, At(.235f, .245f, -.01f), At(.255f, .260f, .10f)).Add(Tool, At(.255f, .155f, .112f));
        float slope = MathF.Tan(Sculpture.View.Portrait.Pitch);
        return new Sculpture().Add(Whole(.195f, .06f, .04f, arms), At(0, -waist, 0), SpeakingSize, .22f).Within(new(p => -p.Y + p.Z * slope, V.Zero, 3));
    }

    Sculpture Arm(V elbow, V hand) => new Sculpture().Arm(Sleeve, Skin, elbow, hand);

    Sculpture Whole(float size, float look, float tilt, Sculpture arms) =>
        new Sculpture().Add(Body, V.Zero).Add(arms, V.Zero).Add(Head, At(0, .395f + size, .02f), size, look, tilt);
}
