/*
 * Turns each row of tables/recipes into an order and files the name of the dish as a text.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class DishesImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> recipes = design.Rows("tables/recipes");
        content.Add(GameTables.Orders, recipes.Select(row => new GameOrderObject
        {
            Uid = row["recipe"].Text,
            Delay = row["seconds"].Number,
            Prices = row["ingredients"].Counts,
            Rewards = row["contents"].Counts,
        }));
        // The key is built from the recipe and what AddText returns is dropped, since the order
        // carries no key.
        foreach (DesignRow row in recipes)
            content.AddText("dishes", "order.name." + row["recipe"].Text, row["name"].Text);
    }
}
