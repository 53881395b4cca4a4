using CorvellGame;

namespace Quillmere;

/// <content>A bubble over it offers what can be done with it. There is one at a time.</content>
public abstract partial class PieceView
{
    private UIBase? _offer;

    protected bool IsOffering => _offer != null && !_offer.UIIsClose();

    /// <summary>Opens the bubble, or closes the one that is open.</summary>
    protected void Offer(Func<UIBase> make)
    {
        if (!IsOffering)
            _offer = make();
        else
            CloseOffer();
    }

    protected void CloseOffer()
    {
        if (_offer != null && !_offer.UIIsClose())
            _offer.OnClose();
        _offer = null;
    }
}
