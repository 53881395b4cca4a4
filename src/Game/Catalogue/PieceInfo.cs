using CorvellGame;

namespace Quillmere;

/// <summary>What the name of a piece says about it.</summary>
public sealed record PieceInfo
{
    public Define.PieceType pieceType { get; init; }

    /// <summary>The letter of buildings, chests, castles, mines and obstacles.</summary>
    public Define.BuildingType objType { get; init; }

    public Define.PlantType plantType { get; init; }

    public Define.Currency currencyType { get; init; }

    /// <summary>The letter of a character and of its decorations.</summary>
    public Define.Character characterType { get; init; }

    /// <summary>The letter of the animals of the seasons.</summary>
    public Define.SpecialType specialType { get; init; }

    public int level { get; init; }
}
