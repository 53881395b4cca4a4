/*
 * Answers the questions that loot rules ask of an island with values a test sets in the
 * initializer; HasMine gives one answer for all letters.
 */
using CorvellGame;
using Quillmere;

namespace Game.Tests.Catalogue;

internal sealed class TestIsland : ILootIsland
{
    public Define.Character? NextCharacter { get; init; }

    public IReadOnlyCollection<string> Collected { get; init; } = [];

    public bool HasMines { get; init; }

    public bool IsCollected(string keepsake) => Collected.Contains(keepsake);

    public bool HasMine(Define.BuildingType letter) => HasMines;
}
