using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Prices, rewards and names of all pieces.</summary>
internal sealed class PiecesImport : IImport
{
    private const string Subject = "pieces";
    private const int LongestName = 22;

    /// <summary>A page of the codex keeps its red point until every gift on it was fetched, and the design forgot these gifts.</summary>
    private static readonly Dictionary<string, int> ForgottenGifts = new()
    {
        ["HL2"] = 4,
        ["HL4"] = 15,
        ["HL6"] = 50,
    };

    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> home = design.Rows("tables/pieces");
        IReadOnlyList<DesignRow> holm = design.Rows("tables/holm_pieces");
        content.Add(GameTables.Pieces, [.. home.Select(OfHome), .. FeastBaskets(), .. HolmChests(), .. holm.Select(OfHolm)]);

        foreach (DesignRow row in home)
            content.AddText(Subject, "piece.name." + row["piece"].Text, row["name"].Text);
        AddNamesOfPictures(design, content);
        foreach ((string feast, string name) in new[] { ("A", "Tide"), ("B", "Leaf"), ("C", "Snow"), ("D", "Blossom") })
            AddNamesOfBaskets(content, feast, name);
    }

    private static PieceObject OfHome(DesignRow row)
    {
        string piece = row["piece"].Text;
        int gift = row["codex_coins"].Number;
        return new PieceObject
        {
            Uid = piece,
            Delay = row["build_seconds"].Number,
            UnlockBonus = Coins(gift > 0 ? gift : ForgottenGifts.GetValueOrDefault(piece.Split('_')[0])),
            CreateRewards = [.. Some("Experience", row["exp"]), .. Some("Coins", row["coins"]), .. Some("Crystals", row["gems"])],
            SpawnResources = row["collect"].Amount,
        };
    }

    private static PieceObject OfHolm(DesignRow row)
    {
        string piece = row["piece"].Text;
        return new PieceObject
        {
            Uid = piece,
            Delay = row["build_seconds"].Number,
            UnlockBonus = Coins(GiftOfFlower(piece)),
            CreateRewards = Some("Experience", row["exp"]),
            ExchangePrice = row["build_energy"].Number is > 0 and var energy ? new CurrencyObject { Currency = "EventEnergy", Amount = energy } : null,
            SpawnResources = Extra(row, "collect")?.Amount,
        };
    }

    /// <summary>What follows a word in the column for everything else.</summary>
    internal static DesignCell? Extra(DesignRow row, string word)
    {
        DesignCell extra = row["extra"];
        return extra.Text.StartsWith(word, StringComparison.Ordinal) ? new DesignCell(extra.Text[word.Length..].Trim(), extra.Report) : null;
    }

    /// <summary>The codex shows the baskets of the feasts, but the design has no rows for them.</summary>
    private static IEnumerable<PieceObject> FeastBaskets() =>
        "ABCD".SelectMany(feast => new[] { Gift($"SN_CH_{feast}_Free", 15), Gift($"SN_CH_{feast}_Rich", 50) });

    /// <summary>The same goes for the chests of the holm.</summary>
    private static IEnumerable<PieceObject> HolmChests() =>
        "AB".SelectMany(chest => new[] { Gift($"E99_CH1_{chest}", 4), Gift($"E99_CH2_{chest}", 15), Gift($"E99_CH3_{chest}", 50) });

    /// <summary>The flowers of the holm stand in the codex too; they pay like the buildings at home.</summary>
    private static int GiftOfFlower(string piece)
    {
        int[] gifts = [2, 4, 8, 15, 30, 50, 80, 120, 180];
        return piece.StartsWith("E99_B", StringComparison.Ordinal) ? gifts[piece[^1] - '1'] : 0;
    }

    private static PieceObject Gift(string piece, int coins) => new() { Uid = piece, UnlockBonus = Coins(coins) };

    private static CurrencyObject[] Coins(int amount) => amount > 0 ? [new CurrencyObject { Currency = "Coins", Amount = amount }] : [];

    private static CurrencyObject[] Some(string currency, DesignCell cell) =>
        cell.Number > 0 ? [new CurrencyObject { Currency = currency, Amount = cell.Number }] : [];

    /// <summary>Pieces that cost and pay nothing have their name only in the list of pictures.</summary>
    private static void AddNamesOfPictures(DesignFolder design, ImportedContent content)
    {
        PieceTypesManager types = new();
        types.Init();
        foreach (DesignRow row in design.Rows("pictures"))
        {
            string picture = row["picture"].Text;
            if (types.GetPieceTypeByObid(picture) is not null)
                content.AddText(Subject, "piece.name." + picture, InItsPlace(row["name"].Text));
            else if (picture is ['O', 'B', '_', char letter, char size])
                AddNamesOfObstacles(content, letter, size, row["name"].Text);
        }
    }

    /// <summary>Some withered plants have names that are too long; without their last word everybody still knows what grew there.</summary>
    private static string InItsPlace(string name) => name.Length > LongestName ? name[..name.LastIndexOf(' ')] : name;

    /// <summary>During a feast a week ends with a chest that the design knows nothing of.</summary>
    private static void AddNamesOfBaskets(ImportedContent content, string feast, string name)
    {
        content.AddText(Subject, $"piece.name.SN_CH1_{feast}", name + " Basket");
        content.AddText(Subject, $"piece.name.SN_CH2_{feast}", name + " Hamper");
        content.AddText(Subject, $"piece.name.SN_CH3_{feast}", name + " Hamper");
    }

    /// <summary>Thickets of several levels share a picture, and so a name.</summary>
    private static void AddNamesOfObstacles(ImportedContent content, char letter, char size, string name)
    {
        IEnumerable<int> levels = size switch
        {
            '1' => [1, 2, 3],
            '2' => [4, 5, 6],
            '3' => [7, 8],
            _ => [9],
        };
        foreach (int level in levels)
            content.AddText(Subject, $"piece.name.OB{level}_{letter}", name);
    }
}
