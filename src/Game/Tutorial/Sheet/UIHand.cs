/*
 * Plays a looping demonstration in which a hand presses on a start tile and carries a pale copy of
 * its piece to a target tile. Create stores the two tiles and the copy, on which showing, hiding
 * and the loop depend. Show rewinds both objects and starts the loop; Hide stops it and switches
 * the hand off. Hand and copy are separate objects, so they are moved, rewound and destroyed
 * together.
 */
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows again and again the drag that a lesson asks for.</summary>
public sealed class UIHand : Component
{
    private const float SecondsOfFade = 0.5f;
    private const float SecondsOfRest = 0.15f;
    private const float SecondsOfPress = 0.5f;
    private const float SecondsOfDrag = 1.2f;
    private const float SecondsBetween = 0.8f;
    private const float Faintest = 0.1f;

    private Drag? _drag;
    private Routine? _loop;
    private Tween? _move;

    public required SceneObject uiHand { get; init; }

    public required SceneObject uiHandPress { get; init; }

    public required CanvasGroup uiCanvasGroup { get; init; }

    private Drag Shown => _drag ?? throw new InvalidOperationException($"\"{Name}\" was not made by {nameof(UIHand)}.{nameof(Create)}.");

    /// <param name="startGrass">A piece must stand on it.</param>
    /// <param name="targetGrass">Where that piece shall go.</param>
    public static UIHand Create(UIGrass startGrass, UIGrass targetGrass)
    {
        var copy = UIGuidePiece.Create(UIGame.Instance.uiHandParent, startGrass.RequirePiece().obid, startGrass.PiecePlace);
        UIHand hand = Templates.Make("Prefabs/UI/UIHand", UIControl.Shown.uiGameCanvas.Host).Require<UIHand>();
        hand.Host.Require<Canvas>().Camera = Camera.Main;
        hand._drag = new Drag(startGrass, targetGrass, copy);
        hand.Rewind();
        return hand;
    }

    public void PlayAnimate()
    {
        StopAnimate();
        _loop = Run(Loop());
    }

    /// <summary>
    /// The drag is a tween of its own that the loop only starts, so ending the routine alone would
    /// leave hand and copy gliding on.
    /// </summary>
    public void StopAnimate()
    {
        _loop?.Stop();
        _move?.Stop();
    }

    /// <summary>Begins anew, unless it is shown already.</summary>
    public void Show()
    {
        if (Active)
            return;
        Active = true;
        Rewind();
        Shown.Copy.Show();
        PlayAnimate();
    }

    public void Hide()
    {
        StopAnimate();
        Shown.Copy.Hide();
        Active = false;
    }

    public void Destory()
    {
        // The copy was made under another parent than the hand, so it does not go when the hand's
        // host is destroyed.
        if (Shown.Copy != null)
            Shown.Copy.Destory();
        Host.Destroy();
    }

    private IEnumerator<Wait> Loop()
    {
        while (true)
        {
            uiCanvasGroup.FadeTo(1, SecondsOfFade);
            yield return Wait.Seconds(SecondsOfFade + SecondsOfRest);
            Press(true);
            yield return Wait.Seconds(SecondsOfPress);
            Shown.Copy.Show();
            _move = Transform.MoveTo(Shown.Target.Transform.Position, SecondsOfDrag).With(Shown.Copy.Transform.MoveTo(Shown.Target.PiecePlace, SecondsOfDrag));
            // The tween is not awaited but timed: 1.2 s of drag, then 0.65 s at the target with
            // the hand still pressed. With the fades and pauses, one round takes about 4.3 s.
            yield return Wait.Seconds(SecondsOfDrag + SecondsOfRest + SecondsOfPress);
            yield return uiCanvasGroup.FadeTo(Faintest, SecondsOfFade);
            Rewind();
            Shown.Copy.Hide();
            yield return Wait.Seconds(SecondsBetween);
        }
    }

    /// <summary>
    /// The fade out ends at 0.1, not at 0. Setting the alpha to 0 in the same call as the jump back
    /// keeps the hand from flashing up at the start tile.
    /// </summary>
    private void Rewind()
    {
        Transform.Position = Shown.Start.Transform.Position;
        Shown.Copy.Transform.Position = Shown.Start.PiecePlace;
        uiCanvasGroup.Alpha = 0;
        Press(false);
    }

    private void Press(bool isPressed) => (uiHand.Active, uiHandPress.Active) = (!isPressed, isPressed);

    private sealed record Drag(UIGrass Start, UIGrass Target, UIGuidePiece Copy);
}
