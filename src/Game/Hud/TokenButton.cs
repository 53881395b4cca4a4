using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>The button of one slot on the main screen: how far the tokens are into their step, and the time that is left.</summary>
public sealed partial class TokenButton : UIPart
{
    private const string Calm = "Normal";
    private const string Calling = "Avtivity";

    /// <summary>Tokens that the slot has already, but whose icons are still on their way here.</summary>
    public int Flying { get; set; }

    public Sprite? Icon
    {
        set => m_Icon.Sprite = value;
    }

    public void Show(RushTrack track)
    {
        RushDataSave slot = track.Slot;
        m_Clock.Format = Utils.GetDayTimeText;
        if (slot.delayPrepareTime > 0)
        {
            ShowProgress(Texts.Get("window.event.token.preview.countdown"), 0);
            m_Clock.RunUntil(slot.delayPrepareTime);
        }
        else if (slot.delayActivityEndTime <= 0)
        {
            ShowProgress("", 1);
            m_Clock.ShowStill(0);
        }
        else
        {
            (int have, int need) = track.ProgressOf(Math.Max(0, slot.token - Flying));
            ShowProgress(need == 0 ? "" : $"{have}/{need}", need == 0 ? 1 : (float)have / need);
            m_Clock.RunUntil(slot.delayActivityEndTime);
        }
    }

    /// <summary>It glows and wiggles while a reward waits.</summary>
    public void Call(bool isCalling)
    {
        m_Glow.Active = isCalling;
        string state = isCalling ? Calling : Calm;
        if (m_Motion.State != state)
            m_Motion.Play(state);
    }

    private void ShowProgress(string text, float part) => (m_Progress.Text, m_Bar.Fill) = (text, part);
}
