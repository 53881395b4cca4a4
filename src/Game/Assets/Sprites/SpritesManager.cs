using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Gives every piece its picture, and windows many of theirs. What was found once is remembered by its name.</summary>
public sealed class SpritesManager : Singleton<SpritesManager>
{
    public const string SPRITE_BUILDING = "sprite_building";
    public const string SPRITE_CHARACTER = "sprite_character";
    public const string SPRITE_ORDER_CHARACTER = "sprite_order_character";
    public const string SPRITE_PLANT = "sprite_plant";
    public const string SPRITE_CURRENCY = "sprite_currency";
    public const string SPRITE_UI = "sprite_ui";
    public const string SPRITE_FOOD = "sprite_food";
    public const string SPRITE_SN = "sprite_season";

    private static readonly (string Key, string Folder)[] Sets =
    [
        (SPRITE_BUILDING, "Building"),
        (SPRITE_CHARACTER, "Character"),
        (SPRITE_ORDER_CHARACTER, "Order"),
        (SPRITE_PLANT, "Plant"),
        (SPRITE_CURRENCY, "Currency"),
        (SPRITE_UI, "UI"),
        (SPRITE_FOOD, "food"),
        (SPRITE_SN, "SN"),
        // This set has no key of its own; its pictures are only looked up among all sprites.
        ("", "Event"),
    ];

    private readonly Dictionary<string, Dictionary<string, Sprite>> _sets = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Sprite> _allSprites = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Sprite> _pieceSpritePool = new(StringComparer.Ordinal);

    /// <summary>Ready at any time, so that a window can be shown by itself, without the game's start.</summary>
    private Dictionary<string, Sprite> AllSprites
    {
        get
        {
            if (_allSprites.Count == 0)
                LoadSprites();
            return _allSprites;
        }
    }

    /// <summary>Stands for pictures that are missing on event islands.</summary>
    public Sprite whiteSprite { get; } = Sprites.White;

    public void Init() => LoadSprites();

    public void LoadSprites()
    {
        foreach ((string key, string folder) in Sets)
        {
            Dictionary<string, Sprite> set = Sprites.InFolder(folder).ToDictionary(sprite => sprite.Name, StringComparer.Ordinal);
            _sets[key] = set;
            foreach ((string name, Sprite sprite) in set)
                _allSprites[name] = sprite;
        }
    }

    /// <summary>A picture of one set. Null if it is not there.</summary>
    public Sprite? GetSprite(string key, [ContentName(ContentKind.Sprite)] string spriteName)
    {
        Sprite? sprite = AllSprites.ContainsKey(spriteName) ? _sets.GetValueOrDefault(key)?.GetValueOrDefault(spriteName) : null;
        if (sprite is null)
            Utils.DebugLog(EventDefine.DebugType.DATA_ERROR, "sprite unknow :" + spriteName);
        return sprite;
    }

    /// <summary>The picture of a piece on the main island, or of a window by its name. Null if there is none; an error if it should be a chest or a worker.</summary>
    public Sprite? GetSpriteById([ContentName(ContentKind.Sprite, Except = PictureNames.Shared)] string obid)
    {
        if (_pieceSpritePool.TryGetValue(obid, out Sprite? known))
            return known;
        LogFirstTime(obid);
        PieceInfo piece = PieceGrammar.GetPieceInfo(obid);
        return Remember(obid, piece.pieceType switch
        {
            Define.PieceType.OBSTACLE => GetObstacleSprite(piece.objType, piece.level),
            Define.PieceType.RESOURCE => GetResourceSprite(piece.objType, piece.level),
            Define.PieceType.CHEST or Define.PieceType.WORKER_NORMAL or Define.PieceType.UNKNOW =>
                AllSprites.GetValueOrDefault(obid) ?? throw new KeyNotFoundException($"异常：There is no such picture.  id: {obid}"),
            _ => AllSprites.GetValueOrDefault(obid),
        });
    }

    /// <summary>The picture of a piece on an event island, or of its fog.</summary>
    public Sprite GetLandSpriteById([ContentName(ContentKind.Sprite, Except = PictureNames.Shared)] string obid)
    {
        PieceType? row = PieceTypesManager.Instance.GetPieceTypeByObid(obid);
        string name = row is null ? obid : PictureNames.OfHolder(row) ?? obid;
        if (_pieceSpritePool.TryGetValue(name, out Sprite? known))
            return known;
        LogFirstTime(name);
        bool isPieceOrFog = row is not null || name.Contains("fog", StringComparison.Ordinal) || name.Contains("cloud", StringComparison.Ordinal);
        return Remember(name, isPieceOrFog ? AllSprites.GetValueOrDefault(name) : GetSprite(SPRITE_UI, name)) ?? whiteSprite;
    }

    /// <summary>Any picture by its own name.</summary>
    public Sprite GetLandSpriteByName([ContentName(ContentKind.Sprite)] string name)
    {
        if (_pieceSpritePool.TryGetValue(name, out Sprite? known))
            return known;
        LogFirstTime(name);
        return Remember(name, AllSprites.GetValueOrDefault(name)) ?? whiteSprite;
    }

    /// <summary>The portrait of a character who orders dishes.</summary>
    public Sprite? GetSpriteOrderById([ContentName(ContentKind.Sprite)] string id) =>
        _pieceSpritePool.TryGetValue(id, out Sprite? known) ? known : Remember(id, GetSprite(SPRITE_ORDER_CHARACTER, id));

    public Sprite? GetObstacleSprite(Define.BuildingType type, int lv) => GetSprite(SPRITE_BUILDING, PictureNames.OfObstacle(type, lv));

    public Sprite? GetResourceSprite(Define.BuildingType type, int lv) => GetSprite(SPRITE_BUILDING, PictureNames.OfHolder(type, lv));

    /// <summary>A castle.</summary>
    public Sprite? GetPieceSprite(Define.BuildingType type) => GetSprite(SPRITE_BUILDING, type + "M");

    /// <summary>The picture of a character or of the worker.</summary>
    public Sprite? GetPieceSprite(Define.Character type) =>
        GetSprite(SPRITE_CHARACTER, type is Define.Character.WORKER_1 ? PieceGrammar.PATTERN_WORKER_1 : "NPC_" + type);

    /// <summary>A building by its letter and level.</summary>
    public Sprite? GetPieceSprite(Define.BuildingType type, int lv) => GetSprite(SPRITE_BUILDING, $"{type}{lv}");

    /// <summary>A keepsake of a character.</summary>
    public Sprite? GetPieceSprite(Define.Character type, int lv) => GetSprite(SPRITE_CHARACTER, $"NPC_{type}{lv}");

    public Sprite? GetPieceSprite(Define.PlantType type, int lv) => GetSprite(SPRITE_PLANT, $"PR_{type}{lv}");

    /// <summary>Mana and coins lie on the board; null for any other currency.</summary>
    public Sprite? GetPieceSprite(Define.Currency type, int lv) => type switch
    {
        Define.Currency.MANA => GetSprite(SPRITE_CURRENCY, $"Mana{lv}"),
        Define.Currency.COIN => GetSprite(SPRITE_CURRENCY, $"Soft{lv}"),
        _ => null,
    };

    public Sprite GetDefaultSprite() => whiteSprite;

    public Sprite? GetOBPlantSprite([ContentName(ContentKind.Sprite)] string obid) => GetSprite(SPRITE_PLANT, obid);

    private static void LogFirstTime(string name) => Utils.DebugLog(EventDefine.DebugType.GAMEPLAY_INFO, "first time to get piece sprite " + name);

    /// <summary>Caches a sprite. A missing one is not cached, so it is looked for again the next time.</summary>
    private Sprite? Remember(string name, Sprite? sprite)
    {
        if (sprite is null)
            Log.Warn($"图片\"{name}\"不存在");
        else
            _pieceSpritePool.Add(name, sprite);
        return sprite;
    }
}
