/*
 * Fills the weekly tab and handles claims made on it. UpdateAllWeeklyQuest runs once from OnCreate
 * and sets rows, bar and gift buttons; afterwards WeeklyReward and TakeGift react to the player,
 * both ending in RefreshWeeklyProgress so that the token text and gift states agree. A gift for
 * the board leaves its ship index in _shipIndex, which HandOverShip turns into a reward window
 * when OnClose runs.
 */
using System.Numerics;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <content>The tab of the week: its tasks, the bar of tokens and the gifts along it.</content>
public sealed partial class UITaskDailyLogic
{
    private const float SecondsOfGrowing = 0.6f;

    /// <summary>
    /// Filled by reference when a gift is claimed and held until the window closes; null means no
    /// ship is waiting.
    /// </summary>
    private int? _shipIndex;
    private GiftShip? _ship;
    private Tween? _growing;

    /// <summary>What the first task of the week pays; null while no task is seen.</summary>
    internal RectTransform? FirstWeeklyPay => m_WeeklyScrollView.Active && m_WeeklyTasks is [var first, ..] ? first.m_Box.RectTransform : null;

    internal RectTransform WeeklyGifts => m_WeeklyTop.RectTransform;

    private static DataQuestWeekly Week => DataQuestWeekly.Instance;

    private int TokensOfFullBar => m_Gifts.Length * QuestWeeklyManager.TokensPerGift;

    /// <summary>
    /// The cast keeps the division fractional, and tokens beyond the last gift leave the bar at 1.
    /// </summary>
    private float PartOfBar => Math.Min(1, (float)Week.GetWeeklyToken() / TokensOfFullBar);

    private void UpdateAllWeeklyQuest()
    {
        ShowRows(m_WeeklyTasks, Week, WeeklyReward);
        bool isDone = Week.GetAllQuestWithNoReward().Count == 0;
        m_WeeklyAllComplete.Active = isDone;
        m_WeeklyNoAllComplete.Active = m_WeeklyScrollView.Active = !isDone;
        m_GreenFill.Fill = PartOfBar;
        RefreshWeeklyProgress();
        foreach ((int index, WeeklyGift gift) in m_Gifts.Index())
            AddButtonClick(gift.Host.Require<Button>(), () => TakeGift(index));
        PopIn(m_Gifts, SecondsBetweenGifts);
    }

    private void RefreshWeeklyProgress()
    {
        m_Tokens.Text = $"{Week.GetWeeklyToken()}/{TokensOfFullBar}";
        List<WeeklyStep> steps = QuestWeeklyManager.Instance.GetWeeklyStep(QuestWeeklyManager.Template);
        foreach ((int index, WeeklyGift gift) in m_Gifts.Index())
        {
            // A gift without a step, or whose step has no rewards, is hidden. The third gift has
            // index 2, so it is shown at 3 × TokensPerGift.
            if (steps.ElementAtOrDefault(index) is { Rewards: [var first, ..] })
                gift.Show(first, (index + 1) * QuestWeeklyManager.TokensPerGift, QuestWeeklyManager.GetGiftState(index));
            else
                gift.Active = false;
        }
    }

    private void WeeklyReward(TaskRow row)
    {
        if (!Claim(row))
            return;
        RefreshWeeklyProgress();
        m_Star.Transform.PunchScale(0.25f, 0.4f);
        // Particles start afresh when they are switched on.
        m_Sparkle.Active = false;
        m_Sparkle.Active = true;
        _growing?.Stop();
        // Starts from the fill now on screen, so a claim made during an earlier growth carries on
        // without a jump.
        _growing = Tween.Value(this, m_GreenFill.Fill, PartOfBar, SecondsOfGrowing, part =>
        {
            m_GreenFill.Fill = part;
            m_Sparkle.RectTransform.AnchoredPosition = new Vector2(part * m_GreenFill.RectTransform.Size.X, 0);
        });
    }

    private void TakeGift(int index)
    {
        WeeklyGift gift = m_Gifts[index];
        if (TaskClaims.ClaimGift(index, gift.Transform.Position, ref _shipIndex) is not { } paid)
            return;
        AudioManager.PlaySound("BoxOpen");
        RefreshWeeklyProgress();
        if (!WeeklyGift.IsForBoard(paid) || _shipIndex is not { } shipIndex)
            return;
        // The ship is created with the first board gift and reused for later ones.
        if (_ship == null)
            _ship = GiftShip.Create(m_Harbour);
        _ship.Load(gift.Picture, shipIndex);
    }

    private void HandOverShip()
    {
        if (_shipIndex is not { } shipIndex)
            return;
        // Cleared before the window is queued, so a second call hands nothing over twice.
        _shipIndex = null;
        if (_ship != null)
            _ship.Leave();
        Windows.ShipReward(shipIndex, UIShipRewardLogic.MainStore).Push(isHideUI: false, priority: -10, delay: 0.8f);
    }
}
