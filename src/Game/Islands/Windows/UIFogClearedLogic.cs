using CorvellGame;

namespace Quillmere;

/// <summary>Celebrates a cleared area of an event island. <see cref="LandManager.ClearFogForReward"/> has paid its energy.</summary>
public sealed class UIFogClearedLogic : UIFogCleared
{
    private string obid = "";

    /// <param name="obid">The id of the area.</param>
    public static UIFogClearedLogic Create(string obid)
    {
        UIFogClearedLogic window = CreateUI<UIFogClearedLogic>(CoreUILayer.Normal);
        window.obid = obid;
        return window;
    }

    protected override void OnCreate() => m_Reward.Show(EventChangeManager.Instance.GetEventFogClearReward(obid));

    protected override void OnClick(string name) => OnClose();

    protected override void CloseAnimator(ModuleEnum m)
    {
        RushIsland.CallForLastOffer();
        m_Reward.Leave();
        After(LandCheer.SecondsOfClosing, FinishClose);
    }
}
