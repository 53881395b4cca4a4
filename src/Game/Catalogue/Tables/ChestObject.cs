using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Chests": what a chest holds.</summary>
public sealed record ChestObject
{
    /// <summary>The name by which "Conformity" assigns this content to chests; "SK_PR" for seed packs.</summary>
    public string Uid { get; init; } = "";

    /// <summary>The level of the chest.</summary>
    public int Index { get; init; }

    /// <summary>How many seeds it holds.</summary>
    public MinMaxObject ProductionAmount { get; init; }

    /// <summary>How many ingredients it holds.</summary>
    public MinMaxObject ResourcesAmount { get; init; }

    /// <summary>How many character pieces it holds.</summary>
    public MinMaxObject CharactersAmount { get; init; }

    public int PieceAmount { get; init; }

    /// <summary>
    /// "Main3" is the third building of the chest's own letter, "Dynamic4" the fourth of the current castle, and a
    /// character piece such as "NPC_M5" becomes one of the next character.
    /// </summary>
    [Piece(Also = "Main[1-9]|Dynamic[1-9]", Families = true)]
    public IReadOnlyList<WeightObject> PieceWeights { get; init; } = [];
}
