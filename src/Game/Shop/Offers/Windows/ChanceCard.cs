using Engine.Assets;

namespace Quillmere;

/// <summary>A piece that a chest can hold, over its chance.</summary>
public sealed partial class ChanceCard : UIRow
{
    /// <param name="obid">The piece.</param>
    /// <param name="chance">From 0 to 1.</param>
    public void Show(string obid, float chance)
    {
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        m_Weight.Text = $"{Texts.Number(chance * 100, "0.0")} <size=25>%</size>";
    }
}
