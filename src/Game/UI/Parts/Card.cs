using Engine.Assets;

namespace Quillmere;

/// <summary>A row that offers something: "Parts/Card". Its price button leads to <see cref="UIRow.Clicked"/>.</summary>
public sealed partial class Card : UIRow
{
    /// <summary>Whoever shows a card shows its price here too.</summary>
    public PriceButton Price => m_BuyBtn;

    public void Show(string name, Sprite? picture, string about)
    {
        m_Name.Text = name;
        m_Icon.Sprite = picture;
        m_About.Text = about;
    }
}
