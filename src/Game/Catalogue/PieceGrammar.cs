/*
 * Turns a piece name into a PieceInfo in two steps. KindOf picks the kind by a fixed order of
 * tests, then Read matches the whole name against the pattern that PatternOf gives for that kind
 * and converts its groups into letter and level. GetPieceInfo is the way in and keeps the results
 * in a dictionary shared by its callers. A well-formed name need not belong to a real piece, so
 * PieceFactory also checks the list of names. The order of groups in a pattern is a contract with
 * Read and, for chests, with PieceFactory.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using CorvellGame;

namespace Quillmere;

/// <summary>
/// Reads the names of the main island's pieces: "A5" is a building, "PR_C4" a plant, "NPC_D" a character and "NPC_D3"
/// one of its decorations. Never fails: a name that it does not understand is UNKNOW.
/// </summary>
public static partial class PieceGrammar
{
    /// <summary>
    /// Compared as plain text, not as a pattern. It does not fit PATTERN_NPC, so Read gives it the
    /// kind CHARACTER and no letter, and PieceFactory handles it before it asks the grammar.
    /// </summary>
    public const string PATTERN_WORKER_1 = "Worker1";

    private static readonly PieceInfo Nothing = new();
    /// <summary>
    /// Read depends on nothing but the name, so an entry cannot go stale. Two threads that ask for
    /// a new name at once may both run Read, but they get the same stored result.
    /// </summary>
    private static readonly ConcurrentDictionary<string, PieceInfo> Known = new(StringComparer.Ordinal);

    /// <summary>
    /// \w also takes digits, so "12" passes as letter "1" and level 2; Letter then falls back to A.
    /// </summary>
    [GeneratedRegex(@"^(\w)(\d+)$")]
    public static partial Regex PATTERN_BUILDING { get; }

    [GeneratedRegex("^(\\w)M(Fake)?$")]
    public static partial Regex PATTERN_CASTLE { get; }

    /// <summary>
    /// The digits may be missing: an empty second group is what tells the character "NPC_D" from
    /// the decoration "NPC_D3".
    /// </summary>
    [GeneratedRegex(@"^NPC_(\w)(\d*)$")]
    public static partial Regex PATTERN_NPC { get; }

    [GeneratedRegex(@"^PR_(\w)(\d+)$")]
    public static partial Regex PATTERN_PLANT { get; }

    [GeneratedRegex(@"^(Mana)(\d+)$")]
    public static partial Regex PATTERN_MANA { get; }

    [GeneratedRegex(@"^OB(\d+)_(\w+)$")]
    public static partial Regex PATTERN_OBSTACLE { get; }

    /// <summary>
    /// Has no digits after "OB", so PATTERN_OBSTACLE refuses it and KindOf ends at UNKNOW. Read
    /// still takes the plant's letter from it.
    /// </summary>
    [GeneratedRegex(@"^OB_PR_(\w)$")]
    public static partial Regex PATTERN_PLANT_OBSTACLE { get; }

    [GeneratedRegex(@"^(Soft)(\d+)$")]
    public static partial Regex PATTERN_COIN { get; }

    [GeneratedRegex(@"^(Soft|Mana|Hard)(\d+)$")]
    public static partial Regex PATTERN_CURRENCY { get; }

    [GeneratedRegex(@"^HL(\d+)_(\w)$")]
    public static partial Regex PATTERN_RESOURCE { get; }

    /// <summary>
    /// Takes one digit at most. "MN_A" and "MN_A_lock" have none and get level 0.
    /// </summary>
    [GeneratedRegex(@"^MN_(\w)(\d?)(_lock)?$")]
    public static partial Regex PATTERN_MINE { get; }

    /// <summary>Prefix such as "E1_", template such as "CH", level, letter, suffix.</summary>
    [GeneratedRegex(@"^(\w{1,2}?\d?_)?(\w{1,2})(\d?)_(\w?)(GN|Free|NPC|TR|_Rich|_Free)?$")]
    public static partial Regex PATTERN_CHEST { get; }

    /// <summary>
    /// Read takes "SK_PR" without a digit as level 1, but ChestsManager.GetSKPack finds no content
    /// for it.
    /// </summary>
    [GeneratedRegex(@"^SK(\d?)_PR$")]
    public static partial Regex PATTERN_SK { get; }

    [GeneratedRegex(@"^Boost_CR(\d?)$")]
    public static partial Regex PATTERN_BOOST_CR { get; }

    [GeneratedRegex(@"^Boost_WR(\d?)$")]
    public static partial Regex PATTERN_BOOST_WR { get; }

    [GeneratedRegex(@"^SN_(\w)(\d+)$")]
    public static partial Regex PATTERN_SN { get; }

    /// <summary>Everything but the last digit, and that digit.</summary>
    [GeneratedRegex(@"^([\s\S]*)(\d+)$")]
    public static partial Regex PATTERN_PIECE_TEMPLATE { get; }

    /// <summary>The kind of a piece.</summary>
    public static Define.PieceType GetPieceTypeByKey(string? key) => GetPieceInfo(key).pieceType;

    /// <summary>
    /// The patterns of this class are anchored at both ends, so with them the whole name has to
    /// fit, not a piece of it.
    /// </summary>
    public static bool TestPieceKey(string key, Regex pattern) => pattern.IsMatch(key);

    /// <summary>The parts that a pattern finds in a name; an optional part that is not there is empty. No match, no parts.</summary>
    public static IReadOnlyList<string> SplitPieceKey(string key, Regex pattern)
    {
        Match match = pattern.Match(key);
        // Group 0 is the whole match and is skipped. The count of parts depends on the pattern
        // alone: "MN_A" gives "A", "" and "", so Read can index optional parts without asking
        // whether they were there.
        return match.Success ? [.. match.Groups.Values.Skip(1).Select(group => group.Value)] : [];
    }

    /// <summary>Kind, letter and level; each name is read only once. A name that fits its kind only by its beginning, such as "HLD2_RES", has no more than the kind.</summary>
    public static PieceInfo GetPieceInfo(string? obid) =>
        string.IsNullOrEmpty(obid) ? Nothing : Known.GetOrAdd(obid, Read);

    private static PieceInfo Read(string obid)
    {
        Define.PieceType kind = KindOf(obid);
        PieceInfo info = new() { pieceType = kind };
        // FOOD has no pattern, and some kinds are chosen by the beginning of the name alone, so a
        // name can get this far and still not match. It then keeps its kind and the defaults for
        // the rest.
        if (PatternOf(kind) is not { } pattern || SplitPieceKey(obid, pattern) is not { Count: > 0 } parts)
            return info;

        // The indexes follow the groups of each pattern, and their order differs: "PR_C4" has the
        // letter first, "HL3_A" the level. "CH_Free" splits into "", "CH", "", "" and "Free",
        // which makes level 1 and the letter UNKNOW.
        return kind switch
        {
            Define.PieceType.BUILDING => info with { objType = Letter(parts[0], Define.BuildingType.A), level = Number(parts[1]) },
            Define.PieceType.CHARACTER => info with { characterType = Letter(parts[0], Define.Character.UNKNOW) },
            Define.PieceType.DECORATION => info with { characterType = Letter(parts[0], Define.Character.UNKNOW), level = Number(parts[1]) },
            Define.PieceType.PLANT => info with { plantType = Letter(parts[0], Define.PlantType.A), level = Number(parts[1]) },
            Define.PieceType.CURRENCY => info with { currencyType = CurrencyOf(parts[0]), level = Number(parts[1]) },
            Define.PieceType.OBSTACLE => info with { level = Number(parts[0]), objType = Letter(parts[1], Define.BuildingType.A) },
            Define.PieceType.CHEST => info with { level = Number(parts[2], otherwise: 1), objType = Letter(parts[3], Define.BuildingType.UNKNOW) },
            Define.PieceType.CASTLE => info with { objType = Letter(parts[0], Define.BuildingType.A) },
            Define.PieceType.MINE => info with { objType = Letter(parts[0], Define.BuildingType.A), level = Number(parts[1]) },
            Define.PieceType.RESOURCE => info with { level = Number(parts[0]), objType = Letter(parts[1], Define.BuildingType.A) },
            Define.PieceType.SK => info with { level = Number(parts[0], otherwise: 1) },
            // The last of both chains has no number.
            Define.PieceType.BOOST_CR => info with { level = Number(parts[0], otherwise: 4) },
            Define.PieceType.BOOST_WR => info with { level = Number(parts[0], otherwise: 5) },
            Define.PieceType.SN => info with { specialType = Letter(parts[0], Define.SpecialType.A), level = Number(parts[1]) },
            Define.PieceType.UNKNOW => info with { plantType = Letter(parts[0], Define.PlantType.A) },
            _ => info,
        };
    }

    /// <summary>The order of the tests decides: "AM" is a castle before it could be anything else.</summary>
    private static Define.PieceType KindOf(string key)
    {
        int end = key.IndexOf('_', StringComparison.Ordinal);
        // The part before the first underscore, or the whole name if there is none: "PR" for
        // "PR_C4", "HLD2" for "HLD2_RES".
        ReadOnlySpan<char> first = end < 0 ? key : key.AsSpan(0, end);

        if (TestPieceKey(key, PATTERN_BUILDING))
            return Define.PieceType.BUILDING;
        if (TestPieceKey(key, PATTERN_CASTLE))
            return Define.PieceType.CASTLE;
        // The beginning settles it here, as for MN, HL, NPC and RC below. A malformed "PR_" name
        // is still a PLANT, only without letter and level.
        if (first is "PR")
            return Define.PieceType.PLANT;
        if (TestPieceKey(key, PATTERN_CURRENCY))
            return Define.PieceType.CURRENCY;
        if (first.StartsWith("MN", StringComparison.Ordinal))
            return Define.PieceType.MINE;
        if (first.StartsWith("HL", StringComparison.Ordinal))
            return Define.PieceType.RESOURCE;
        if (TestPieceKey(key, PATTERN_OBSTACLE))
            return Define.PieceType.OBSTACLE;
        // A name that does not fit PATTERN_NPC yields no parts, so it counts as a CHARACTER too.
        if (first is "NPC")
            return SplitPieceKey(key, PATTERN_NPC) is [_, not ""] ? Define.PieceType.DECORATION : Define.PieceType.CHARACTER;
        if (key == PATTERN_WORKER_1)
            return Define.PieceType.CHARACTER;
        if (first is "RC")
            return Define.PieceType.FOOD;
        // The pattern alone is loose and would also take a name such as "XY_A", hence the search
        // for "CH" first.
        if (key.Contains("CH", StringComparison.Ordinal) && TestPieceKey(key, PATTERN_CHEST))
            return Define.PieceType.CHEST;
        if (TestPieceKey(key, PATTERN_SK))
            return Define.PieceType.SK;
        if (TestPieceKey(key, PATTERN_BOOST_CR))
            return Define.PieceType.BOOST_CR;
        if (TestPieceKey(key, PATTERN_BOOST_WR))
            return Define.PieceType.BOOST_WR;
        if (TestPieceKey(key, PATTERN_SN))
            return Define.PieceType.SN;
        // Not only nonsense ends here: "OB_PR_C" does too, and PatternOf has a pattern for this
        // kind because of it.
        return Define.PieceType.UNKNOW;
    }

    /// <summary>What a name of this kind looks like; null where any does.</summary>
    internal static Regex? PatternOf(Define.PieceType kind) => kind switch
    {
        Define.PieceType.BUILDING => PATTERN_BUILDING,
        Define.PieceType.CHARACTER or Define.PieceType.DECORATION => PATTERN_NPC,
        Define.PieceType.PLANT => PATTERN_PLANT,
        Define.PieceType.CURRENCY => PATTERN_CURRENCY,
        Define.PieceType.OBSTACLE => PATTERN_OBSTACLE,
        Define.PieceType.CHEST => PATTERN_CHEST,
        Define.PieceType.CASTLE => PATTERN_CASTLE,
        Define.PieceType.MINE => PATTERN_MINE,
        Define.PieceType.RESOURCE => PATTERN_RESOURCE,
        Define.PieceType.SK => PATTERN_SK,
        Define.PieceType.BOOST_CR => PATTERN_BOOST_CR,
        Define.PieceType.BOOST_WR => PATTERN_BOOST_WR,
        Define.PieceType.SN => PATTERN_SN,
        Define.PieceType.UNKNOW => PATTERN_PLANT_OBSTACLE,
        _ => null,
    };

    /// <summary>
    /// PATTERN_CURRENCY lets only three words through, so the last case stands for "Hard".
    /// </summary>
    private static Define.Currency CurrencyOf(string word) => word switch
    {
        "Soft" => Define.Currency.COIN,
        "Mana" => Define.Currency.MANA,
        _ => Define.Currency.CRYSTAL,
    };

    /// <summary>Only the exact name of a member counts: "3" and "a" are no letters.</summary>
    private static T Letter<T>(string name, T otherwise)
        where T : struct, Enum =>
        Enum.IsDefined(typeof(T), name) ? Enum.Parse<T>(name) : otherwise;

    /// <summary>
    /// An empty part gives the fallback, and so does a number too large for an int.
    /// NumberStyles.None refuses signs and spaces.
    /// </summary>
    private static int Number(string digits, int otherwise = 0) =>
        int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : otherwise;
}
