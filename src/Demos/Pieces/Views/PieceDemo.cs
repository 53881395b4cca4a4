/*
 * Plays each animation state of the sample piece and checks that it visibly moves and then leaves
 * no trace. Play starts a state and fails if it is missing or nothing has moved after 0.12
 * seconds. States in the first list must return to rest by themselves, while those in the second
 * are cut off by the Empty state.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>How a piece appears, grows, is tapped, used up and cleared away.</summary>
public sealed class PieceDemo : Demo
{
    private static readonly string[] OnceStates =
    [
        "effects_building_appear", "effects_building_upgrade", "effects_building_upgrade_char", "effects_building_click1",
        "effects_building_click2",
    ];

    private static readonly string[] OtherStates =
    [
        "effects_building_click3", "effects_building_click4", "effects_building_clear", "effects_building_state1", "effects_building_harvesttips1",
    ];

    protected override void Build() => Templates.Make("Prefabs/Demos/Ground");

    protected override void Steps()
    {
        foreach (string state in OnceStates)
        {
            Step(state, () =>
            {
                Play(state);
                // Play has already run 0.12 seconds, so a further full length goes safely past the
                // end of the state.
                Stage.Run(Stage.Find<Animator>("Piece").Length(state));
                Assert.That(IsAtRest, "the piece stands on its tile again as if nothing had happened");
            });
        }
        foreach (string state in OtherStates)
        {
            Step(state, () =>
            {
                Play(state);
                // Switching to Empty in the middle of a state must undo whatever that state had
                // changed.
                Stage.Find<Animator>("Piece").Play("Empty");
                Stage.Run(0.1f);
                Assert.That(IsAtRest, "nothing is left of it");
            });
        }
    }

    private bool IsAtRest
    {
        get
        {
            RectTransform content = Stage.Find<RectTransform>("Piece/Content");
            // The comparison is exact, so a state has to end on precisely these values. A piece
            // without a CanvasGroup counts as fully opaque.
            return content.LocalScale == Vector2.One && content.LocalRotation == 0 && content.Host.Get<CanvasGroup>() is not { Alpha: < 1 };
        }
    }

    private void Play(string state)
    {
        Animator animator = Stage.Find<Animator>("Piece");
        Assert.That(animator.Length(state), Is.GreaterThan(0), "there is no such state");
        animator.Play(state);
        Stage.Run(0.12f);
        Assert.That(IsAtRest, Is.False, "nothing moves");
    }
}
