using System.Numerics;

namespace Quillmere;

/// <summary>The second tab of the order window: the recipes that the player has, then those that later levels bring.</summary>
public sealed partial class RecipesPage : UIPart
{
    public void InitRecipes()
    {
        int lastLevel = LevelManager.Instance.currentMaxLevel;
        m_Recipes.Show(GameOrderManager.Instance.GetOrderList().TakeWhile(recipe => recipe.unLockLevel <= lastLevel), (row, recipe) => row.Show(recipe));
        m_Book.Position = new Vector2(0, 1);
    }
}
