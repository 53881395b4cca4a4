using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// Two fingers or the wheel bring the island nearer, around the place between them. To fingers it gives a little beyond the limits,
/// and springs back. The wheel turns in notches, so the view glides to where they ask.
/// </summary>
public class PinchZoom : Component
{
    public const float Nearest = 312;
    public const float Farthest = 600;

    private const float ClampMaxDistance = 150;

    /// <summary>Of the wheel's glide: 95 per cent of the way in 0.15 seconds.</summary>
    private const float Dampening = 20;

    /// <summary>A rest of the glide that nobody sees.</summary>
    private const float Nothing = 0.5f;

    /// <summary>Between the fingers. Around this pixel the view glides and springs back, so that what lies there stays.</summary>
    private Vector2? _pinched;

    /// <summary>The size that the wheel has asked for; null: the view is there.</summary>
    private float? _asked;

    private Tween? _drawBack;

    private static bool HasTwoFingers => Fingers.All.Count > 1;

    /// <summary>How much nearer than its limit the view gives.</summary>
    public float ClampMinDistance { get; set; } = 80;

    /// <summary>Of the view's size, for each pixel that the fingers move.</summary>
    public float orthoZoomSpeed { get; set; } = 0.5f;

    /// <summary>The same beyond the limits.</summary>
    public float orthoZoomSpeed1 { get; set; } = 0.1f;

    /// <summary>The view's size springs back by so much in a second.</summary>
    public float orthoZoomSpeed2 { get; set; } = 600;

    /// <summary>Draws back as far as the wheel can, unless the player zooms himself meanwhile.</summary>
    public void DrawBack(float seconds)
    {
        _asked = null;
        _drawBack = Camera.Main.ZoomTo(Farthest, seconds).Done(static () => DataUser.Instance.SetGameCameraSize(Farthest));
    }

    protected override void OnFrame()
    {
        GameBoard? board = GameBoard.Shown;
        if (board == null || UIManager.Instance.IsBoardCovered || board.IsPieceTouched || board.IsViewHeld)
        {
            _asked = null;
            return;
        }
        // The guide's mask takes the wheel over its holes too.
        if (Fingers.Pinch is { } pinch && !UIControl.Shown.IsGuideMaskShown)
            Follow(board, pinch);
        float size = Camera.Main.Size;
        if (_asked is { } asked)
        {
            bool isNear = MathF.Abs(asked - size) < Nothing;
            Zoom(board, isNear ? asked : float.Lerp(asked, size, MathF.Exp(-Dampening * Time.RealDelta)), _pinched);
            _asked = isNear ? null : asked;
        }
        else if (size is < Nearest or > Farthest && !HasTwoFingers)
        {
            float home = Math.Clamp(size, Nearest, Farthest);
            float step = orthoZoomSpeed2 * Time.Delta;
            Zoom(board, size + Math.Clamp(home - size, -step, step), _pinched);
        }
    }

    private static void Zoom(GameBoard board, float size, Vector2? pixel)
    {
        Camera camera = Camera.Main;
        Vector2 center = camera.ToWorld(pixel ?? Screen.Size / 2);
        Vector2 place = center + (size / camera.Size * (camera.Transform.Position - center));
        camera.Size = size;
        camera.Transform.Position = board.KeepLandInView(place);
        board.SaveCameraSize(size);
        board.RememberView();
    }

    private void Follow(GameBoard board, Pinch pinch)
    {
        _drawBack?.Stop();
        float size = Camera.Main.Size;
        float speed = size is >= Nearest and <= Farthest ? orthoZoomSpeed : orthoZoomSpeed1;
        float change = (pinch.Before - pinch.Now) * speed / Screen.Ratio;
        _pinched = pinch.Center;
        _asked = HasTwoFingers ? null : Math.Clamp((_asked ?? size) + change, Nearest, Farthest);
        if (HasTwoFingers)
            Zoom(board, Math.Clamp(size + change, Nearest - ClampMinDistance, Farthest + ClampMaxDistance), pinch.Center);
        if (!DataUser.Instance.GetScaledScene())
            DataUser.Instance.SetScaledScene();
    }
}
