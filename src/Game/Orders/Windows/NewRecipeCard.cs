namespace Quillmere;

/// <summary>A new dish on its plate, with its name and what it takes.</summary>
public sealed partial class NewRecipeCard : UIPart
{
    public void Show(GameOrder recipe)
    {
        m_Dish.Sprite = SpritesManager.Instance.GetSpriteById(recipe.id);
        m_Title.Text = GameOrder.NameOf(recipe.id);
        m_Ingredients.Show(recipe.prices.Select(price => new ShownReward(SpritesManager.Instance.GetSpriteById(price.Key), price.Value)));
    }
}
