using CorvellGame;
using Engine.Assets;
using Engine.UI;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>What the player tells the test store to do.</summary>
public enum TestStoreChoice
{
    Buy,
    NotNow,
    Fail,
    AnswerLate,
    NoAnswer,
}

/// <summary>The test store's sheet. It passes one choice on, and the store closes it.</summary>
public sealed class UITestStoreLogic : UITestStore
{
    private string _productKey = "";
    private string _price = "";
    private bool _canGoWrong;
    private Action<TestStoreChoice>? _chosen;

    /// <param name="productKey">What is sold.</param>
    /// <param name="price">In the store's words.</param>
    /// <param name="canGoWrong">It offers to fail, and to answer late or never.</param>
    /// <param name="chosen">Runs once; closing the sheet in any way is <see cref="TestStoreChoice.NotNow"/>.</param>
    public static UITestStoreLogic Create(string productKey, string price, bool canGoWrong, Action<TestStoreChoice> chosen)
    {
        UITestStoreLogic sheet = CreateUI<UITestStoreLogic>(CoreUILayer.Notice);
        (sheet._productKey, sheet._price, sheet._canGoWrong, sheet._chosen) = (productKey, price, canGoWrong, chosen);
        return sheet;
    }

    public override void OnClose()
    {
        TakeAnswer()?.Invoke(TestStoreChoice.NotNow);
        base.OnClose();
    }

    protected override void OnCreate()
    {
        (string name, Sprite? picture) = LookOf(_productKey);
        m_ProductName.Text = name;
        m_Picture.Sprite = picture ?? Sprites.Get("img_parcel");
        m_Price.Text = _price;
        m_MoreBtn.Active = _canGoWrong;
    }

    protected override void OnClick(string name)
    {
        switch (name)
        {
            case Buttons.MoreBtn:
                m_Faults.Active = !m_Faults.Active;
                break;
            case Buttons.TestBuyBtn:
                Choose(TestStoreChoice.Buy);
                break;
            case Buttons.FailBtn:
                Choose(TestStoreChoice.Fail);
                break;
            case Buttons.LateBtn:
                Choose(TestStoreChoice.AnswerLate);
                break;
            case Buttons.NeverBtn:
                Choose(TestStoreChoice.NoAnswer);
                break;
        }
    }

    /// <summary>The name and picture that the game's own windows give a product.</summary>
    private static (string Name, Sprite? Picture) LookOf(string productKey)
    {
        if (GameTables.Shop.Rows().FirstOrDefault(row => row.PurchaseKey == productKey) is { } article)
            return (Texts.Get(article.Name), Sprites.Find(article.Icon));
        if (GameTables.Offers.Rows().FirstOrDefault(row => row.PurchaseKey == productKey) is { } offer)
            return (Texts.Get(offer.Title), Sprites.Find(offer.OfferIcon));
        if (MapManager.Instance.GetIslandPurchaseKey(productKey) is { } islet)
            return (Texts.Get($"window.offer.title.{islet.areaId}"), MapManager.PictureOfIslet(islet.areaId));
        return (OrvikPayManager.Instance.producs.Get(productKey)?.name ?? productKey, null);
    }

    private Action<TestStoreChoice>? TakeAnswer()
    {
        Action<TestStoreChoice>? chosen = _chosen;
        _chosen = null;
        return chosen;
    }

    private void Choose(TestStoreChoice choice)
    {
        foreach (Button button in (ReadOnlySpan<Button>)[m_TestBuyBtn, m_CloseBtn, m_MoreBtn, m_FailBtn, m_LateBtn, m_NeverBtn])
            button.Interactable = false;
        TakeAnswer()?.Invoke(choice);
    }
}
