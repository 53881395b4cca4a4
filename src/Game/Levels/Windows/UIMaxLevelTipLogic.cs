using CorvellGame;

namespace Quillmere;

/// <summary>Says that there is no higher level yet.</summary>
public sealed class UIMaxLevelTipLogic : UIMaxLevelTip
{
    public static UIMaxLevelTipLogic Create() => CreateUI<UIMaxLevelTipLogic>(CoreUILayer.Guide);

    /// <summary>Queues the window behind that of the last level, if the player has reached it.</summary>
    public static void PushIfDue()
    {
        if (!LevelManager.Instance.IsMaxLevelTip() || UIManager.Instance.GetQueueUI(ModuleEnum.UIMaxLevelTipLogic) is not null)
            return;
        // Saved, because the game may end before its turn comes.
        DataUser.Instance.SetUnshownMaxLevelTip(true);
        Windows.MaxLevelTip().Push(delay: 1.3f);
    }

    protected override void OnCreate() => DataUser.Instance.SetUnshownMaxLevelTip(false);

    protected override void OnClick(string name) => OnClose();
}
