using System.Numerics;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>The game shows the player something.</content>
public sealed partial class UIMap
{
    private const float SecondsOfFlight = 0.4f;

    private Tween? _flight;

    /// <summary>The view is on its way, and the player's finger has to wait.</summary>
    public bool IsCameraMoving => _flight is { IsRunning: true };

    public void CameraMoveToPiece(UIPiece piece) => CameraMoveToPos(piece.Transform.Position);

    /// <summary>Flies to a place and marks it. A newer flight ends the older one.</summary>
    public void CameraMoveToPos(Vector2 pos)
    {
        Vector2 place = BoardView.Keep(pos);
        _flight?.Stop();
        _flight = Camera.Main.Transform.MoveTo(place, SecondsOfFlight).Ease(Eases.InOutSine).Done(() => DataUser.Instance.SetGameCameraPos(place));
        EffectPool.Instance.PlayEffect(EffectPool.STAR_FALL, pos, isPool: true);
    }

    /// <summary>Moves the view so far that a bubble of this size fits onto the screen.</summary>
    public void CalCameraPosWithUI(Vector2 uiSize, Vector2 uiPos)
    {
        const float Edge = 100;
        Camera camera = Camera.Main;
        Vector2 half = new(camera.Size * Screen.Size.X / Screen.Size.Y, camera.Size);
        Vector2 away = uiPos - camera.Transform.Position;
        Vector2 lacking = Vector2.Max(Vector2.Zero, Vector2.Abs(away) + (uiSize / 2) + new Vector2(Edge) - half);
        if (lacking == Vector2.Zero)
            return;
        var step = new Vector2(lacking.X * MathF.Sign(away.X), lacking.Y * MathF.Sign(away.Y));
        _flight?.Stop();
        _flight = camera.Transform.MoveTo(BoardView.Keep(camera.Transform.Position + step), 0.5f);
    }
}
