/*
 * Shows the window for missing ingredients twice: first closed without buying, then bought, where
 * the callback has to have run.
 */
namespace Quillmere.Demos;

/// <summary>A dish that lacks three things, and one that lacks a single apple.</summary>
public sealed class BuyIngredientsDemo : IslandDemo
{
    private bool _bought;

    protected override void Open()
    {
        // Set outright and saved before the window opens, so the demo starts from 10 crystals
        // whatever the player had.
        DataUser.Instance.dataUserSave.crystal = 10;
        DataUser.Instance.Save();
        Windows.BuyIngredients("RC_V", new Dictionary<string, int> { ["PR_C5"] = 3, ["PR_E5"] = 12, ["PR_J5"] = 1 }).Open();
    }

    protected override void Steps()
    {
        Step("is left", () => Stage.Click("CloseBtn"));
        Step("lacks one apple", () => Windows.BuyIngredients("RC_A", new Dictionary<string, int> { ["PR_C5"] = 1 }, () => _bought = true).Open());
        Step("buys it", () =>
        {
            Stage.Click("BuyBtn");
            Assert.That(_bought);
        });
    }
}
