using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>One dish of the recipe book. One that is still to come is a grey shape with the level that brings it.</summary>
public sealed partial class RecipeRow : UIRow
{
    public void Show(GameOrder recipe)
    {
        bool isKnown = recipe.isLock;
        m_Dish.Sprite = SpritesManager.Instance.GetSpriteById(recipe.id);
        m_Dish.Look = isKnown ? null : Look.Named("Unavailable");
        m_Title.Text = GameOrder.NameOf(recipe.id);
        m_Known.Active = isKnown;
        m_Lock.Active = !isKnown;
        m_Level.Text = isKnown ? "" : Texts.Get("window.order.level", recipe.unLockLevel);
    }
}
