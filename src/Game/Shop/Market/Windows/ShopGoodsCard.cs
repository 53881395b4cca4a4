using Engine;

namespace Quillmere;

/// <summary>The card that sells pieces.</summary>
public sealed partial class ShopGoodsCard : ShopCard
{
    protected override Component Face => m_ShopInfo;

    protected override Component InfoButton => m_Quest;
}
