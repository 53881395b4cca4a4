using CorvellGame;

namespace Quillmere;

/// <summary>Keeps the figures that go with the reports.</summary>
public sealed class GamingData : Singleton<GamingData>
{
    private UserMapResourceData _userMapResourceData = new();

    public UserMapResourceData GetUserMapResourceData() => _userMapResourceData;

    public void SetMapResourceData(UserMapResourceData data) => _userMapResourceData = data;

    /// <summary>What lies within the player's reach on the main island.</summary>
    public sealed class UserMapResourceData
    {
        public int map_coins { get; set; }

        public int map_crystal { get; set; }

        /// <summary>Mana.</summary>
        public int map_potion { get; set; }

        /// <summary>Red workers and their parts, by name.</summary>
        public OrderedDictionary<string, int> map_worker { get; } = [];

        /// <summary>Magic balls and their parts, by name.</summary>
        public OrderedDictionary<string, int> map_magic { get; } = [];

        /// <summary>Chests of the token rush, by name.</summary>
        public OrderedDictionary<string, int> map_rushChest { get; } = [];

        /// <summary>Counts one more piece. Most kinds change nothing.</summary>
        public void Add(MergeObject piece)
        {
            OrderedDictionary<string, int>? counts = piece switch
            {
                BoostWR => map_worker,
                BoostCR => map_magic,
                Chest { objType: Define.BuildingType.TR } => map_rushChest,
                _ => null,
            };
            if (counts is not null)
                counts[piece.obid] = counts.GetValueOrDefault(piece.obid) + 1;
            if (piece is not Currency { IsAvailable: true } || PieceManager.Instance.GetPieceById(piece.obid)?.spawnResources is not { } worth)
                return;
            map_potion += worth.GetValueOrDefault(Define.Currency.MANA);
            // Coins and crystals cannot be collected before their second level.
            if (piece.level < 2)
                return;
            map_coins += worth.GetValueOrDefault(Define.Currency.COIN);
            map_crystal += worth.GetValueOrDefault(Define.Currency.CRYSTAL);
        }
    }
}
