using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>The row of stars over a construction that has levels. It lies on the canvas, so it hides in a drag.</content>
public abstract partial class UIConstruction
{
    /// <summary>What the row takes between the picture and a sign or bubble.</summary>
    protected const float RoomOfStars = 46;

    private UIBase? _stars;

    /// <summary>Signs and stars lie over each other like their pieces, and below all that comes to the canvas only for a while.</summary>
    internal int SignOrder => int.MinValue + Transform.Order;

    /// <summary>The top of a picture on four tiles over the piece's position, however a clip squashes it just now.</summary>
    protected float FigureHeight => BoardGrid.MiddleOfFour + Parts.uiImage.Transform.ToLocal(new Vector2(0, Parts.uiImage.FigureInWorld.Top)).Y;

    /// <summary>Null while it has none.</summary>
    protected IStarRow? Stars => _stars != null ? _stars as IStarRow : null;

    private Vector2 StarsPlace => Over(FigureHeight + (RoomOfStars / 2));

    /// <summary>Makes the row if there is none, and puts it at its place.</summary>
    protected T ShowStars<T>(Func<Vector2, T> create)
        where T : UIBase, IStarRow
    {
        if (_stars == null)
        {
            _stars = create(StarsPlace);
            _stars.Host.Add<PieceSign>().Piece = this;
        }
        PlaceStars();
        return (T)_stars;
    }

    private void PlaceStars()
    {
        if (_stars == null || Stars is not { } stars)
            return;
        stars.UpdatePosition(StarsPlace);
        _stars.Transform.Order = SignOrder;
        if (IsCarried)
            stars.Hide();
        else
            stars.Show();
    }
}
