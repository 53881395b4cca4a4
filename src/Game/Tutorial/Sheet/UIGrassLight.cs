using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The pulsing light on a tile that a lesson is about.</summary>
public sealed class UIGrassLight : Component
{
    private const string Key = "UIGrassLight";
    private const float Lift = 3;
    private const float Faintest = 0.3f;
    private const float SecondsOfPulse = 0.8f;

    /// <summary>It lies among the tiles, so that it never covers the piece that stands on it.</summary>
    public static UIGrassLight Show(UIGrass grass)
    {
        SceneObject made = PiecePool.Instance.GeneratePiece(Key, UIGame.Instance.mapParent);
        made.Transform.Position = grass.Transform.Position + new Vector2(0, Lift);
        made.Transform.Order = int.MaxValue;
        CanvasGroup fade = made.Require<CanvasGroup>();
        fade.Alpha = 1;
        fade.FadeTo(Faintest, SecondsOfPulse).Ease(Eases.InOutSine).Loop(back: true);
        return made.Require<UIGrassLight>();
    }

    /// <summary>Gives it back to its pool.</summary>
    public void Hide() => PiecePool.Instance.PushPiece(Key, Host);
}
