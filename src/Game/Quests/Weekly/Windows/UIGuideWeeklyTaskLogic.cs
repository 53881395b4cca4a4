using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Explains the weekly tasks on two pages, over the task window. Whoever has come to the second never sees it again.</summary>
public sealed class UIGuideWeeklyTaskLogic : UIGuideWeeklyTask
{
    private bool _isSecondPage;
    private Canvas? _bright;

    private static UITaskDailyLogic? Tasks => UIManager.Instance.GetOpenedUI(ModuleEnum.UITaskDailyLogic) as UITaskDailyLogic;

    public static UIGuideWeeklyTaskLogic Create() => CreateUI<UIGuideWeeklyTaskLogic>(CoreUILayer.Normal);

    public override void OnClose()
    {
        KeepBright(null);
        base.OnClose();
    }

    protected override void OnCreate() => ShowPage(Texts.Get("tips.guide.weeklytask.1"), Tasks == null ? null : Tasks.FirstWeeklyPay, secondsToRead: 1);

    protected override void OnClick(string name)
    {
        if (_isSecondPage)
        {
            OnClose();
            return;
        }
        _isSecondPage = true;
        DataQuestWeekly.Instance.SetWeeklyTutorial(true);
        ShowPage(Texts.Get("tips.guide.weeklytask.2"), Tasks == null ? null : Tasks.WeeklyGifts, secondsToRead: 0.5f);
    }

    // The task window may still be opening, and closes by itself at midnight.
    protected override void OnLateFrame()
    {
        m_Halo.Active = !_isSecondPage && _bright != null && Tasks != null;
        if (_bright != null)
            m_Halo.Transform.Position = _bright.Transform.Position;
    }

    private void ShowPage(string text, RectTransform? subject, float secondsToRead)
    {
        m_Words.Text = text;
        m_NextBtn.Interactable = false;
        AddTimer(secondsToRead, _ => m_NextBtn.Interactable = true);
        KeepBright(subject);
    }

    /// <summary>Draws a part of the task window over the veil, in place of the one before. It takes no touches meanwhile.</summary>
    private void KeepBright(RectTransform? subject)
    {
        if (_bright != null)
            _bright.Destroy();
        _bright = null;
        if (subject == null)
            return;
        SetOrderInLayer(subject, (int)CoreUILayer.Normal + 1, "UI2");
        _bright = subject.Host.Require<Canvas>();
        _bright.Touchable = false;
    }
}
