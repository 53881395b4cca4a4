using CorvellGame;

namespace Quillmere;

/// <content>The running counts of what lies on the board.</content>
public sealed partial class GamingData
{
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
            if (CountsOf(piece) is { } counts)
                counts[piece.obid] = counts.GetValueOrDefault(piece.obid) + 1;
            if (piece is not Currency { IsAvailable: true })
                return;
            // Coins and crystals cannot be collected before their second level.
            foreach ((Define.Currency currency, int amount) in WorthOf(piece))
                Add(currency, piece.level >= 2 || currency == Define.Currency.MANA ? amount : 0);
        }

        public void Add(Define.Currency currency, int amount)
        {
            map_coins += currency == Define.Currency.COIN ? amount : 0;
            map_crystal += currency == Define.Currency.CRYSTAL ? amount : 0;
            map_potion += currency == Define.Currency.MANA ? amount : 0;
        }

        /// <param name="counts">How many took part, how many of the next level were made, and how many were given back.</param>
        public void Merge(MergeObject source, IReadOnlyList<int> counts)
        {
            (int gone, int made) = (counts[0] - counts[2], counts[1]);
            MergeObject result = MergeRules.CreateMergePieces(source, counts[0])[0];
            if (source is Currency)
            {
                foreach ((Define.Currency currency, int amount) in WorthOf(source))
                    Add(currency, -gone * amount);
                foreach ((Define.Currency currency, int amount) in WorthOf(result))
                    Add(currency, made * amount);
            }
            else if (CountsOf(result) is { } byName && !byName.TryAdd(result.obid, made))
            {
                if (byName.ContainsKey(source.obid))
                    byName[source.obid] -= gone;
                byName[result.obid] += made;
            }
        }

        public void OpenChest(string obid)
        {
            if (map_rushChest.ContainsKey(obid) && --map_rushChest[obid] == 0)
                map_rushChest.Remove(obid);
        }

        public void UseMagic()
        {
            const string TopBall = "Boost_CR";
            if (map_magic.TryGetValue(TopBall, out int count))
                map_magic[TopBall] = count - 1;
        }

        private static OrderedDictionary<Define.Currency, int> WorthOf(MergeObject piece) => PieceManager.Instance.GetPieceById(piece.obid)?.spawnResources ?? [];

        private OrderedDictionary<string, int>? CountsOf(MergeObject piece) => piece switch
        {
            BoostWR => map_worker,
            BoostCR => map_magic,
            Chest { objType: Define.BuildingType.TR } => map_rushChest,
            _ => null,
        };
    }
}
