using System.Numerics;

namespace Quillmere;

/// <summary>The third tab of the order window: the ingredients that the player holds.</summary>
public sealed partial class LarderPage : UIPart
{
    /// <param name="sell">Gets an ingredient that no longer grows, when it is clicked, and its place in the window.</param>
    public void InitIngredient(Action<string, Vector2> sell)
    {
        IReadOnlyList<string> retired = PiecesReproductionManager.Instance.GetOrderPriceRecover();
        m_Stock.Show(DataUser.Instance.GetOrderPricesList().Where(held => held.Value > 0), (row, held) =>
        {
            bool isRetired = retired.Contains(held.Key);
            row.Show(held.Key, held.Value, isRetired);
            row.Clicked = isRetired ? () => sell(held.Key, row.Transform.Position) : null;
        });
        m_Empty.Active = m_Stock.Count == 0;
        m_Shelves.Active = m_Stock.Count > 0;
    }
}
