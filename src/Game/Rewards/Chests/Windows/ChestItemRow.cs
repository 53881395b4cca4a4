namespace Quillmere;

/// <summary>One piece that a chest can hold.</summary>
public sealed partial class ChestItemRow : UIRow
{
    public void Show(string obid) => m_Icon.Sprite = SpritesManager.Instance.GetLandSpriteById(obid);
}
