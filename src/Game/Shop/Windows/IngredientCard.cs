/*
 * Fills one row with an ingredient's name and picture, both looked up by its id, and the missing
 * count.
 */
using Engine.Assets;

namespace Quillmere;

/// <summary>One ingredient that a dish lacks.</summary>
public sealed partial class IngredientCard : UIRow
{
    public void Show(string obid, int count)
    {
        m_Name.Text = Texts.Get($"piece.name.{obid}");
        m_Image.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        m_Count.Text = $"×{count}";
    }
}
