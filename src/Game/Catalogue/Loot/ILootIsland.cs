using CorvellGame;

namespace Quillmere;

/// <summary>What loot depends on beside the tables: the player's progress on the island.</summary>
public interface ILootIsland
{
    /// <summary>Whose keepsakes are found now; null when all friends are home.</summary>
    Define.Character? NextCharacter { get; }

    /// <summary>The codex has this keepsake.</summary>
    bool IsCollected(string keepsake);

    /// <summary>A mine of this letter stands on the board, so its resources are found.</summary>
    bool HasMine(Define.BuildingType letter);
}
