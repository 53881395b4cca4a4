using CorvellGame;

namespace Quillmere;

/// <summary>Shows what a pack of seeds can hold, and opens it if the player wants.</summary>
public sealed class UISKPacksLogic : UISKPacks
{
    private SKPack? _data;
    private Action? _cb;

    /// <param name="data">The pack.</param>
    /// <param name="cb">Opens it.</param>
    public static UISKPacksLogic Create(SKPack data, Action? cb)
    {
        UISKPacksLogic window = CreateUI<UISKPacksLogic>(CoreUILayer.Popup);
        (window._data, window._cb) = (data, cb);
        return window;
    }

    public IReadOnlyList<string> CalCanObjects() => _data is null ? [] : ChestContents.Possible(_data);

    protected override void OnCreate()
    {
        if (_data is not null)
            m_ChestIcon.Sprite = SpritesManager.Instance.GetSpriteById(_data.obid);
        m_Items.Show(CalCanObjects());
    }

    protected override void OnClick(string name)
    {
        _cb?.Invoke();
        OnClose();
    }
}
