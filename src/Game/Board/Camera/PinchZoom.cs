using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Two fingers or the wheel bring the island nearer, around the place between them. Beyond the limits it gives a little and springs back.</summary>
public sealed class PinchZoom : Component
{
    public const float Nearest = 312;
    public const float Farthest = 600;

    private const float GivesNear = 80;
    private const float GivesFar = 150;
    private const float Speed = 0.5f;
    private const float SpeedBeyond = 0.1f;
    private const float SpringBack = 600;

    protected override void OnFrame()
    {
        UIMap? board = UIMap.Current;
        if (board == null || UIManager.Instance.GetUICount() > 0 || board.currentPiece != null || GuideManager.Instance.isUnLockCamerMove)
            return;
        float size = Camera.Main.Size;
        if (Fingers.Pinch is { } pinch)
        {
            float speed = size is >= Nearest and <= Farthest ? Speed : SpeedBeyond;
            Zoom(Math.Clamp(size + ((pinch.Before - pinch.Now) * speed / Screen.Ratio), Nearest - GivesNear, Farthest + GivesFar), Camera.Main.ToWorld(pinch.Center));
            if (!DataUser.Instance.GetScaledScene())
                DataUser.Instance.SetScaledScene();
        }
        else if (size is < Nearest or > Farthest && Fingers.All.Count < 2)
        {
            float home = Math.Clamp(size, Nearest, Farthest);
            float step = SpringBack * Time.Delta;
            Zoom(size + Math.Clamp(home - size, -step, step), Camera.Main.Transform.Position);
        }
    }

    private void Zoom(float size, Vector2 center)
    {
        Camera camera = Camera.Main;
        Vector2 from = camera.Transform.Position;
        camera.Transform.Position = BoardView.Keep(center + (size / camera.Size * (from - center)), from);
        camera.Size = size;
        DataUser.Instance.SetGameCameraSize(size);
        Host.GetOrAdd<UILeanDragCamera>().Remember();
    }
}
