using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Moves the island along while the player drags something near the edge of the screen.</summary>
internal sealed class EdgeScroll
{
    private const float Speed = 530;
    private const int FramesUntilFullSpeed = 3;

    /// <summary>How near the edges are, at 1080 lines: at the sides, below and above.</summary>
    private const float Side = 250;
    private const float Below = 170;
    private const float Above = 270;

    /// <summary>A mouse is exact and hides nothing, so the edges are narrower for it.</summary>
    private const float PartForMouse = 0.4f;

    private int _framesAtEdge;

    /// <summary>Call it once in each frame of the drag.</summary>
    /// <param name="pixel">Where the finger is.</param>
    public void Follow(Vector2 pixel)
    {
        GameBoard? board = GameBoard.Shown;
        if (board == null || board.IsViewHeld || !IsNearEdge(pixel))
        {
            _framesAtEdge = 0;
            return;
        }
        Camera camera = Camera.Main;
        Vector2 from = camera.Transform.Position;
        Vector2 outwards = Vector2.Normalize(camera.ToWorld(pixel) - from);
        float speed = Speed * _framesAtEdge / FramesUntilFullSpeed;
        Vector2 place = board.KeepInLimits(from + (outwards * speed * Time.Delta), from);
        camera.Transform.Position = place;
        board.SaveCameraPos(place);
        _framesAtEdge = Math.Min(_framesAtEdge + 1, FramesUntilFullSpeed);
    }

    private static bool IsNearEdge(Vector2 pixel)
    {
        float ratio = Screen.Ratio * (Fingers.All is [{ IsMouse: true }, ..] ? PartForMouse : 1);
        Vector2 size = Screen.Size;
        return pixel.X <= Side * ratio || pixel.X >= size.X - (Side * ratio) || pixel.Y <= Below * ratio || pixel.Y >= size.Y - (Above * ratio);
    }
}
