using CorvellGame;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>One piece of a chain in the codex, with its name and the signs around it.</summary>
public sealed partial class CodexItem : UIPart
{
    private const int ItemsInLine = 6;

    /// <summary>The place in its chain of the plant that bears fruit.</summary>
    private const int BearingPlant = 3;

    private const int ManaCategory = 700;
    private const int CrystalCategory = 710;
    private const int CoinCategory = 720;

    private const float UnknownNameAlpha = 0.5f;

    /// <param name="piece">What it shows.</param>
    /// <param name="index">Its place in the chain, from 0.</param>
    /// <param name="isLast">It is the top of the chain.</param>
    /// <param name="kind">Plants and resources have signs of their own, currencies tell their worth.</param>
    /// <param name="records">Know whether it was found.</param>
    public void Show(PieceConfig piece, int index, bool isLast, Define.PieceType kind, ICodexRecords records)
    {
        bool isKnown = records.GetCollectionById(piece.obid) is not null;
        m_Slot.Show(piece, records);
        m_Name.Text = (kind == Define.PieceType.CURRENCY ? Worth(piece) : null) ?? GameManager.Instance.GetTranslation($"piece.name.{piece.obid}");
        m_Name.Host.GetOrAdd<CanvasGroup>().Alpha = isKnown ? 1 : UnknownNameAlpha;
        m_Highlevel.Active = isLast;
        m_Glow.Active = isKnown;
        bool bears = isKnown && kind == Define.PieceType.PLANT && index == BearingPlant;
        m_HandIcon.Active = bears;
        m_BasketIcon.Active = bears;
        m_AxIcon.Active = isKnown && kind == Define.PieceType.RESOURCE && index % 2 == 1;
        m_ArrowIcon.Active = !bears && !isLast && (index + 1) % ItemsInLine != 0;
    }

    /// <summary>Null for what goes by its name: boosters, and the smallest coin and crystal.</summary>
    private static string? Worth(PieceConfig piece)
    {
        Define.Currency? currency = PieceTypesManager.Instance.GetPieceTypeByObid(piece.obid) switch
        {
            { categoryId: CoinCategory, level: >= 2 } => Define.Currency.COIN,
            { categoryId: CrystalCategory, level: >= 2 } => Define.Currency.CRYSTAL,
            { categoryId: ManaCategory } => Define.Currency.MANA,
            _ => null,
        };
        return currency is { } paid && piece.spawnResources.Count > 0 ? $"{CurrencyIcons.InText(paid)} {Texts.Number(piece.spawnResources.GetAt(0).Value)}" : null;
    }
}
