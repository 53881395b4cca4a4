using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>A piece in the codex: unknown, wrapped as a gift that a tap opens, or known.</summary>
public sealed partial class CodexSlot : UIPart
{
    private const string Opening = "effects_UIbtngift_open";
    private const float SecondsUntilCoinsFly = 0.12f;
    private const float SecondsOfCopy = 2;
    private const float PopSeconds = 0.45f;

    private (PieceConfig Piece, ICodexRecords Records)? _shown;

    /// <summary>Seconds from the tap until the opened gift is put away; set in the template.</summary>
    public float GiftSeconds { get; set; } = 1.5f;

    /// <summary>The pieces of a chain with their places in it. One that the catalogue lacks is logged and left out.</summary>
    internal static IEnumerable<(int Index, PieceConfig Piece)> PiecesOf(CollectionObject chain)
    {
        foreach ((int index, string obid) in chain.Icons.Index())
        {
            if (PieceManager.Instance.GetPieceById(obid) is { } piece)
                yield return (index, piece);
            else
                Log.Warn($"物品 obid={obid} 不存在");
        }
    }

    public void Show(PieceConfig piece, ICodexRecords records)
    {
        _shown = (piece, records);
        bool isKnown = records.GetCollectionById(piece.obid) is not null;
        bool hasGift = records.HasGift(piece.obid);
        Sprite picture = SpritesManager.Instance.GetLandSpriteById(piece.obid);
        m_Icon.Sprite = picture;
        IconsManager.Instance.GetIconObject(picture.Name)?.Place(m_Icon);
        UIMaterialEffect.Of(m_Icon).HSV = !isKnown;
        m_Cell.SetScale(1);
        m_Icon.Active = !hasGift;
        m_Unknown.Active = !isKnown;
        // Off first: a gift that its last user left open begins to wobble anew when it is switched on.
        m_Gift.Active = false;
        m_Gift.Active = hasGift;
    }

    protected override void OnClick(string name)
    {
        if (_shown is not var (piece, records) || !records.HasGift(piece.obid))
            return;
        records.UpdateRewardState(piece.obid);
        bool isOfEvent = records is not DataCollection;
        if (piece.unlockBonus.TryGetValue(Define.Currency.COIN, out int coins))
            GameManager.Instance.PlayCurrencyAnimateWithUI(Define.Currency.COIN, coins, Transform.Position, Define.CurrencyChangeType.COLLECTION, isOfEvent ? 0 : SecondsUntilCoinsFly);

        AudioManager.PlaySound("BoxOpen");
        m_Icon.Active = true;
        m_Cell.SetScale(0.3f);
        m_Cell.ScaleTo(1, PopSeconds).Ease(Eases.OutBack);
        if (isOfEvent)
        {
            OpenCopy();
        }
        else
        {
            m_Wrapping.Play(Opening);
            After(GiftSeconds, () => m_Gift.Active = false);
        }
    }

    /// <summary>The copy lies above all windows and outlives this one.</summary>
    private void OpenCopy()
    {
        Vector2 place = m_Wrapping.Transform.Position;
        m_Gift.Active = false;
        SceneObject copy = m_Wrapping.Host.Copy(LayerManager.Instance.GetLayer(CoreUILayer.Effect));
        copy.Transform.Position = place;
        copy.Require<Animator>().Play(Opening);
        copy.Destroy(SecondsOfCopy);
    }
}
