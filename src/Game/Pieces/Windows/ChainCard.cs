using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>One piece of a chain in a long-touch panel or in the guide of an event island.</summary>
public sealed partial class ChainCard : UIRow
{
    /// <summary>The place in its chain of the plant that bears fruit.</summary>
    private const int BearingPlant = 3;

    /// <summary>A card of the main island; <paramref name="pressed"/> is the piece of the chain that the player holds.</summary>
    public void Show(ChainLink link, UIPiece pressed)
    {
        bool isKnown = IsKnown(link.Obid);
        Show(link, SpritesManager.Instance.GetSpriteById(link.Obid), isKnown, pressed.obid);
        bool bears = isKnown && pressed.dataType == Define.PieceType.PLANT && link.Index == BearingPlant;
        m_HandIcon.Active = bears;
        m_BasketIcon.Active = bears;
        m_AxIcon.Active = isKnown && pressed.dataType == Define.PieceType.RESOURCE && link.Index % 2 == 1;
        m_ArrowIcon.Active &= !bears;
        string worth = pressed.dataType == Define.PieceType.CURRENCY ? Worth(link.Obid) : "";
        m_Bottom.Active = worth.Length > 0;
        m_Worth.Text = worth;
    }

    /// <summary>A card of an event island, where only this visit's discoveries count. The piece <paramref name="chosen"/> glows.</summary>
    public void ShowOnLand(ChainLink link, string chosen) =>
        Show(link, SpritesManager.Instance.GetLandSpriteById(link.Obid), DataEventLand.Instance.GetCollectionById(link.Obid) is not null, chosen);

    private static bool IsKnown(string obid) =>
        DataCollection.Instance.GetCollectionById(obid) is not null || DataCollection.Instance.GetCharacterById(obid) is not null;

    /// <summary>What a piece of currency pays, with its picture; empty for all others.</summary>
    private static string Worth(string obid)
    {
        if (PieceManager.Instance.GetPieceById(obid)?.spawnResources is not { Count: > 0 } pays)
            return "";
        (Define.Currency currency, int amount) = pays.GetAt(0);
        return $"{CurrencyIcons.InText(currency)} {Texts.Number(amount)}";
    }

    private void Show(ChainLink link, Sprite? picture, bool isKnown, string chosen)
    {
        m_Icon.Sprite = picture;
        UIMaterialEffect.Of(m_Icon).HSV = !isKnown;
        m_Unknown.Active = !isKnown;
        m_Highlevel.Active = link.IsLast;
        m_Pressed.Active = link.Obid == chosen;
        m_ArrowIcon.Active = link.HasArrow;
    }
}
