using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>Tells that a task of the day or of the week is done, while the player plays on.</summary>
public sealed class UITaskCompleteTipsLogic : UITaskCompleteTips
{
    private const float SecondsShown = 3;
    private const float SecondsBeforeTrail = 2;
    private const float SecondsOfTrail = 0.8f;
    private const float SecondsOfLanding = 3;

    /// <summary>How the trail gathers speed; set in the template.</summary>
    public Curve Curve { get; set; } = Curve.Parse("0:0 1:1");

    public string questId { get; private set; } = "";

    /// <returns>Null if a new day or week has taken the task away while its toast waited in the queue.</returns>
    public static UITaskCompleteTipsLogic? Create(string questId)
    {
        if (QuestManager.Instance.GetQuest(questId) is not { } task || TaskClaims.ListOf(task).GetByQuestId(questId) is not { status: > QuestStatus.Doing } record)
            return null;
        UITaskCompleteTipsLogic toast = CreateUI<UITaskCompleteTipsLogic>(CoreUILayer.Normal);
        toast.questId = questId;
        toast.m_Icon.Sprite = task.TaskPicture();
        toast.m_TaskText.Text = task.Text(record.targetValue);
        return toast;
    }

    /// <summary>Sends a star to the button where the reward waits. The toast closes when it is there.</summary>
    public void PlayTailAnimation()
    {
        UIFrameLogic? frame = UIFrameLogic.instance;
        if (Scenes.Active != "MainScene" || frame == null)
            return;
        var layer = (RectTransform)LayerManager.Instance.GetLayer(CoreUILayer.Effect).Transform;
        Vector2 start = m_tailBornPoint.BoundsIn(layer).Center;
        Vector2 end = frame.DailyButton.BoundsIn(layer).Center;
        SceneObject trail = EffectPool.Instance.PlayLoopEffect("effects_UItaskcompleteTips_trails", start, layer);
        trail.Transform.PathTo([layer.ToWorld(Bend(start, end)), layer.ToWorld(end)], SecondsOfTrail, curved: true).Ease(Curve).Done(() =>
        {
            if (!IsDestroyed)
                OnClose();
            EffectPool.Instance.PlayEffect("effects_UItaskcompleteTips_fankui", end, layer, isPool: false, SecondsOfLanding);
            if (frame != null)
                frame.BounceDailyButton();
            trail.Destroy();
        });
    }

    protected override void OnCreate()
    {
        AudioManager.PlaySound("notice");
        AddTimer(SecondsBeforeTrail, _ => PlayTailAnimation());
        AddTimer(SecondsShown, _ => OnClose());
    }

    protected override void CloseAnimator(ModuleEnum m) => Host.Require<Animator>().Play("Close", FinishClose);

    /// <summary>The middle of the trail's arc: 70 beside a way of 975, and 40 more for each 131 that the way is longer.</summary>
    private static Vector2 Bend(Vector2 start, Vector2 end)
    {
        float distance = Vector2.Distance(start, end);
        Vector2 offset = (start - end).GetVerticalVector() * (((distance - 975) / 131 * 40) + 70);
        Vector2 bend = ((start + end) / 2) + offset;
        Utils.DebugLog($"The trail of a task bends by {offset} through {bend}, on a way of {distance}.");
        return bend;
    }
}
