using CorvellGame;

namespace Quillmere;

/// <summary>What loot depends on beside the tables: how far the player has come on his island.</summary>
public interface ILootIsland
{
    /// <summary>Whose keepsakes are found now; null when all friends are home.</summary>
    Define.Character? NextFriend { get; }

    /// <summary>The codex has this keepsake.</summary>
    bool IsCollected(string keepsake);

    /// <summary>A mine of this letter stands on the board, so its pigments are found.</summary>
    bool HasMine(Define.BuildingType letter);
}
