using CorvellGame;

namespace Quillmere;

/// <summary>Coins, crystals or mana that lie on the island.</summary>
public sealed class Currency : MergeObject
{
    public Currency(Define.Currency type, int level)
    {
        objType = type;
        this.level = level;
        obid = type switch
        {
            Define.Currency.COIN => $"Soft{level}",
            Define.Currency.CRYSTAL => $"Hard{level}",
            Define.Currency.MANA => $"Mana{level}",
            _ => "",
        };
    }

    public Define.Currency objType { get; }

    /// <summary>It is worth so much that it glows.</summary>
    public bool IsRich => level >= (objType == Define.Currency.COIN ? 6 : 5);

    public override int GetMaxLevel() => ChainTops.OfCurrency(objType);

    public override bool IsSame(MergeObject obj) => obj is Currency other && other.objType == objType && other.level == level;

    public override bool IsMergeableLevel(int level) => level < GetMaxLevel();

    public override Define.PieceType GetDataType() => Define.PieceType.CURRENCY;
}
