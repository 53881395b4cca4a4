using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Two fingers or the wheel bring the island nearer, around the place between them. Beyond the limits it gives a little and springs back.</summary>
public class PinchZoom : Component
{
    public const float Nearest = 312;
    public const float Farthest = 600;

    private const float ClampMaxDistance = 150;

    /// <summary>Between the fingers. Around this pixel the view springs back, so that it ends where it was.</summary>
    private Vector2? _pinched;

    /// <summary>How much nearer than its limit the view gives.</summary>
    public float ClampMinDistance { get; set; } = 80;

    /// <summary>Of the view's size, for each pixel that the fingers move.</summary>
    public float orthoZoomSpeed { get; set; } = 0.5f;

    /// <summary>The same beyond the limits.</summary>
    public float orthoZoomSpeed1 { get; set; } = 0.1f;

    /// <summary>The view's size springs back by so much in a second.</summary>
    public float orthoZoomSpeed2 { get; set; } = 600;

    protected override void OnFrame()
    {
        GameBoard? board = GameBoard.Shown;
        if (board == null || UIManager.Instance.IsBoardCovered || board.IsPieceTouched || board.IsViewHeld)
            return;
        float size = Camera.Main.Size;
        // The guide's mask takes the wheel over its holes too.
        if (Fingers.Pinch is { } pinch && !UIControl.Shown.IsGuideMaskShown)
        {
            float speed = size is >= Nearest and <= Farthest ? orthoZoomSpeed : orthoZoomSpeed1;
            _pinched = pinch.Center;
            Zoom(board, Math.Clamp(size + ((pinch.Before - pinch.Now) * speed / Screen.Ratio), Nearest - ClampMinDistance, Farthest + ClampMaxDistance), pinch.Center);
            if (!DataUser.Instance.GetScaledScene())
                DataUser.Instance.SetScaledScene();
        }
        else if (size is < Nearest or > Farthest && Fingers.All.Count < 2)
        {
            float home = Math.Clamp(size, Nearest, Farthest);
            float step = orthoZoomSpeed2 * Time.Delta;
            Zoom(board, size + Math.Clamp(home - size, -step, step), _pinched ?? Screen.Size / 2);
        }
    }

    private static void Zoom(GameBoard board, float size, Vector2 pixel)
    {
        Camera camera = Camera.Main;
        Vector2 from = camera.Transform.Position;
        Vector2 center = camera.ToWorld(pixel);
        Vector2 place = center + (size / camera.Size * (from - center));
        camera.Transform.Position = board.KeepInLimits(place, from, RoomAt(size), RoomAt(camera.Size));
        camera.Size = size;
        board.SaveCameraSize(size);
        board.RememberView();
    }

    /// <summary>
    /// Nearer, one may look from all that the widest view shows, so that what lies below the pointer stays there also at the
    /// island's edge. Beyond the widest view it gives as much, and takes it back.
    /// </summary>
    private static Vector2 RoomAt(float size) => MathF.Abs(Farthest - size) * new Vector2(Screen.Size.X / Screen.Size.Y, 1);
}
