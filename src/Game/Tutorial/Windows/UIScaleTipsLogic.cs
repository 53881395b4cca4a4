using CorvellGame;

namespace Quillmere;

/// <summary>Tells that the wheel zooms, lets the island draw back, and goes by itself. One can play on under it.</summary>
public sealed class UIScaleTipsLogic : UIScaleTips
{
    private const int AtLevel = 4;
    private const float SecondsBeforeHint = 1;
    private const float SecondsBeforeZoom = 3.9f;
    private const float SecondsShown = 6;

    public override bool IsOnlyWords => true;

    public static UIScaleTipsLogic Create() => CreateUI<UIScaleTipsLogic>(CoreUILayer.Guide);

    /// <summary>Queues the hint for a player who has come this far and never zoomed.</summary>
    public static void PushIfDue()
    {
        if (!DataUser.Instance.GetScaledScene() && LevelManager.Instance.currentLevel == AtLevel && DataQuest.Instance.CheckQuestFinished(QuestFinder.MarketChest))
            TimerManager.Add(SecondsBeforeHint, static _ => Windows.ScaleTips().Push());
    }

    protected override void OnCreate()
    {
        // No timer of the window: the zoom comes also if the hint is closed early.
        TimerManager.Add(SecondsBeforeZoom, static _ =>
        {
            DataUser.Instance.SetScaledScene();
            UIMap? board = UIMap.Current;
            if (board != null)
                board.StartGuideScale();
        });
        AddTimer(SecondsShown, _ => OnClose());
    }
}
