namespace Quillmere;

/// <summary>
/// Lists every piece, chain by chain. Saved games hold the names and some of the numbers, so a chain may grow,
/// but nothing in here is ever renamed or renumbered.
/// </summary>
internal static class PieceTypeRows
{
    /// <summary>Families of event islands share their numbers with a letter each: "E1" and "A" make "E1_CH1_A".</summary>
    private static readonly (int Type, string Event, string Letter)[] EventChests =
    [
        (0, "E1", "A"), (1, "E1", "B"), (2, "SN", "A"), (10, "E2", "A"), (11, "E2", "B"), (12, "SN", "B"), (13, "H4", "A"),
        (14, "H4", "B"), (20, "E3", "C"), (21, "E3", "D"), (22, "SN", "C"), (30, "E4", "C"), (31, "E4", "D"), (32, "SN", "D"),
        (40, "E5", "C"), (41, "E5", "D"), (50, "E6", "A"), (51, "E6", "B"), (60, "E7", "A"), (61, "E7", "B"), (70, "E8", "A"),
        (71, "E8", "B"), (80, "H2", "A"), (81, "H2", "B"), (90, "H3", "A"), (91, "H3", "B"),
    ];

    /// <summary>
    /// Each letter takes a type of its own, counted up from Type: "E6" with "ABCD" fills 10 to 13.
    /// Another letter may therefore only be added while the next number is not the Type of another
    /// entry.
    /// </summary>
    private static readonly (int Type, string Event, string Letters, int Levels)[] EventObstacles =
    [
        (0, "E1", "AB", 5), (2, "E2", "AB", 5), (4, "E3", "AB", 5), (6, "E4", "AB", 5), (8, "E5", "AB", 5), (10, "E6", "ABCD", 5),
        (16, "H2", "AB", 10), (18, "H3", "AB", 10), (20, "H4", "AB", 10), (22, "E7", "ABCD", 5), (26, "E8", "ABCD", 5), (98, "E99", "AB", 10),
    ];

    /// <summary>
    /// An exception in any group is kept by the Lazy and thrown again at each later access, so one
    /// wrong array length makes the entire list unusable.
    /// </summary>
    private static readonly Lazy<PieceType[]> Rows = new(static () =>
    [
        .. Buildings(), .. EventBuildings(), .. FeastAnimals(), .. FriendsAndKeepsakes(), .. Chests(), .. Goods(), .. DishesAndPlants(),
        .. Obstacles(), .. Mines(), .. EventPieces(), .. Placeholders(),
    ]);

    /// <summary>
    /// A row with two names adds both, so "MN_A1Fake,MN_A" can be found under either. Asking for
    /// the names builds the rows first.
    /// </summary>
    private static readonly Lazy<HashSet<string>> Names = new(static () =>
        [.. Rows.Value.Where(row => !row.IsPlaceholder).SelectMany(row => row.obid.Split(',')).Where(IsWithinItsChain)]);

    /// <summary>The pieces that can come onto a board. Stand-ins and the last pieces of some chains never do.</summary>
    public static IReadOnlySet<string> PieceNames => Names.Value;

    /// <summary>The list is made once, by whichever thread asks first.</summary>
    public static IEnumerable<PieceType> All() => Rows.Value;

    /// <summary>
    /// Compares the level that stands in the name, not the one in the row, which is higher in
    /// chains with unfinished steps: "A9" has row level 16. A piece for which ChainTops has no top
    /// is kept.
    /// </summary>
    private static bool IsWithinItsChain(string obid)
    {
        PieceInfo piece = PieceGrammar.GetPieceInfo(obid);
        return ChainTops.Of(piece) is not { } top || piece.level <= top;
    }

    private static IEnumerable<PieceType> Buildings()
    {
        // The highest number in each chain, from A to M. Appending an entry adds the next letter;
        // inserting one would shift the letters and ids of those behind it.
        int[] lengths = [7, 9, 9, 10, 10, 10, 11, 11, 12, 13, 14, 14, 14];
        for (int type = 1; type <= lengths.Length; type++)
        {
            foreach (PieceType step in WithUnfinished(100, type, Letter(type), lengths[type - 1]))
                yield return step;
            // Levels 90 and 91 leave the chain room to grow: the longest one, with 14 numbers,
            // ends at row level 26.
            yield return Row(100, type, 90, Letter(type) + "MFake");
            yield return Row(100, type, 91, Letter(type) + "M");
        }
    }

    private static IEnumerable<PieceType> EventBuildings()
    {
        (int Type, string Prefix, int Length)[] chains =
        [
            (0, "E1_A", 9), (1, "E2_A", 9), (2, "E3_B", 6), (3, "E4_B", 6), (4, "E5_B", 6), (5, "H2_A", 9),
            (6, "E6_B", 8), (7, "E7_B", 8), (8, "E8_B", 8), (9, "H3_A", 9), (10, "H4_A", 9), (99, "E99_B", 9),
        ];
        // The length counts numbers, not rows: "E3_B" with 6 gives ten rows, two for the first two
        // pieces and two for each of the other four.
        return chains.SelectMany(chain => WithUnfinished(101, chain.Type, chain.Prefix, chain.Length));
    }

    private static IEnumerable<PieceType> FeastAnimals() =>
    [
        .. WithUnfinished(102, 0, "SN_A", 11), .. WithUnfinished(102, 1, "SN_B", 12), .. WithUnfinished(102, 2, "SN_C", 12), .. WithUnfinished(102, 3, "SN_D", 12),
    ];

    private static IEnumerable<PieceType> FriendsAndKeepsakes()
    {
        int[] keepsakes = [1, 3, 6, 7, 8, 8, 9, 9, 10, 10, 11, 11, 11, 11, 11, 8, 8, 8];
        for (int type = 1; type <= keepsakes.Length; type++)
        {
            // The friend has level 0, so that the level of each keepsake equals the number in its
            // name, as in "NPC_C6".
            yield return Row(300, type, 0, "NPC_" + Letter(type));
            foreach (PieceType keepsake in Chain(300, type, 1, keepsakes[type - 1], $"NPC_{Letter(type)}#"))
                yield return keepsake;
        }
    }

    /// <summary>
    /// Single pieces share a type with a chain where their level is free: "E_CH_Super" is level 0
    /// of type 0 in category 550, and "CH1_TR" to "CH3_TR" are levels 1 to 3.
    /// </summary>
    private static IEnumerable<PieceType> Chests() =>
    [
        .. Letters(ChainTops.Letters.Count).SelectMany(x => Chain(500, x.Type, 1, 3, $"CH#_{x.Letter}")),
        .. Chain(510, 1, 1, 3, "SK#_PR"),
        Row(520, 0, 1, "CH_Free"),
        Row(520, 0, 2, "Z_SK_PR_Free"),
        .. Letters(4).SelectMany(x => new[] { Row(520, x.Type, 1, $"SN_CH_{x.Letter}_Free"), Row(520, x.Type, 2, $"SN_CH_{x.Letter}_Rich") }),
        Row(530, 0, 1, "CH_NPC"),
        .. EventChests.SelectMany(x => Chain(540, x.Type, 1, 3, $"{x.Event}_CH#_{x.Letter}")),
        .. Chain(549, 90, 1, 3, "E99_CH#_A"),
        .. Chain(549, 91, 1, 3, "E99_CH#_B"),
        Row(550, 0, 0, "E_CH_Super"),
        .. Chain(550, 0, 1, 3, "CH#_TR"),
        .. Chain(550, 1, 1, 2, "CH#_HD"),
        .. Chain(550, 2, 1, 2, "CH#_HDC"),
        .. Chain(550, 10, 1, 3, "CH#_GN"),
        .. Chain(551, 0, 1, 3, "E_CH#_Special"),
        Row(570, 0, 0, "BOX_Feed"),
        .. Chain(570, 0, 1, 3, "BOX_A#"),
        .. Chain(570, 1, 1, 3, "BOX_B#"),
    ];

    private static IEnumerable<PieceType> Goods() =>
    [
        .. Chain(700, 1, 1, 6, "Mana#"),
        .. Chain(710, 1, 1, 6, "Hard#"),
        .. Chain(720, 1, 1, 8, "Soft#"),
        .. Chain(730, 1, 1, 3, "IslandEnergy#"),
        Row(740, 1, 1, "Infinity1"),
        Row(750, 1, 1, "Worker1"),
        Row(750, 2, 1, "ZooWorker1"),
        .. Chain(900, 1, 1, 3, "Boost_CR#"),
        Row(900, 1, 4, "Boost_CR"),
        .. Chain(900, 2, 1, 4, "Boost_WR#"),
        Row(900, 2, 5, "Boost_WR"),
    ];

    /// <summary>
    /// In category 1500, type 12 belongs to "OB_C_PR_A". A twelfth letter of withered plants would
    /// get the same id, so it cannot be added just by raising the count.
    /// </summary>
    private static IEnumerable<PieceType> DishesAndPlants() =>
    [
        .. Letters(52).Select(x => Row(1100, x.Type, 1, "RC_" + x.Letter)),
        Row(1101, 1, 1, "RC_C_A"),
        .. Letters(11).SelectMany(x => Chain(1300, x.Type, 1, 5, $"PR_{x.Letter}#")),
        .. Chain(1301, 0, 1, 5, "Z_PR_A#"),
        .. Chain(1301, 1, 1, 5, "C_PR_A#"),
        .. Letters(11).Select(x => Row(1500, x.Type, 1, "OB_PR_" + x.Letter)),
        Row(1500, 12, 1, "OB_C_PR_A"),
    ];

    private static IEnumerable<PieceType> Obstacles()
    {
        // Needs an entry for every letter in ChainTops.Letters. With more letters than entries,
        // the index runs out of range while the rows are being built.
        int[] levels = [9, 9, 9, 9, 9, 10, 10, 11, 11, 12, 12, 12, 12];
        return
        [
            .. Chain(1700, 0, 1, 2, "OB#_TT"),
            .. Letters(ChainTops.Letters.Count).SelectMany(x => Chain(1700, x.Type, 1, levels[x.Type - 1], $"OB#_{x.Letter}")),
            .. EventObstacles.SelectMany(x => x.Letters.SelectMany((letter, i) => Chain(1701, x.Type + i, 1, x.Levels, $"{x.Event}_OB#_{letter}"))),
            .. Letters(ChainTops.Letters.Count).SelectMany(x => Chain(1800, x.Type, 1, 6, $"HL#_{x.Letter}")),
        ];
    }

    /// <summary>
    /// Row levels alternate between unfinished and finished, so "MN_B2" has level 4 but realLevel
    /// 2. The fourth step has only its unfinished row.
    /// </summary>
    private static IEnumerable<PieceType> Mines() => Letters(ChainTops.Letters.Count).SelectMany(x => new[]
    {
        Row(1900, x.Type, 1, $"MN_{x.Letter}1Fake,MN_{x.Letter}"),
        // The first chain is numbered irregularly, and saved games hold these numbers.
        Row(1900, x.Type, 2, $"MN_{x.Letter}1", realLevel: x.Letter == "A" ? 1 : 2),
        Row(1900, x.Type, 3, $"MN_{x.Letter}2Fake"),
        Row(1900, x.Type, 4, $"MN_{x.Letter}2", realLevel: 2),
        Row(1900, x.Type, 5, $"MN_{x.Letter}3Fake"),
        Row(1900, x.Type, 6, $"MN_{x.Letter}3", realLevel: 3),
        Row(1900, x.Type, 7, $"MN_{x.Letter}4Fake"),
    });

    private static IEnumerable<PieceType> EventPieces()
    {
        // One length for each letter of the "CR_" chains, so it must have as many entries as the
        // 31 letters asked for below.
        int[] creatures = [5, 5, 6, 7, 5, 6, 7, 5, 6, 7, 6, 7, 5, 6, 7, 5, 6, 7, 5, 6, 7, 5, 6, 7, 5, 6, 7, 5, 6, 7, 5];
        // Some types and levels are set by hand beside a generated chain. "EXT_A9" ends at level
        // 16 and "EXT_A9Fade" follows at 17, so a tenth step would collide with it. The "E_SP_T"
        // chains take types 96 to 99, the last that fit into an id.
        return
        [
            .. Letters(5).SelectMany(x => WithUnfinished(2100, x.Type, "EXT_" + x.Letter, 9).Append(Row(2100, x.Type, 17, $"EXT_{x.Letter}9Fade"))),
            .. Chain(2200, 0, 1, 2, "HDR_#"),
            .. Letters(46).SelectMany(x => Chain(2200, x.Type, 1, x.Type is 1 or 2 or (>= 17 and <= 20) or (>= 25 and <= 28) or (>= 33 and <= 38) ? 8 : 4, $"E_SP_{x.Letter}#")),
            .. Letters(4).SelectMany(x => Chain(2200, 95 + x.Type, 1, 8, $"E_SP_T{x.Letter}#")),
            .. Letters(2).SelectMany(x => Chain(2300, x.Type, 1, 8, $"ES_SP_{x.Letter}#")),
            .. Letters(2).SelectMany(x => Chain(2301, x.Type, 1, 8, $"ES_SU_{x.Letter}#")),
            .. Letters(2).SelectMany(x => Chain(2302, x.Type, 1, 8, $"ES_AU_{x.Letter}#")),
            .. Letters(2).SelectMany(x => Chain(2303, x.Type, 1, 8, $"ES_WI_{x.Letter}#")),
            .. Letters(31).SelectMany(x => Chain(2500, x.Type, 1, creatures[x.Type - 1], $"CR_{x.Letter}#")),
            .. Chain(2700, 0, 1, 13, "LM_#"),
            .. Letters(31).Select(x => Row(2900, x.Type, 1, "HB_" + x.Letter)),
            Row(3000, 1, 1, "EH_1"),
            Row(3000, 1, 2, "ER_1"),
            Row(3000, 2, 1, "EH_2"),
            Row(3000, 2, 2, "ER_2"),
            Row(3001, 1, 1, "HLD2_MN"),
            Row(3001, 1, 2, "HLD2_RES"),
        ];
    }

    private static IEnumerable<PieceType> Placeholders() =>
    [
        Row(9800, 0, 1, "Fog"),
        Row(9800, 0, 2, "Mist"),
        Row(9900, 1, 1, "LockedEmpty"),
        Row(9900, 2, 1, "BlockedEmpty"),
        .. Chain(9901, 0, 1, 6, "TEMP_#"),
        .. Letters(4).SelectMany(x => Chain(9990, x.Type - 1, 1, 9, $"Dynamic_{x.Letter}#")),
    ];

    /// <summary>A chain whose pieces from the third on begin unfinished ("A3Fake"), until a worker has built them.</summary>
    private static IEnumerable<PieceType> WithUnfinished(int category, int type, string prefix, int length)
    {
        yield return Row(category, type, 1, prefix + "1");
        yield return Row(category, type, 2, prefix + "2");
        // For n = 3 this gives "A3Fake" at level 3 and "A3" at level 4 with realLevel 3. For n =
        // 12 it gives levels 21 and 22, the latter with realLevel 2, as "A2" has. In chains longer
        // than nine, realLevel alone therefore does not tell finished pieces apart. The unfinished
        // rows keep realLevel equal to level.
        for (int n = 3; n <= length; n++)
        {
            yield return Row(category, type, (2 * n) - 3, $"{prefix}{n}Fake");
            // Only the last digit counts, because saved games hold the levels that way.
            yield return Row(category, type, (2 * n) - 2, $"{prefix}{n}", realLevel: n % 10);
        }
    }

    /// <summary>One row a level; its number takes the place of the # in the name.</summary>
    private static IEnumerable<PieceType> Chain(int category, int type, int first, int last, string name)
    {
        // Both ends are included. A name without # would be repeated unchanged on every row.
        for (int level = first; level <= last; level++)
            yield return Row(category, type, level, name.Replace("#", $"{level}", StringComparison.Ordinal));
    }

    /// <summary>
    /// Type and level must each stay below 100, or the id runs into the next type or category.
    /// "MN_B2", with category 1900, type 2 and level 4, becomes 19000204.
    /// </summary>
    private static PieceType Row(int category, int type, int level, string obid, int? realLevel = null) =>
        new((category * 10000) + (type * 100) + level, category, type, level, realLevel ?? level, obid);

    /// <summary>
    /// Types start at 1, as Letter requires. A count of 52 ends with AZ: 51 / 26 gives 1, or A, and
    /// 51 % 26 + 1 gives 26, or Z.
    /// </summary>
    private static IEnumerable<(int Type, string Letter)> Letters(int count) => Enumerable.Range(1, count).Select(type => (type, Letter(type)));

    /// <summary>1 is A, 26 is Z, 27 is AA, as the columns of a spreadsheet.</summary>
    private static string Letter(int type) => type <= 26 ? $"{(char)('A' + type - 1)}" : Letter((type - 1) / 26) + Letter(((type - 1) % 26) + 1);
}
