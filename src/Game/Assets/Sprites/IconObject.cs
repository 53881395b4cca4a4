using System.Numerics;
using Engine;
using Engine.Drawing;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Icon": place and size of a picture in a window's cell, for a cell 280 wide.</summary>
public sealed record IconObject
{
    private const float CellWidth = 280;

    [Picture]
    public string SpriteName { get; init; } = "";

    public float X { get; init; }

    public float Y { get; init; }

    public float Scale { get; init; }

    /// <summary>Gives a picture its place and size in the cell around it.</summary>
    /// <param name="image">Has the picture already.</param>
    /// <param name="keepsX">Sideways it is moved as far in a small cell as in a large one.</param>
    public void Place(Image image, bool keepsX = false)
    {
        float scale = image.Transform.Parent is RectTransform cell ? cell.Size.X / CellWidth : 1;
        image.SetNativeSize();
        image.Transform.LocalPosition = new Vector2(keepsX ? X : X * scale, Y * scale);
        image.Transform.SetScale(Scale * scale);
    }
}
