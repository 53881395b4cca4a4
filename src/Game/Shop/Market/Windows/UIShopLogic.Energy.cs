using CorvellGame;

namespace Quillmere;

/// <content>The tab of energy, on the main island and on event islands.</content>
public sealed partial class UIShopLogic
{
    private void InitEnergys(bool isOpen) => ShowEnergyCards(isOpen ? ShopManager.Instance.GetShopEnergy() : [], Define.Currency.ENERGY);

    private void InitEventEnergys(bool isOpen) => ShowEnergyCards(isOpen ? ShopManager.Instance.GetShopEventEnergy() : [], Define.Currency.EVENTENERGY);

    private void ShowEnergyCards(List<Shop> items, Define.Currency grant)
    {
        m_EnergyCards.Show(items, (card, item) =>
            card.Show(GameManager.Instance.GetTranslation(item.name), SpritesManager.Instance.GetSpriteById(item.icon), grant, item.Grant));
        Animation(m_EnergyCards);
    }

    private void EnergyActivity() => UpdateCurrentTab();

    private void ShopNextEnergyActivityTip() => UpdateCurrentTab();
}
