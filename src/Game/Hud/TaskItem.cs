using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>One quest in the task list of the main screen. It is named like its quest.</summary>
public sealed partial class TaskItem : UIRow
{
    private bool _isSeen = true;
    private float _clearness = 1;

    /// <summary>Where the picture of a new quest lands.</summary>
    public RectTransform Picture => m_Icon.RectTransform;

    /// <summary>False while it keeps its place in the list for a picture that still flies.</summary>
    public bool IsSeen
    {
        get => _isSeen;
        set
        {
            _isSeen = value;
            Group.Touchable = value;
            ShowClearness();
        }
    }

    /// <summary>Below 1 where the list fades out.</summary>
    public float Clearness
    {
        set
        {
            _clearness = value;
            ShowClearness();
        }
    }

    private CanvasGroup Group => Host.Require<CanvasGroup>();

    public void Show(QuestData record)
    {
        Quest quest = record.Quest();
        Name = record.questId;
        m_Icon.Sprite = quest.Picture();
        m_Title.Text = quest.Title();
        m_Special.Text = quest.SpecialName() ?? "";
        m_Bar.Active = m_Num.Active = m_Special.Text.Length == 0;
        m_Num.Text = record.ProgressText();
        m_Fill.Fill = record.PartDone();
        m_Done.Active = m_Full.Active = m_Tick.Active = record.curValue >= record.targetValue;
        m_Progress.Active = false;
    }

    public void Flash(bool isShown) => m_Progress.Active = isShown;

    /// <summary>Its picture has landed.</summary>
    public void Arrive()
    {
        IsSeen = true;
        AudioManager.PlaySound("notice");
        Transform.PunchScale(0.08f, 0.3f);
    }

    private void ShowClearness() => Group.Alpha = _isSeen ? _clearness : 0;
}
