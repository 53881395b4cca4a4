using CorvellGame;

namespace Quillmere;

/// <summary>Celebrates the first special piece of an event island at its top level. Whoever opens it has paid the <see cref="Energy"/>.</summary>
public sealed class UIMaxLevelCompletedLogic : UIMaxLevelCompleted
{
    public const int Energy = 10;

    private string obid = "";

    public static UIMaxLevelCompletedLogic Create(string obid)
    {
        UIMaxLevelCompletedLogic window = CreateUI<UIMaxLevelCompletedLogic>(CoreUILayer.Normal);
        window.obid = obid;
        return window;
    }

    protected override void OnCreate()
    {
        m_prize.Sprite = SpritesManager.Instance.GetLandSpriteById(obid);
        m_Reward.Show(Energy);
    }

    protected override void OnClick(string name) => OnClose();

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Reward.Leave();
        After(LandCheer.SecondsOfClosing, FinishClose);
    }
}
