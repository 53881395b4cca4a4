/*
 * Bobs over a piece until it is closed; a tap closes it and opens the window about the magic ball.
 */
using System.Numerics;
using CorvellGame;
using Engine.Motion;

namespace Quillmere;

/// <summary>A question mark over a magic ball: it tells what the ball is for.</summary>
public sealed class UIMagicUseTipsLogic : UIMagicUseTips
{
    private const float Bob = 20;

    private Tween? _moveTween;

    public static UIMagicUseTipsLogic Create(UIPiece piece) => UIControl.Hover<UIMagicUseTipsLogic>(piece.Transform.Position);

    public override void OnClose()
    {
        // The bobbing loops without an end of its own, so it is stopped before the base closes the
        // bubble; closed before OnCreate, there is no tween yet.
        _moveTween?.Stop();
        base.OnClose();
    }

    protected override void OnCreate() =>
        _moveTween = Transform.LocalMoveTo(Transform.LocalPosition + new Vector2(0, Bob), 1).Ease(Eases.InOutSine).Loop(back: true);

    protected override void OnClick(string name)
    {
        OnClose();
        Windows.MagicBallPopUp().Open();
    }
}
