using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The parts of a piece's template, for whatever stands there at the moment. What a kind of piece lacks is null.</summary>
public class UIPieceBase : Component
{
    private Image? _plainImage;

    /// <summary>Holds the pictures; a merge that is about to happen pulls at it.</summary>
    public required RectTransform uiImageParent { get; init; }

    /// <summary>What stands here, in place of the template's own picture while a <see cref="ShowFigure">figure</see> does.</summary>
    public required Image uiImage { get; set; }

    /// <summary>The finished picture, which grows over a sketch.</summary>
    public Image? uiColours { get; set; }

    /// <summary>The ring on the ground that tells whether a dragged piece may be dropped here.</summary>
    public required Image uiHint { get; init; }

    /// <summary>The same picture once more, to brighten it.</summary>
    public required Image uiHighlight { get; init; }

    /// <summary>Lies under an obstacle that stays where it is.</summary>
    public SceneObject? uiDragableBase { get; set; }

    public SceneObject? uiNotDragableBase { get; set; }

    /// <summary>Lies under an obstacle or a rock that can be moved.</summary>
    public SceneObject? uiMoveableBase { get; set; }

    /// <summary>The ground of castles, mines and obstacles.</summary>
    public SceneObject? uiBase { get; set; }

    public Image? uiFence { get; set; }

    public Image? uiRuineFence { get; set; }

    /// <summary>Lies around a castle that is being built.</summary>
    public SceneObject? uiCloud { get; set; }

    public required Animator animate { get; init; }

    /// <summary>Where the template has <see cref="uiImageParent"/>. Its first piece notes it, because a used object may still be held by a clip.</summary>
    internal Vector2? ImageDefaultPos { get; set; }

    /// <summary>The picture and what lies around it; fog and enclosure dim them all alike.</summary>
    public IEnumerable<Image> Pictures =>
        new[] { uiImage, uiFence, uiRuineFence, PictureOf(uiDragableBase), PictureOf(uiNotDragableBase), PictureOf(uiMoveableBase) }.OfType<Image>();

    /// <summary>Puts a figure that moves in place of the picture. Whatever greys or tints the piece does it to the figure, which is the one picture that stands.</summary>
    public void ShowFigure(SceneObject figure)
    {
        figure.Transform.ToFirst();
        _plainImage = uiImage;
        _plainImage.Active = false;
        uiImage = figure.GetAll<Image>(inactive: true).First(picture => picture.Standing);
    }

    /// <summary>The picture is back; whoever has made the figure takes it away.</summary>
    public void EndFigure()
    {
        if (_plainImage == null)
            return;
        uiImage = _plainImage;
        uiImage.Active = true;
        _plainImage = null;
    }

    /// <summary>At most one of the two plates lies under a piece.</summary>
    public void ShowPlates(bool isFixed, bool isMoveable)
    {
        if (uiDragableBase != null)
            uiDragableBase.Active = isFixed;
        if (uiMoveableBase != null)
            uiMoveableBase.Active = isMoveable;
    }

    /// <summary>At most one of the two fences stands around a plant.</summary>
    public void ShowFences(bool isWhole, bool isRuined)
    {
        if (uiFence != null)
            uiFence.Active = isWhole;
        if (uiRuineFence != null)
            uiRuineFence.Active = isRuined;
    }

    private static Image? PictureOf(SceneObject? plate) => plate == null ? null : plate.Get<Image>();
}
