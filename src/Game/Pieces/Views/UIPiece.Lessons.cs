using System.Numerics;

namespace Quillmere;

/// <content>What the lessons' arrows need of a piece.</content>
public partial class UIPiece
{
    /// <summary>Its bubble with a button is open.</summary>
    public bool WaitsForAnswer => IsOffering;

    /// <summary>An arrow points at it until it is hidden.</summary>
    internal void PointOut()
    {
        if (ShowsLoot)
            PointFromRight();
        else
            ShowBaseDelay(0);
    }

    /// <summary>For a piece over which a bubble stands.</summary>
    protected void PointFromRight() => PointArrow(0, new Vector2(55, BoardGrid.Foot + 30), degrees: -90);
}
