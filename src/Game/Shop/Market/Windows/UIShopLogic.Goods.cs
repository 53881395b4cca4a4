namespace Quillmere;

/// <content>The tabs that sell pieces.</content>
public sealed partial class UIShopLogic
{
    private void InitCoins(bool isOpen) => m_Coins.Active = isOpen;

    private void InitMaterials(bool isOpen) => m_Materials.Active = isOpen;

    private void InitBuildings(bool isOpen) => m_Buildings.Active = isOpen;

    private void InitSpecial(bool isOpen) => m_Special.Active = isOpen;

    private void InitEventLand(bool isOpen) => m_EventLand.Active = isOpen;
}
