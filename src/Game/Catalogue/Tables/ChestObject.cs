using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Chests": what a chest holds.</summary>
public sealed record ChestObject
{
    /// <summary>The name by which "Conformity" assigns this content to chests; "SK_PR" for seed packs.</summary>
    public string Uid { get; init; } = "";

    /// <summary>The level of the chest.</summary>
    public int Index { get; init; }

    /// <summary>Seeds.</summary>
    public MinMaxObject ProductionAmount { get; init; }

    /// <summary>Ingredients.</summary>
    public MinMaxObject ResourcesAmount { get; init; }

    /// <summary>Keepsakes.</summary>
    public MinMaxObject CharactersAmount { get; init; }

    public int PieceAmount { get; init; }

    /// <summary>
    /// "Main3" is the third building of the chest's own letter, "Dynamic4" the fourth of the castle in hand, and a
    /// keepsake "NPC_M5" becomes one of the next friend's.
    /// </summary>
    [Piece(Also = "Main[1-9]|Dynamic[1-9]", Families = true)]
    public IReadOnlyList<WeightObject> PieceWeights { get; init; } = [];
}
