using CorvellGame;

namespace Quillmere;

/// <summary>A button over a piece that can be picked up.</summary>
public sealed class UICollectPopupLogic : UICollectPopup
{
    private Action _collect = () => { };

    public static UICollectPopupLogic Create(UIPiece piece, Action collect)
    {
        UICollectPopupLogic popup = UIControl.Hover<UICollectPopupLogic>(piece.Transform.Position);
        popup._collect = collect;
        return popup;
    }

    protected override void OnClick(string name)
    {
        OnClose();
        _collect();
    }
}
