using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>A lesson allows only the drag that its hand shows.</content>
public sealed partial class UIMap
{
    /// <summary>Null unless a lesson holds the map or shows a drag.</summary>
    private static GuideStepObject? HeldStep => GuideManager.Instance is { curStepObject: { } step } guide && (step.isLockMap || step.HasHand) && !guide.IsGuideFinished() ? step : null;

    /// <summary>Moves the piece on a tile to the nearest free one, as a drop on it would. Nothing happens if it cannot be moved.</summary>
    /// <param name="tile">It is to be free.</param>
    /// <param name="reserved">Not onto one of these.</param>
    internal void PushAside(UIGrass tile, IReadOnlyCollection<UIGrass> reserved)
    {
        UIGrass? home = FindEmptyGrass(tile, reserved);
        if (home != null && !tile.Locked && tile.Piece != null && tile.Piece.IsPlaceable())
            Push(tile.Piece, home);
    }

    /// <summary>Where two equal trees are to stand side by side, either may be moved.</summary>
    protected override bool AllowsTouch(UIGrass tile) =>
        HeldStep is not { } step || step.HandStartPos == Vector2.Zero || LiesAt(tile, step.HandStartPos)
        || (step.Id == GuideManager.MovingStep && step.MaskTile.Any(place => LiesAt(tile, place)));

    /// <summary>The next lesson needs the new piece where the hand shows, so it comes there also if the player means the equal one beside it. Nothing else merges.</summary>
    protected override List<UIGrass> FindGroup(UIGrass target, UIGrass home)
    {
        List<UIGrass> group = base.FindGroup(target, home);
        if (HeldStep is not { } step || group.Count < Define.MIN_MERGE_NUM)
            return group;
        int shown = group.FindIndex(1, tile => LiesAt(tile, step.HandEndPos));
        if (shown < 0)
            return [];
        (group[1], group[shown]) = (group[shown], group[1]);
        return group;
    }

    private static bool LiesAt(UIGrass? tile, Vector2 place) => tile != null && tile.Cell == GuideStepObject.CellOf(place);

    /// <summary>Any other drop than the one that is asked for sends the piece home, and without a sound of refusal.</summary>
    private void DropInHeldStep(UIPiece piece, GuideStepObject step)
    {
        if (step.Id != GuideManager.MovingStep && CanMerge())
        {
            MergePieceCon();
            return;
        }
        StopMergeEffect();
        if (step.Id == GuideManager.MovingStep && (LiesAt(grassForPlace, step.HandEndPos) || IsAtOther(piece, step)))
            JoinTrees(step);
        SlideToTile(piece);
    }

    /// <summary>One of the two trees hangs beside the other, or over it.</summary>
    private bool IsAtOther(UIPiece piece, GuideStepObject step) =>
        grassForPlace != null && Tiles.Around(grassForPlace).Prepend(grassForPlace).Any(tile => tile.Piece != piece && step.MaskTile.Any(place => LiesAt(tile, place)));

    /// <summary>Whichever tree the player has moved, and wherever to the other: the next step needs them where the hand shows.</summary>
    private void JoinTrees(GuideStepObject step)
    {
        (UIGrass? start, UIGrass? end) = (Tiles.At(GuideStepObject.CellOf(step.HandStartPos)), Tiles.At(GuideStepObject.CellOf(step.HandEndPos)));
        UIPiece? tree = start == null ? null : start.Piece;
        if (tree == null || end == null || !PlaceAt(tree, end))
            return;
        SlideToTile(tree);
        AudioManager.PlaySound("place");
        EventDefine.MOVE_PIECE_FINISHED.Send(step.Id);
    }
}
