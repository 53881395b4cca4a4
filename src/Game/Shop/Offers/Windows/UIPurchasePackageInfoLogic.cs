/*
 * Lists the possible contents of a chest with their chances, from the goods entry handed to
 * Create. OnCreate reads that entry, so it must run after Create has stored it.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Shows what the chest of an offer can hold, and how likely each thing is.</summary>
public sealed class UIPurchasePackageInfoLogic : UIPurchasePackageInfo
{
    private CurrencyObject currencyObject = new();

    public static UIPurchasePackageInfoLogic Create(CurrencyObject currencyObject)
    {
        UIPurchasePackageInfoLogic window = CreateUI<UIPurchasePackageInfoLogic>(CoreUILayer.Popup);
        window.currencyObject = currencyObject;
        return window;
    }

    protected override void OnCreate()
    {
        m_Title.Key = currencyObject.Desc;
        m_ChestIcon.Sprite = OfferReward.Shown(currencyObject).Picture;
        // Goods from which the factory makes no Chest leave the list empty.
        OrderedDictionary<string, float> chances = PieceFactory.Create(currencyObject.Currency) is Chest chest ? GameManager.Instance.CalChestObjectsWithWeight(chest) : [];
        m_Items.Show(chances, (item, thing) => item.Show(thing.Key, thing.Value));
    }

    /// <summary>
    /// A second click on the quest button hides the description again, and so does a click on
    /// another button.
    /// </summary>
    protected override void OnClick(string name) => m_DescImg.Active = name == Buttons.BtnQuest && !m_DescImg.Active;
}
