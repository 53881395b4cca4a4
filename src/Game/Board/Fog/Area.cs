using CorvellGame;

namespace Quillmere;

/// <summary>Land that lies under fog at first.</summary>
public sealed class Area
{
    internal Area(AreaObject row, MapManager map)
    {
        areaId = row.Uid;
        unlockLevel = row.Level;
        unlockQuest = row.Quest;
        unlockCharacter = row.Piece.Length > 0 ? PieceGrammar.GetPieceInfo(row.Piece).characterType : Define.Character.UNKNOW;
        (currency, price) = row.Price is { } cost ? (Define.ToCurrency(cost.Currency), cost.Amount) : (Define.Currency.UNKNOW, 0);
        isActivePurpleFog = row.isActivePurpleFog;
        purchaseKey = row.PurchaseKey;
        previousFog = row.PreviousFog;
        grassList = map.TilesAt(row.Positions);
        centerTile = map.GetTileByXY(row.Center) ?? (grassList.Count > 0 ? grassList[0] : null);
        pieces = new(row.Pieces.Select(piece => KeyValuePair.Create(piece.Key, map.TilesAt(piece.Value))));
    }

    public string areaId { get; }

    /// <summary>The player's level from which on it can be cleared.</summary>
    public int unlockLevel { get; }

    /// <summary>Opens an island; empty for all other areas.</summary>
    public string unlockQuest { get; }

    /// <summary>The character who must be unlocked; unknown: none.</summary>
    public Define.Character unlockCharacter { get; }

    /// <summary>Areas are cleared with mana, islands bought with crystals or money. Unknown: it has no price.</summary>
    public Define.Currency currency { get; }

    public int price { get; }

    public int unlockMana => currency == Define.Currency.MANA ? price : 0;

    /// <summary>What stands there, by name.</summary>
    public OrderedDictionary<string, IReadOnlyList<MapTile>> pieces { get; }

    public IReadOnlyList<MapTile> grassList { get; }

    /// <summary>Where its badge hangs.</summary>
    public MapTile? centerTile { get; }

    /// <summary>A ring of obstacles may close off some of its tiles.</summary>
    public bool isActivePurpleFog { get; }

    public string purchaseKey { get; }

    /// <summary>The area that must be clear before this one can be; empty: none.</summary>
    public string previousFog { get; }
}

/// <summary>A single cell of the season area.</summary>
/// <param name="areaId">Its own.</param>
/// <param name="unlockMistMana">What it costs.</param>
/// <param name="positionTile">Where it is.</param>
/// <param name="piece">What stands there; null: nothing.</param>
public sealed record SeasionArea(string areaId, int unlockMistMana, MapTile positionTile, string? piece);
