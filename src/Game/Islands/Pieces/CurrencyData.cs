namespace Quillmere;

/// <summary>Coins, crystals or mana that lie on an event island.</summary>
public sealed class CurrencyData(PieceType pieceType) : PieceData(pieceType)
{
    public override int GetMaxLevel() => TopOfChain;
}
