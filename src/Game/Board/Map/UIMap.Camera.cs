using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>The game shows the player something.</content>
public sealed partial class UIMap
{
    private const float SecondsOfFlight = 0.4f;
    private const float SecondsOfMark = 1;
    private const float SecondsOfGuideZoom = 1;
    private const int LastLessonWithStillCamera = 20;

    private Tween? _flight;
    private double _fogIsGone;

    /// <summary>The view is on its way, and the player's finger has to wait.</summary>
    public bool IsCameraMoving => _flight is { IsRunning: true };

    public bool IsFogLifting => Time.Now < _fogIsGone;

    private static PinchZoom pinchZoom => Camera.Main.Host.GetOrAdd<PinchZoom>();

    /// <inheritdoc cref="PinchZoom.orthoZoomSpeed"/>
    public void SetZoomSpeed(float speed) => pinchZoom.orthoZoomSpeed = speed;

    /// <inheritdoc cref="PinchZoom.orthoZoomSpeed1"/>
    public void SetZoomSpeed1(float speed) => pinchZoom.orthoZoomSpeed1 = speed;

    /// <inheritdoc cref="PinchZoom.orthoZoomSpeed2"/>
    public void SetZoomSpeed2(float speed) => pinchZoom.orthoZoomSpeed2 = speed;

    /// <inheritdoc cref="PinchZoom.ClampMinDistance"/>
    public void SetZoomSpeed3(float speed) => pinchZoom.ClampMinDistance = speed;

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

    /// <summary>Flies to a place and marks it. A newer flight ends the older one.</summary>
    public void CameraMoveToPos(Vector2 pos)
    {
        _flight?.Stop();
        _flight = Camera.Main.Transform.MoveTo(pos, SecondsOfFlight).Ease(Eases.InOutSine).Done(() => DataUser.Instance.SetGameCameraPos(pos));
        Trail.Mark(pos, SecondsOfMark);
    }

    /// <summary>Draws back as far as the wheel can.</summary>
    public void StartGuideScale() =>
        Camera.Main.ZoomTo(PinchZoom.Farthest, SecondsOfGuideZoom).Done(static () => DataUser.Instance.SetGameCameraSize(PinchZoom.Farthest));

    /// <summary>Flies to fog that can be cleared now, unless the player is busy. Nobody should miss the fog that is lifting just now.</summary>
    internal void CameraMoveToBadge(Vector2 pos) => After((float)Math.Max(0, _fogIsGone - Time.Now), () =>
    {
        if (!IsTouchDown)
            CameraMoveToPos(pos);
    });

    /// <summary>Moves the view so far that a bubble of this size fits onto the screen.</summary>
    public void CalCameraPosWithUI(Vector2 uiSize, Vector2 uiPos)
    {
        const float Margin = 100;
        const float MarginLeft = 150; // There the main screen has most of its buttons.
        const float MarginTop = 110; // Here it has its counters.
        Camera camera = Camera.Main;
        Vector2 away = uiPos - camera.Transform.Position;
        Vector2 lacking = (uiSize / 2) + Vector2.Abs(away) - new Vector2(camera.Size * Screen.Size.X / Screen.Size.Y, camera.Size);
        if (away.X < 0)
            lacking.X += MarginLeft;
        if (away.Y > 0)
            lacking.Y += MarginTop;
        var step = new Vector2(lacking.X > 0 ? lacking.X : 0, lacking.Y > 0 ? lacking.Y + Margin : 0);
        if (step == Vector2.Zero)
            return;
        _flight?.Stop();
        _flight = camera.Transform.MoveTo(camera.Transform.Position + (step * new Vector2(MathF.Sign(away.X), MathF.Sign(away.Y))), 0.5f);
    }
}
