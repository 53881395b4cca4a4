using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The parts of a piece's template, for whatever stands there at the moment. What a kind of piece lacks is null.</summary>
public sealed class UIPieceBase : Component
{
    /// <summary>Holds the pictures; a merge that is about to happen pulls at it.</summary>
    public required RectTransform uiImageParent { get; init; }

    /// <summary>A character puts its figure here for as long as it stands.</summary>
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

    /// <summary>The four buildings on the site of a castle.</summary>
    public List<Image> uiBuildings { get; } = [];

    public Image? uiFence { get; set; }

    public Image? uiRuineFence { get; set; }

    /// <summary>Lies around a castle that is being built.</summary>
    public SceneObject? uiCloud { get; set; }

    public required Animator animate { get; init; }
}
