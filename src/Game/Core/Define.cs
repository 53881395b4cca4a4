namespace CorvellGame;

/// <summary>
/// Names and numbers that the whole game shares. The numbers stand in saved games and the names become parts of piece
/// ids, so neither ever changes.
/// </summary>
public static class Define
{
    /// <summary>Edge length of one board tile.</summary>
    public const float MAP_TILE_SIZE = 128;

    /// <summary>Fewest equal pieces that merge.</summary>
    public const int MIN_MERGE_NUM = 3;

    public const int UI_LAYER_OCEAN = 0;
    public const int UI_LAYER_LAND = 100;
    public const int UI_LAYER_PIECE = 200;
    public const int UI_LAYER_POPUP = 300;

    public const string EVENTISLAND = "EventIsland";

    private static readonly OrderedDictionary<string, Currency> CurrencyOfKeys = new(StringComparer.Ordinal)
    {
        ["Coins"] = Currency.COIN,
        ["Experience"] = Currency.EXP,
        ["Mana"] = Currency.MANA,
        ["Energy"] = Currency.ENERGY,
        ["EventEnergy"] = Currency.EVENTENERGY,
        ["Crystals"] = Currency.CRYSTAL,
        ["AD"] = Currency.AD,
        ["Cash"] = Currency.CASH,
        ["MistMana"] = Currency.MISTMANA,
        ["WeeklyToken"] = Currency.WeeklyToken,
    };

    /// <summary>The kind of a piece; its id tells it.</summary>
    public enum PieceType
    {
        UNKNOW = 0,
        BUILDING = 1,
        CHARACTER = 2,
        DECORATION = 3,
        PLANT = 4,
        CURRENCY = 5,
        WORKER_NORMAL = 6,
        OBSTACLE = 7,
        CHEST = 8,
        FOOD = 9,
        CASTLE = 10,
        MINE = 11,
        RESOURCE = 12,
        SK = 13,
        BOOST_CR = 14,
        BOOST_WR = 15,
        SN = 16,
    }

    /// <summary>The letter of buildings, castles, chests, mines and obstacles.</summary>
    public enum BuildingType
    {
        UNKNOW = 0,
        TT = 1,
        A = 2,
        B = 3,
        C = 4,
        D = 5,
        E = 6,
        F = 7,
        G = 8,
        H = 9,
        I = 10,
        J = 11,
        K = 12,
        L = 13,
        M = 14,
        TR = 15,
        GN = 16,
    }

    /// <summary>The letter of the animals of the seasons.</summary>
    public enum SpecialType
    {
        UNKNOW = 0,
        A = 1,
        B = 2,
        C = 3,
        D = 4,
    }

    public enum PlantType
    {
        UNKNOW = 0,
        A = 1,
        B = 2,
        C = 3,
        D = 4,
        E = 5,
        F = 6,
        G = 7,
        H = 8,
        I = 9,
        J = 10,
        K = 11,
        L = 12,
        M = 13,
    }

    /// <summary>The letter of a character and of the decorations that merge into it.</summary>
    public enum Character
    {
        UNKNOW = 0,
        WORKER_1 = 1,
        A = 2,
        B = 3,
        C = 4,
        D = 5,
        E = 6,
        F = 7,
        G = 8,
        H = 9,
        I = 10,
        J = 11,
        K = 12,
        L = 13,
        M = 14,
    }

    public enum Currency
    {
        UNKNOW = 0,
        COIN = 1,
        EXP = 2,
        MANA = 3,
        ENERGY = 4,
        EVENTENERGY = 5,
        CRYSTAL = 6,
        AD = 7,
        CASH = 8,
        TOKEN = 9,
        MISTMANA = 10,
        WeeklyToken = 11,
    }

    /// <summary>The ground of a tile; a cell with 0 is a hole.</summary>
    public enum GrassType
    {
        GRASS = 1,
        SAND = 2,
        CLAY = 3,
        FOLIAGE = 4,
    }

    public enum QuestType
    {
        STORY = 0,
        RECURRING = 1,
        DAILY = 2,
        WEEKLY = 3,
    }

    /// <summary>The list that a quest belongs to.</summary>
    public enum QuestGroup
    {
        MAIN = 0,
        PERMANENT = 1,
        EASY = 2,
        NORMAL = 3,
        HARD = 4,
        WEEKLY1 = 5,
        WEEKLY2 = 6,
        WEEKLY3 = 7,
        WEEKLY4 = 8,
    }

    /// <summary>What a quest counts.</summary>
    public enum QuestSubType
    {
        UNKNOW = 0,
        CREATE_PIECE = 1,
        CLEAR_FOG = 2,
        KILL_TREE = 3,
        COLLECT_INGREDIENT = 4,
        OPEN_CHEST = 5,
        USE_MINE = 6,
        COMPLETE_ORDER = 7,
        HIT_TREE = 8,
        SUPER_MATCH = 9,
        USE_MONUMENT = 10,
        SEASONAL_PIECE = 11,
        CONVERT_PRODUCT = 12,
        USE_WORKER = 13,
        OPEN_CHEST_TYPE = 14,
        COMPLETE_DAILY_TASK = 15,
        MATCH = 16,
        PURCHASE_IN_MARKET = 17,
        CURRENCY_COLLECT = 18,
        CURRENCY_SPEND = 19,
        MERGE_MANA = 20,
        SUPER_MERGE_MANA = 21,
        COLLECT_FIRE_FLY = 22,
        BONUS_ENERGY = 23,
        USE_CASTLE = 24,
    }

    /// <summary>What unlocks a quest.</summary>
    public enum QuestTriggerType
    {
        UNKNOW = 0,
        TUTORIAL = 1,
        QUEST_COMPLETED = 2,
        FOG_CLEARED = 3,
        PIECE_UNLOCKED = 4,
        PIECE_NOT_UNLOCKED = 5,
        PLAYER_LEVEL = 6,
        NEW_EVENT = 7,
        SUPER_CHEST_OPENED = 8,
        EVENT_GAME_IN_PROGRESS = 9,
    }

    /// <summary>The reason that goes with every change of the wallet.</summary>
    public enum CurrencyChangeType
    {
        UNKNOW = 0,
        SHOP = 1,
        MERGE = 2,
        LEVELUP = 3,
        QUEST = 4,
        COLLECTION = 5,
        PIECE = 6,
        SPEEDUP = 7,
        EXCHANGE = 8,
        ORDER = 9,
        LOTTO = 10,
        REWARDAD = 11,
        MINE = 12,
        CASTLE = 13,
        OBSTACLE = 14,
        PLANT = 15,
        TOKEN_LEVEL = 16,
        TOKEN_ACTIVITY = 17,
        ENERGY_FIREFLY = 18,
        OFFER = 19,
        ISLAND = 20,
        FACEBOOKLOGIN = 21,
        COMPENSATION = 22,
        BUILDING = 23,
        MAXCASTLE = 24,
        RESETUSERDATA = 25,
    }

    public enum RushNameType
    {
        Holiday3 = 0,
        Chest = 1,
        Gnome = 2,
        Order = 3,
    }

    /// <summary>The names of the currencies in tables.</summary>
    public static IEnumerable<string> CurrencyKeys => CurrencyOfKeys.Keys;

    /// <summary>The currency that a table means; UNKNOW for any other word, "coins" among them.</summary>
    public static Currency ToCurrency(string? key) =>
        key is not null && CurrencyOfKeys.TryGetValue(key, out Currency currency) ? currency : Currency.UNKNOW;
}
