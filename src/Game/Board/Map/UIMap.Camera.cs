using System.Numerics;
using Engine;

namespace Quillmere;

/// <content>The game shows the player something.</content>
public sealed partial class UIMap
{
    private const float SecondsOfGuideZoom = 1;
    internal const int LastLessonWithStillCamera = 20;

    private double _fogIsGone;

    public bool IsFogLifting => Time.Now < _fogIsGone;

    protected override (Vector2 Min, Vector2 Max) CameraLimits => (BoardView.MIN, BoardView.MAX);

    public override void SaveCameraPos(Vector2 pos) => DataUser.Instance.SetGameCameraPos(pos);

    public override void SaveCameraSize(float size) => DataUser.Instance.SetGameCameraSize(size);

    /// <summary>Does nothing in the early lessons, whose player should not lose his bearings.</summary>
    public void CameraMoveToPiece(UIPiece piece)
    {
        if (!GuideManager.Instance.IsAtOrBefore(LastLessonWithStillCamera))
            CameraMoveToPos(piece.CameraPlace);
    }

    /// <inheritdoc cref="CameraMoveToPiece"/>
    public void CameraMoveToGrass(UIGrass grass)
    {
        if (!GuideManager.Instance.IsAtOrBefore(LastLessonWithStillCamera))
            CameraMoveToPos(grass.Transform.Position);
    }

    /// <inheritdoc cref="PinchZoom.DrawBack"/>
    public void StartGuideScale() => Zoom.DrawBack(SecondsOfGuideZoom);

    /// <summary>For a player who asks where a piece is. He is led there in the early lessons too, if he does not see it and no step holds the view.</summary>
    internal void CameraMoveToAsked(UIPiece piece)
    {
        GuideManager guide = GuideManager.Instance;
        if (!guide.isUnLockCamerMove && !(guide.IsAtOrBefore(LastLessonWithStillCamera) && IsClearInView(piece)))
            CameraMoveToPos(piece.CameraPlace);
    }

    /// <summary>Flies to fog that can be cleared now, unless the player is busy. Nobody should miss the fog that is lifting just now.</summary>
    /// <param name="badge">That of the area.</param>
    /// <param name="beside">How far from it the view comes to rest.</param>
    internal void CameraMoveToBadge(Component badge, Vector2 beside = default) => After((float)Math.Max(0, _fogIsGone - Time.Now), () =>
    {
        // The player may have cleared that area too by then.
        if (badge != null && !IsTouchDown)
            CameraMoveToPos(badge.Transform.Position + beside);
    });
}
