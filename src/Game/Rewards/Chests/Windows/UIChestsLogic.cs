using CorvellGame;

namespace Quillmere;

/// <summary>Shows what a chest can hold, each thing once, and opens it if the player wants.</summary>
public sealed class UIChestsLogic : UIChests
{
    /// <summary>The window is almost gone by then.</summary>
    private const float SecondsUntilItOpens = 0.28f;

    private BaseObject? _data;
    private Action? _cb;
    private bool _isOpened;

    /// <param name="data">The chest, of whichever island.</param>
    /// <param name="cb">Opens it.</param>
    public static UIChestsLogic Create(BaseObject data, Action? cb)
    {
        UIChestsLogic window = CreateUI<UIChestsLogic>(CoreUILayer.Popup);
        (window._data, window._cb) = (data, cb);
        return window;
    }

    protected override void OnCreate()
    {
        if (_data is null)
            return;
        m_ChestIcon.Sprite = SpritesManager.Instance.GetSpriteById(_data.obid);
        m_Items.Show(_data is ChestData ofEvent ? ChestContents.Possible(ofEvent) : ChestContents.Possible((MergeObject)_data));
    }

    protected override void OnClick(string name)
    {
        _isOpened = name == Buttons.OpenBtn;
        OnClose();
    }

    protected override void AfterClose()
    {
        bool isClosedBefore = UIIsClose();
        base.AfterClose();
        if (_isOpened && !isClosedBefore && _cb is not null)
            After(SecondsUntilItOpens, _cb);
    }
}
