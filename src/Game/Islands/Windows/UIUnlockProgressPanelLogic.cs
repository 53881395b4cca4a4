using CorvellGame;

namespace Quillmere;

/// <summary>Shows how far the way to the final chest of an event island is.</summary>
public sealed class UIUnlockProgressPanelLogic : UIUnlockProgressPanel
{
    public static UIUnlockProgressPanelLogic Create() => CreateUI<UIUnlockProgressPanelLogic>(CoreUILayer.Guide);

    /// <summary>What the final chest pays; null if the island has none.</summary>
    public static OrderedDictionary<string, int>? GetSuperChestLoot() => EventChangeManager.Instance.GetChestRewards(ChestData.Final);

    public static void ShowFinalChest() => Windows.CommonInfo(GameManager.Instance.GetCurrentActivityModel().ActivityTitle, "window.chest.contain", GetSuperChestLoot()).Open();

    protected override void OnCreate()
    {
        Listen(EventDefine.LAND_GAME_LEAVE, OnClose);
        Listen(EventDefine.REFRESH_EVENT_PROGRESS, _ => Refresh());
        m_Panel.Begin();
        Refresh();
    }

    protected override void OnClick(string name) => ShowFinalChest();

    private void Refresh()
    {
        m_Panel.Show(LandProgress.OfPanel);
        m_Finish.Active = LandProgress.IsOpened(ChestData.Final);
    }
}
