using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Tells what the running season is about, and how long it lasts.</summary>
public sealed class UISeasonInfoLogic : UISeasonInfo
{
    /// <summary>What quest conditions wait for, in every season.</summary>
    private const string StoryMarker = "SeasonA";

    private static DataSeason Season => DataSeason.Instance;

    /// <summary>Null if the season has ended while the window waited.</summary>
    public static UISeasonInfoLogic? Create() => Season.HasSeason ? CreateUI<UISeasonInfoLogic>(CoreUILayer.Normal) : null;

    public override void OnClose()
    {
        if (Season.HasSeason && string.IsNullOrWhiteSpace(Season.GetEventGameInProgress()))
            Season.SetEventGameInProgress(StoryMarker);
        base.OnClose();
    }

    protected override void OnCreate()
    {
        m_TitleText.Key = SeasonManager.TitleKey;
        m_Head.Sprite = Sprites.Get($"img_season_head_{Season.Letter}");
        m_Special.Sprite = Sprites.Get($"SN_{Season.Letter}{SeasonQuest.FirstLevel}");
        m_TimeBar.Format = static seconds => $"{Texts.Get("window.event.endtime")} {Utils.GetWorkerDayTimeText(seconds)}";
        m_TimeBar.RunUntil(Season.datasave.endTime, OnClose);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.OpenBtn)
            OnClose();
    }
}
