/*
 * Lets the content check tell known currency and goods names from misspelt ones, a currency name
 * being known unless Define.ToCurrency turns it into UNKNOW.
 */
using CorvellGame;

namespace Quillmere.Tables;

/// <summary>The member names currencies.</summary>
public sealed class CurrencyAttribute : NamesAttribute
{
    public override string What => "currency";

    public override bool IsKnown(string name, GameContent content) => Define.ToCurrency(name) is not Define.Currency.UNKNOW;

    public override IEnumerable<string> Known(GameContent content) => Define.CurrencyKeys;
}

/// <summary>The member names currencies or pieces.</summary>
public sealed class GoodsAttribute : NamesAttribute
{
    public override string What => "currency or piece";

    public override bool IsKnown(string name, GameContent content) =>
        Define.ToCurrency(name) is not Define.Currency.UNKNOW || content.HasPiece(name);

    /// <summary>
    /// Feeds only the near-name hint of a report; whether a name passes is decided by IsKnown
    /// alone.
    /// </summary>
    public override IEnumerable<string> Known(GameContent content) => Define.CurrencyKeys.Concat(content.PieceNames);
}
