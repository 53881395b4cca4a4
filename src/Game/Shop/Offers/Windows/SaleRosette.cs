using Engine.Assets;

namespace Quillmere;

/// <summary>Says how good a bargain an offer is: "Parts/SaleRosette".</summary>
public sealed partial class SaleRosette : UIPart
{
    /// <param name="sale">Without one, or with a type that nobody knows, the offer is just special.</param>
    public void Show(SaleObject? sale)
    {
        bool hasValue = sale?.Type is "More" or "Value";
        m_ValueText.Active = m_NameText.Active = hasValue;
        m_SpecialText.Active = !hasValue;
        bool isMore = sale?.Type == "More";
        m_ValueText.Text = $"{Texts.Number(sale?.Value ?? 0, "0.##")}{(isMore ? "%" : "x")}";
        m_NameText.Key = isMore ? "window.offer.sideinfo.more" : "window.offer.sideinfo.value";
    }
}
