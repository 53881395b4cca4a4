using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>A lesson allows only the drag that its hand shows.</content>
public sealed partial class UIMap
{
    /// <summary>Merges of the steps between these leave no mark for the next hand.</summary>
    private const int FirstStepWithoutHand = 13;

    private const int LastStepWithoutHand = 25;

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

    protected override bool AllowsTouch(UIGrass tile) => HeldStep is not { } step || step.HandStartPos == Vector2.Zero || LiesAt(tile, step.HandStartPos);

    private static bool LiesAt(UIGrass? tile, Vector2 place) => tile != null && tile.Cell == GuideStepObject.CellOf(place);

    /// <summary>Any other drop than the one that is asked for sends the piece home, and without a sound of refusal.</summary>
    private void DropInHeldStep(UIPiece piece, GuideStepObject step)
    {
        if (step.Id != GuideManager.MovingStep && CanMerge() && step.TileLight.Any(lit => LiesAt(linkGrasses[1], lit)))
        {
            if (!LiesAt(linkGrasses[1], step.HandEndPos) && step.Id is < FirstStepWithoutHand or > LastStepWithoutHand)
                DataGuide.Instance.SetPreHandPos(step.TileLight.First(lit => LiesAt(linkGrasses[1], lit)));
            MergePieceCon();
            return;
        }
        StopMergeEffect();
        if (step.Id == GuideManager.MovingStep && grassForPlace != null && LiesAt(grassForPlace, step.HandEndPos) && PlaceAt(piece, grassForPlace))
        {
            AudioManager.PlaySound("place");
            EventDefine.MOVE_PIECE_FINISHED.Send(step.Id);
        }
        SlideToTile(piece);
    }
}
