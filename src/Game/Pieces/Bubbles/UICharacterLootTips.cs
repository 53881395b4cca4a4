namespace Quillmere;

/// <summary>The bubble over a character: the dish that he asks for, and how far it is.</summary>
public sealed class UICharacterLootTips : UILootTips
{
    private const float spaceWithPiece = 138;

    public OrderSign Sign { get; private set; }

    public static UICharacterLootTips Create(UIPiece piece, OrderSign sign)
    {
        UICharacterLootTips bubble = Make<UICharacterLootTips>("Prefabs/UI/UICharacterLootTips");
        // The arrows of a lesson stay in front of it.
        if (!GuideManager.Instance.IsGuideFinished())
            bubble.Transform.ToFirst();
        bubble.Sign = sign;
        UILootTipsBase parts = bubble.Host.Require<UILootTipsBase>();
        parts.uiWait.Active = sign == OrderSign.Wait;
        parts.uiRedPoint.Active = sign == OrderSign.Red;
        parts.uiGreenPoint.Active = sign == OrderSign.Green;
        bubble.Show(piece);
        return bubble;
    }

    protected override float Height(PieceView piece) => spaceWithPiece;
}
