using CorvellGame;

namespace Quillmere;

/// <summary>What both windows of an event island's progress show: its name, the bar and the time that is left.</summary>
public sealed partial class LandProgressView : UIPart
{
    /// <summary>Opens the window that the shown island has.</summary>
    /// <param name="chest">The prize chest that is being opened, if any.</param>
    /// <returns>It is the window in which the chests unlock.</returns>
    public static bool Open(string chest = "")
    {
        bool hasBoxes = GameManager.Instance.currentLandName == RushIsland.Halloween;
        if (hasBoxes)
            Windows.UnlockHalloweenProgressPanel(chest).Open();
        else
            Windows.UnlockProgressPanel().Open();
        return hasBoxes;
    }

    public void Begin()
    {
        m_Title.Key = GameManager.Instance.GetCurrentActivityModel().ActivityTitle;
        long end = DataRush.Instance.EventSlot.delayActivityEndTime;
        m_BoxTime.Active = end > Utils.GetTimeStamp();
        m_ExpireTime.Format = static seconds =>
        {
            string rest = Utils.GetDayTimeText(seconds, out string day);
            return day + rest;
        };
        m_ExpireTime.RunUntil(end);
    }

    public void Show(LandProgress progress) => (m_Slider.Fill, m_Progress.Text) = (progress.Fill, progress.Text);
}
