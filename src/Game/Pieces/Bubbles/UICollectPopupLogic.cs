using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>A button over a piece that can be picked up. It says what the piece pays.</summary>
public sealed class UICollectPopupLogic : UICollectPopup
{
    private Action _collect = () => { };
    private string _obid = "";

    public static UICollectPopupLogic Create(UIPiece piece, Action collect)
    {
        UICollectPopupLogic popup = UIControl.Hover<UICollectPopupLogic>(piece.Transform.Position);
        (popup._obid, popup._collect) = (piece.obid, collect);
        return popup;
    }

    protected override void OnCreate()
    {
        // The piece itself sounds when it is picked up.
        AddButtonClick(m_CollectBtn, Collect, audioId: 1);
        m_Text.Text = Texts.Get("Gain");
        if (PieceManager.Instance.GetPieceById(_obid)?.spawnResources is not { Count: > 0 } pays)
            return;
        (Define.Currency currency, int amount) = pays.Last();
        m_Text.Text = $"{CurrencyIcons.InText(currency)} {m_Text.Text} {Texts.Number(amount)}";
    }

    private void Collect()
    {
        OnClose();
        _collect();
    }
}
