using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Floats over a character of an event island, and counts what it asks for. A tap on it is a tap on the character.</summary>
public sealed class UILandExchangeTipsLogic : UILandExchangeTips
{
    private Piece? piece;

    public static UILandExchangeTipsLogic Create(Piece piece)
    {
        UILandExchangeTipsLogic bubble = UIControl.Hover<UILandExchangeTipsLogic>(piece.Tile.PiecePlace);
        bubble.piece = piece;
        // Behind the bubbles that the player has asked for.
        bubble.Transform.Order = 0;
        return bubble;
    }

    public void RefreshNeeds()
    {
        if (piece == null || UIIsClose())
            return;
        m_Frame.Sprite = piece.data.loots.Count > 1 ? Sprites.Get("img_map_bubble_long2") : Sprites.Get("img_map_bubble_medium");
        ExchangeItem.ShowNeeds(m_Boxes, piece.data.loots.Select(need => (need.Key, need.Value)));
    }

    protected override void OnStart()
    {
        // Its character may have closed it before its first frame.
        if (!UIIsClose())
            base.OnStart();
    }

    protected override void OnCreate()
    {
        Listen(EventDefine.REFRESH_CHANGE, RefreshNeeds);
        RefreshNeeds();
    }

    protected override void OnClick(string name)
    {
        if (piece != null && !LandManager.Instance.IsArriving)
            piece.OpenUI();
    }

    protected override void CloseAnimator(ModuleEnum m) => Host.Require<Animator>().Play("out", Host.Destroy);
}
