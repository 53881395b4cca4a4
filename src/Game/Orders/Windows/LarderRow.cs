using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>One ingredient on its shelf. One that no longer grows is grey, and shows a coin because it can be sold.</summary>
public sealed partial class LarderRow : UIRow
{
    public void Show(string obid, int count, bool isRetired)
    {
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        m_Icon.Look = isRetired ? Look.Named("Locked") : null;
        m_Title.Text = PieceManager.Instance.GetPieceNameById(obid);
        m_Count.Text = Texts.Number(count);
        m_RedPoint.Active = isRetired;
    }
}
