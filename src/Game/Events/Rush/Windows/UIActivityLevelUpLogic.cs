using CorvellGame;

namespace Quillmere;

/// <summary>Celebrates a step that was reached. Its rewards are paid already.</summary>
public sealed class UIActivityLevelUpLogic : UIActivityLevelUp
{
    private RushDataSave _slot = new();
    private int _step;

    public static UIActivityLevelUpLogic Create(int step, RushDataSave slot)
    {
        UIActivityLevelUpLogic window = CreateUI<UIActivityLevelUpLogic>(CoreUILayer.Guide);
        (window._step, window._slot) = (step, slot);
        return window;
    }

    protected override void OnCreate() => m_Content.Text = $"{_step}/{RushManager.Instance.TrackOf(_slot).Steps.Count}";

    protected override void OnClick(string name) => OnClose();
}
