using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Shows what a chest or pack can hold that the player does not own yet.</summary>
public sealed class UIChestInfoLogic : UIChestInfo
{
    private MergeObject? _data;

    /// <param name="data">A chest or a pack.</param>
    public static UIChestInfoLogic Create(MergeObject data)
    {
        UIChestInfoLogic window = CreateUI<UIChestInfoLogic>(CoreUILayer.Guide);
        window._data = data;
        return window;
    }

    protected override void OnCreate()
    {
        if (_data is null)
            return;
        m_Title.Text = Texts.Get($"piece.name.{_data.obid}");
        m_ChestIcon.Sprite = SpritesManager.Instance.GetSpriteById(_data.obid);
        m_Items.Show(ChestContents.Possible(_data));
    }
}
