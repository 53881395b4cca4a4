using CorvellGame;

namespace Quillmere;

/// <summary>One piece of the chain that <see cref="UITouchLongPanelLogic"/> shows.</summary>
public sealed partial class ChainCard : UIRow
{
    /// <summary>The place in its chain of the plant that bears fruit.</summary>
    private const int BearingPlant = 3;

    /// <param name="obid">The piece.</param>
    /// <param name="index">Its place in the chain, from 0.</param>
    /// <param name="pressed">The piece of the chain that the player holds.</param>
    /// <param name="isLast">It is the top of the chain.</param>
    /// <param name="endsLine">The next card stands below, so no arrow points to it.</param>
    public void Show(string obid, int index, UIPiece pressed, bool isLast, bool endsLine)
    {
        bool isKnown = IsKnown(obid);
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        UIMaterialEffect.Of(m_Icon).HSV = !isKnown;
        m_Unknown.Active = !isKnown;
        m_Highlevel.Active = isLast;
        m_Pressed.Active = obid == pressed.obid;
        bool bears = isKnown && pressed.dataType == Define.PieceType.PLANT && index == BearingPlant;
        m_HandIcon.Active = bears;
        m_BasketIcon.Active = bears;
        m_AxIcon.Active = isKnown && pressed.dataType == Define.PieceType.RESOURCE && index % 2 == 1;
        m_ArrowIcon.Active = !bears && !isLast && !endsLine;
        string worth = pressed.dataType == Define.PieceType.CURRENCY ? Worth(obid) : "";
        m_Bottom.Active = worth.Length > 0;
        m_Worth.Text = worth;
    }

    private static bool IsKnown(string obid) =>
        DataCollection.Instance.GetCollectionById(obid) is not null || DataCollection.Instance.GetCharacterById(obid) is not null;

    /// <summary>What a piece of currency pays, with its picture; empty for all others.</summary>
    private static string Worth(string obid)
    {
        if (PieceManager.Instance.GetPieceById(obid)?.spawnResources is not { Count: > 0 } pays)
            return "";
        (Define.Currency currency, int amount) = pays.GetAt(0);
        return $"{CurrencyIcons.InText(currency)} {amount}";
    }
}
