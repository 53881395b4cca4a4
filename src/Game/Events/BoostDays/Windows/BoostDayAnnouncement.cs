using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Tells of the running boost day, and closes when that ends. Each day has a template and a number of its own.</summary>
public abstract class BoostDayAnnouncement : BoostDayWindow
{
    public override void OnClose()
    {
        if (!UIIsClose())
            m_Character.Play("effects_UIcharacter_out");
        base.OnClose();
    }

    protected static T Dress<T>([ContentName(ContentKind.Template)] string template)
        where T : BoostDayAnnouncement, new() => CreateUI<T>(template, CoreUILayer.Popup);

    protected override void OnCreate()
    {
        // They lie between the veil and the frame.
        new Fireworks().Play(m_Fireworks);
        long end = DataFestivalLimit.Instance.GetFestivalLimitData().delayActivityEndTime;
        if (end > Utils.GetTimeStamp())
            m_BoxTime.RunUntil(end, ticked: CloseInLastSecond);
        else
            m_BoxTime.ShowStill(0);
    }

    protected override void OnClick(string name) => OnClose();

    private void CloseInLastSecond(long secondsLeft)
    {
        if (secondsLeft <= 1)
            OnClose();
    }
}
