namespace Quillmere;

/// <summary>Shows what waits in a piece of an event island.</summary>
public sealed class UILandLootTipsLogic : UILootTips
{
    public static UILandLootTipsLogic Create(Piece piece)
    {
        UILandLootTipsLogic bubble = Make<UILandLootTipsLogic>("Prefabs/UI/Land/UILandLootTips");
        bubble.Show(piece);
        return bubble;
    }
}
