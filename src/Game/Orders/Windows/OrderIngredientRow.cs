using Engine.Drawing;

namespace Quillmere;

/// <summary>One ingredient of the selected order: a tick if the player has enough of it, else how many he has.</summary>
public sealed partial class OrderIngredientRow : UIRow
{
    private static readonly Color UsedUp = new(1, 1, 1, 0.58f);

    public void Show(string obid, int need, bool isUsedUp)
    {
        int held = DataUser.Instance.GetOrderPricesCount(obid);
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        m_Icon.Color = isUsedUp ? UsedUp : Color.White;
        m_Enough.Active = !isUsedUp && held >= need;
        m_Count.Active = !isUsedUp && held < need;
        m_Count.Text = $"<color=#db3124>{held}</color><color=#672520>/{need}</color>";
    }
}
