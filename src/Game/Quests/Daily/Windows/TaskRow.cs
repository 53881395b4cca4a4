/*
 * Fills one row of the task list from a saved record and its catalogue entry, and passes clicks on
 * through Find and Claim. Show has to come first, since it sets the Record and Task that the other
 * steps read. After a claim, ShowState or Stamp reads the status again without a full Show. The
 * row itself changes no record and pays nothing.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>One task of the day or the week in the task window.</summary>
public sealed partial class TaskRow : UIRow
{
    private const float SecondsOfBlink = 0.2f;

    private static readonly Color Paid = new(1, 1, 1, 0.29f);

    /// <summary>
    /// The caller's own object, not a copy, so a status changed elsewhere appears at the next
    /// ShowState.
    /// </summary>
    public QuestDailyData Record { get; private set; } = new();

    public Quest Task { get; private set; } = new();

    /// <summary>It stands for the whole list of the day, and pays a ship.</summary>
    public bool IsWholeList => Record.questId == QuestManager.DailyClearAll;

    /// <summary>Where its pay sets off.</summary>
    public Vector2 PayPlace => m_Coin.Transform.Position;

    public Action? Find { get; set; }

    public Action? Claim { get; set; }

    public void Show(QuestDailyData record)
    {
        Record = record;
        // A task missing from the catalogue throws here, before any part of the row is drawn.
        Task = QuestManager.Instance.GetQuest(record.questId) ?? throw new InvalidOperationException($"There is no task \"{record.questId}\".");
        Name = record.questId;
        m_Card.Sprite = CardOf(Task.subType);
        m_Icon.Sprite = Task.TaskPicture();
        m_TaskTile.Text = Task.Text(record.targetValue);
        ShowProgress(record.curValue, record.targetValue);
        m_Box.Active = !IsWholeList;
        m_AllDesc.Active = IsWholeList;
        // The row has two places for pay, so a third reward would not appear.
        ShowPay(0, m_Coin, m_Amount);
        ShowPay(1, m_Coin2, m_Amount2);
        ShowState();
    }

    public void ShowProgress(int done, int goal)
    {
        m_Progress.Text = $"<color={(done < goal || IsWholeList ? "#f44e6a" : "#309922")}>{Texts.Number(done)}</color>/{Texts.Number(goal)}";
        // The cast avoids whole-number division: 3 of 5 gives 0.6. Progress may pass the goal, so
        // 7 of 5 fills to 1, and 0 of 0 does so without dividing.
        m_Fill.Fill = done >= goal ? 1 : (float)done / goal;
    }

    public void ShowState()
    {
        m_FindBtn.Active = Record.status == QuestStatus.Doing;
        m_RewardBtn.Active = Record.status == QuestStatus.Claimable;
        m_Finished.Active = Record.status == QuestStatus.Rewarded;
        // Reads the button state set just above, so the order matters. Claimable and rewarded rows
        // share a sprite; only the rewarded one is faded below.
        m_Bg.Sprite = IsWholeList ? Sprites.Get("card_chosen") : m_FindBtn.Active ? Sprites.Get("list_row") : Sprites.Get("list_row_done");
        m_Bg.Color = m_Finished.Active ? Paid : Color.White;
    }

    /// <summary>Shows that it has just been paid.</summary>
    public void Stamp()
    {
        // The record must already be rewarded, or the mark punched next stays hidden.
        ShowState();
        m_Finished.Transform.PunchScale(0.5f, 0.35f);
    }

    public void Blink()
    {
        CanvasGroup whole = Host.GetOrAdd<CanvasGroup>();
        whole.Alpha = 1;
        whole.FadeTo(0.5f, SecondsOfBlink).Loop(4, back: true);
    }

    /// <summary>
    /// Every name but FindBtn counts as a claim, and an unset callback is skipped.
    /// </summary>
    protected override void OnClick(string name) => (name == Buttons.FindBtn ? Find : Claim)?.Invoke();

    /// <summary>Tasks of one kind have one colour, which sets the rows apart.</summary>
    private static Sprite CardOf(QuestSubType goal) => goal switch
    {
        QuestSubType.HIT_TREE or QuestSubType.COLLECT_INGREDIENT or QuestSubType.USE_MINE => Sprites.Get("card_picture_green"),
        QuestSubType.COMPLETE_ORDER or QuestSubType.PURCHASE_IN_MARKET or QuestSubType.USE_CASTLE => Sprites.Get("card_picture_red"),
        QuestSubType.OPEN_CHEST or QuestSubType.MERGE_MANA or QuestSubType.SUPER_MERGE_MANA or QuestSubType.COLLECT_FIRE_FLY => Sprites.Get("card_picture_violet"),
        QuestSubType.SUPER_MATCH or QuestSubType.CREATE_PIECE or QuestSubType.BONUS_ENERGY => Sprites.Get("card_picture_orange"),
        _ => Sprites.Get("card_picture_blue"),
    };

    private void ShowPay(int index, Image icon, Label amount)
    {
        // With one reward, index 1 hides the second icon and its amount.
        icon.Active = amount.Active = index < Task.reward.Count;
        if (!icon.Active)
            return;
        (Define.Currency currency, int count) = Task.reward.GetAt(index);
        icon.Sprite = CurrencyIcons.Of(currency);
        amount.Text = Texts.Number(count);
    }
}
