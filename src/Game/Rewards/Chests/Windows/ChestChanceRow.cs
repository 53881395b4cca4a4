namespace Quillmere;

/// <summary>One piece that a chest can hold, and how likely it is.</summary>
public sealed partial class ChestChanceRow : UIRow
{
    /// <param name="obid">The piece.</param>
    /// <param name="chance">Empty if it has none of its own.</param>
    public void Show(string obid, string chance)
    {
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        m_Number.Text = chance;
        m_Tag.Active = chance.Length > 0;
    }
}
