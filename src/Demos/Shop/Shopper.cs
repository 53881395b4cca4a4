namespace Quillmere.Demos;

/// <summary>Answers the test store's sheet with the mouse, for demos and tests.</summary>
public static class Shopper
{
    /// <summary>Makes a choice on the sheet, and waits until the store has answered and the game's window is open.</summary>
    public static void Choose(this Stage stage, TestStoreChoice choice)
    {
        stage.ChooseWithoutWaiting(choice);
        stage.Run(1.4f);
    }

    /// <summary>The same, but the game has had no frame since the click.</summary>
    public static void ChooseWithoutWaiting(this Stage stage, TestStoreChoice choice)
    {
        stage.Frame();
        if (choice is not (TestStoreChoice.Buy or TestStoreChoice.NotNow))
            stage.Click("UITestStore/MoreBtn");
        stage.Click("UITestStore/" + choice switch
        {
            TestStoreChoice.Buy => "TestBuyBtn",
            TestStoreChoice.NotNow => "CloseBtn",
            TestStoreChoice.Fail => "FailBtn",
            TestStoreChoice.AnswerLate => "LateBtn",
            _ => "NeverBtn",
        });
    }

    /// <summary>Asks for a product as a button of the game would, and answers the sheet.</summary>
    public static void Purchase(this Stage stage, string productKey, TestStoreChoice choice = TestStoreChoice.Buy)
    {
        IAPManager.Instance.BuyProductID(productKey);
        stage.Choose(choice);
    }
}
