using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>From the first harvest to the second area an arrow shows what is next, also after a window, a stray click or a restart has taken it away.</content>
public sealed partial class GuideManager
{
    private const int FirstMana = 14;
    private const int FirstCuts = 16;
    private const int FirstHouse = 17;
    private const int SecondMana = 19;
    private const float SecondsBetweenLooks = 0.4f;

    /// <summary>The arrows that are shown during the lessons, oldest first.</summary>
    internal List<LessonArrow> Arrows { get; } = [];

    /// <summary>One arrow shows what is next, be it fruit or not.</summary>
    internal bool IsLeadingOn => !IsGuideFinished() && curStep is >= FirstOrder and <= SecondMana;

    private static IEnumerable<UIPiece> Usable => Board.Pieces.Where(piece => piece.IsInReach);

    private static IEnumerable<UIPiece> OnWayToDish()
    {
        DataGameOrder kitchen = DataGameOrder.Instance;
        IEnumerable<UIPiece> cooked = Usable.OfType<UIFood>().Concat(FriendOf(kitchen.GetOrderWithNoReward().FirstOrDefault()));
        if (kitchen.GetOrderList().Any(order => order.IsStarted))
            return cooked;
        return cooked.Concat(Usable.Where(piece => piece.data is Plant { level: Plant.Ripe }))
            .Concat(FriendOf(kitchen.GetOrderCanMake()))
            .Concat(Usable.Where(piece => piece is UIPlant { ShowsLoot: true }));

        static IEnumerable<UIPiece> FriendOf(GameOrderData? order) => Usable.Where(piece => piece.obid == order?.characterId);
    }

    private static IEnumerable<UIPiece> OnWayToFog() => Usable.Where(piece => piece.data is Food or Currency { objType: Define.Currency.MANA });

    private static IEnumerable<UIPiece> OnWayToCuts()
    {
        List<UIObstacle> obstacles = [.. Usable.OfType<UIObstacle>().Where(obstacle => obstacle.IsOfTutorial)];
        bool isCutting = obstacles.Exists(obstacle => obstacle.GetCalTimeRemaining() > 0);
        return obstacles.Where(obstacle => obstacle.ShowsLoot || !isCutting).OrderByDescending(obstacle => obstacle.ShowsLoot);
    }

    private static IEnumerable<UIPiece> OnWayToHouse()
    {
        if (Usable.OfType<UISketch>().FirstOrDefault(house => !house.IsActive) is { } sketch)
            return sketch.IsUnderConstruction ? [] : [sketch];
        List<UIPiece> smallest = [.. Usable.Where(piece => piece.obid == "A1")];
        return smallest.Count >= Define.MIN_MERGE_NUM ? smallest : OnWayToCuts();
    }

    private IEnumerator<Wait> LeadOn()
    {
        UIPiece? pointedAt = null;
        UIPiece? seen = null;
        while (IsAtOrBefore(SecondMana))
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            UIPiece? next = NextPiece();
            if (pointedAt != null && pointedAt != next)
                pointedAt.HideArrowDelay();
            if (pointedAt != next)
                pointedAt = null;
            // Only at the second look, so that the pieces' own arrows come first.
            if (next != null && next == seen && !Board.IsTouchDown && !isShowTips && !Board.Pieces.Any(piece => piece.isShowArrow))
                (pointedAt = next).PointOut();
            seen = next;
        }
    }

    /// <summary>Null while there is nothing to do but wait, or a window or a bubble asks for the player.</summary>
    private UIPiece? NextPiece()
    {
        if (UIMap.Current == null || UIManager.Instance.WaitOpenUICount() > 0 || Board.Badges.Any(badge => badge.IsOffering) || Board.Pieces.Any(piece => piece.WaitsForAnswer))
            return null;
        IEnumerable<UIPiece> pieces = curStep switch
        {
            FirstOrder or SecondOrder => OnWayToDish(),
            FirstMana or SecondMana => OnWayToFog(),
            FirstCuts => OnWayToCuts(),
            FirstHouse => OnWayToHouse(),
            _ => [],
        };
        return pieces.FirstOrDefault();
    }
}
