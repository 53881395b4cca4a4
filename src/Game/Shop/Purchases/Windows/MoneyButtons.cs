using CorvellGame;
using Engine.UI;

namespace Quillmere;

/// <summary>What all buttons have in common that ask for money.</summary>
public static class MoneyButtons
{
    private const string TagName = "TestTag";

    /// <summary>Shows the price of a product of the store, and the test store's tag.</summary>
    public static void ShowProduct(this PriceButton button, string productKey)
    {
        button.ShowText(IAPManager.PriceOf(productKey));
        button.ShowTestTag();
    }

    /// <summary>Hangs "Test" on a button, as long as the store takes no money. The tag stays, so the button must sell nothing else.</summary>
    public static void ShowTestTag(this Button button)
    {
        if (OrvikBase.Instance.IsTestStore && !button.Transform.Children.Any(child => child.Name == TagName))
            Templates.Make("Parts/TestTag", button.Host).Name = TagName;
    }
}
