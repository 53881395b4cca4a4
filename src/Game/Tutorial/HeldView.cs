using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The view of the steps that hold the camera: all their tiles, clear of the main screen and the lesson's words, in a window of any shape.</summary>
internal static class HeldView
{
    /// <summary>Canvas units that the task list takes at the left, and the lesson's words at the bottom.</summary>
    private static readonly Vector2 RoomBefore = new(330, 200);

    /// <summary>The same at the right, and for the counters at the top.</summary>
    private static readonly Vector2 RoomAfter = new(40, 100);

    /// <summary>From the middle of a tile to its left and lower corners.</summary>
    private static readonly Vector2 TileBefore = new(90, 50);

    /// <summary>To its right corner, and to the top of a piece on it.</summary>
    private static readonly Vector2 TileAfter = new(90, 150);

    /// <summary>The part of the world that the held ones among these steps use.</summary>
    public static Rect AreaOf(IEnumerable<GuideStepObject> steps)
    {
        List<Vector2> places = [.. steps.Where(step => step.isLockMap).SelectMany(step => step.MaskTile.Concat(step.TileLight)).Select(GuideStepObject.PlaceOf)];
        Vector2 from = places.Aggregate(Vector2.Min) - TileBefore;
        Vector2 size = places.Aggregate(Vector2.Max) + TileAfter - from;
        return new Rect(from.X, from.Y, size.X, size.Y);
    }

    /// <summary>Puts the camera there. The view is saved, so it stays when the steps let go.</summary>
    public static void Show(Rect area)
    {
        Vector2 canvas = Screen.Size / Screen.Ratio;
        Vector2 room = canvas - RoomBefore - RoomAfter;
        float size = Math.Clamp(Math.Max(area.Width / room.X, area.Height / room.Y) * canvas.Y / 2, PinchZoom.Nearest, PinchZoom.Farthest);
        Vector2 place = area.Center - ((RoomBefore - RoomAfter) * size / canvas.Y);
        Camera camera = Camera.Main;
        if (camera.Size == size && camera.Transform.Position == place)
            return;
        camera.Size = size;
        camera.Transform.Position = place;
        DataUser.Instance.SetGameCameraSize(size);
        DataUser.Instance.SetGameCameraPos(place);
    }
}
