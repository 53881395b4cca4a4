using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>One island of the portal.</summary>
public sealed partial class UILandPortalItem : UIRow
{
    private static readonly string[] NoticeTexts =
    [
        "tips.island.attention.lottery.ready.text", "tips.island.attention.full.energy.text",
        "tips.island.attention.worker.ready.text", "tips.island.attention.full.energy.text",
    ];

    /// <summary>What waits on an island, in the order of the template's pictures.</summary>
    public enum Notice
    {
        FreeEnergy,
        FullEnergy,
        IdleWorker,
        FullEventEnergy,
    }

    /// <param name="island">Null: the island that is still to come.</param>
    /// <param name="notice">Shown only while the player is elsewhere.</param>
    public void Show(ActivityModel? island, Notice? notice)
    {
        bool isHere = island?.Name == GameManager.Instance.currentLandName;
        m_Image.Sprite = island is null ? Sprites.Get("img_portal_locked") : SpritesManager.Instance.GetLandSpriteByName(island.PortalImage);
        m_LandName.Text = island is null ? Texts.Get("window.portal.new.name") : Texts.Get(island.PortalName);
        m_Desc.Text = island is null ? Texts.Get("window.portal.new.desc") : Texts.Get(island.PortalDesc);
        m_Lock.Active = island is not null;
        m_UnLock.Active = m_Desc.Active = m_bottomBg.Active = island is null;
        m_TipsImg.Active = isHere;
        m_GoBtn.Active = island is not null && !isHere;
        m_TimeBox.Active = m_Arrow.Active = false;
        ShowNotice(isHere ? null : notice);
    }

    /// <summary>For an event island, after <see cref="Show"/>.</summary>
    /// <param name="end">When its event ends.</param>
    /// <param name="isNew">The player has not been there yet.</param>
    /// <param name="ended">Runs at that time.</param>
    public void ShowEvent(long end, bool isNew, Action ended)
    {
        m_TimeBox.Active = true;
        m_TimeBox.Format = Utils.GetWorkerDayTimeText;
        m_TimeBox.RunUntil(end, ended);
        m_Arrow.Active = isNew && m_GoBtn.Active;
    }

    private void ShowNotice(Notice? notice)
    {
        m_State.Active = notice is not null;
        m_RedPoint.Active = notice == Notice.FreeEnergy;
        m_Content.Text = notice is { } shown ? Texts.Get(NoticeTexts[(int)shown]) : "";
        for (int i = 0; i < m_Notices.Length; i++)
            m_Notices[i].Active = i == (int?)notice;
    }
}
