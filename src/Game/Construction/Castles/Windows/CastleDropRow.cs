namespace Quillmere;

/// <summary>One piece that a castle's gate can give.</summary>
public sealed partial class CastleDropRow : UIRow
{
    public void Show(string obid) => m_Picture.Sprite = SpritesManager.Instance.GetSpriteById(obid);
}
