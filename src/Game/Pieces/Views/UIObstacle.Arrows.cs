using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <content>The arrows that lead a beginner to his first cuts. Of several obstacles only one has an arrow at a time.</content>
public partial class UIObstacle
{
    /// <summary>After this quest a beginner is shown the obstacles of the beach.</summary>
    private const string FirstHouseQuest = "4_CreatePiece_A2";

    private bool IsOnBeach => AreaId == LessonAreas.Beach;

    private bool MayHaveArrow => IsInReach && !GuideManager.Instance.IsGuideFinished();

    private bool WantsArrow =>
        MayHaveArrow && data.loots.Count == 0 && _work is null && (IsOfTutorial || (IsOnBeach && DataQuest.Instance.CheckQuestRewarded(FirstHouseQuest)));

    private IEnumerable<UIObstacle> Obstacles => Board.Pieces.OfType<UIObstacle>();

    /// <summary>Points at an obstacle that waits for a cut: of its like the one nearest to the middle of the view, which the early lessons do not move.</summary>
    public override void ShowArrowDelay(float delay)
    {
        if (!WantsArrow || Obstacles.Any(obstacle => obstacle.isShowArrow))
            return;
        UIObstacle nearest = Obstacles.Where(obstacle => obstacle.IsOfTutorial == IsOfTutorial && obstacle.WantsArrow)
            .OrderBy(obstacle => Vector2.Distance(obstacle.Transform.Position, Camera.Main.Transform.Position)).First();
        nearest.ShowBaseDelay(delay);
        if (IsOfTutorial)
            nearest.LeadCameraHere();
    }

    /// <summary>Points at one whose loot waits, from the right because the bubble stands over it.</summary>
    public void ShowArrowDelayWithRight()
    {
        if (!IsOfTutorial || !MayHaveArrow)
            return;
        foreach (UIObstacle obstacle in Obstacles)
            obstacle.HideArrowDelay();
        PointFromRight();
        LeadCameraHere();
    }

    public void ShowArrowRightNow() => ShowArrowDelay(-1);

    // Not in Init, where the other obstacles may not be on the board yet.
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ShowArrowOffBeach();
        Listen(EventDefine.QUEST_REWARD, _ => ShowArrowOffBeach());
        Listen(EventDefine.CLICK_LOCK_MAP_ARROW, ShowArrowRightNow);
        // The arrow goes on to the next obstacle of the lesson.
        Listen(EventDefine.OBSTACLE_CLEARED, _ => ShowArrowOffBeach());
    }

    /// <summary>The beach has its own moment for arrows.</summary>
    private void ShowArrowOffBeach()
    {
        if (!MayHaveArrow || IsOnBeach)
            return;
        if (data.loots.Count > 0)
            ShowArrowDelayWithRight();
        else
            ShowArrowDelay(-1);
    }
}
