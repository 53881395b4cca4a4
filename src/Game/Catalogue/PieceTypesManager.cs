using System.Globalization;

namespace Quillmere;

/// <summary>The table of all pieces, by number, by name and along their chains.</summary>
public sealed class PieceTypesManager : Singleton<PieceTypesManager>
{
    private Dictionary<string, PieceType> _byObid = [];
    private Dictionary<(int Category, int Type), int> _maxLevels = [];

    /// <summary>All rows by their id, chain by chain.</summary>
    public OrderedDictionary<int, PieceType> pieceTypes { get; private set; } = [];

    public void Init()
    {
        if (pieceTypes.Count == 0)
            LoadTypes();
    }

    public void LoadTypes()
    {
        OrderedDictionary<int, PieceType> all = [];
        Dictionary<string, PieceType> byObid = new(StringComparer.Ordinal);
        Dictionary<(int Category, int Type), int> maxLevels = [];
        foreach (PieceType row in PieceTypeRows.All())
        {
            all.Add(row.id, row);
            foreach (string name in row.obid.Split(','))
                byObid.Add(name, row);
            // "MN_A1Fake,MN_A" is found whole as well.
            byObid.TryAdd(row.obid, row);
            (int Category, int Type) chain = (row.categoryId, row.typeId);
            maxLevels[chain] = Math.Max(maxLevels.GetValueOrDefault(chain), row.level);
        }
        pieceTypes = all;
        _byObid = byObid;
        _maxLevels = maxLevels;
    }

    public PieceType? GetPieceTypeById(int id) => pieceTypes.GetValueOrDefault(id);

    public PieceType? GetPieceTypeByObid(string? obid) => obid is null ? null : _byObid.GetValueOrDefault(obid);

    public string PieceTypeToID(PieceType pieceType) =>
        string.Create(CultureInfo.InvariantCulture, $"{pieceType.categoryId}{pieceType.typeId:D2}{pieceType.level:D2}");

    /// <summary>The piece of the same chain at another level.</summary>
    public PieceType? GetPieceTypeByLevel(PieceType pieceType, int level) =>
        GetPieceTypeById((pieceType.categoryId * 10000) + (pieceType.typeId * 100) + level);

    /// <summary>The highest level of a piece's chain, finished or not.</summary>
    public int GetPieceTypeMaxLevel(PieceType pieceType) =>
        _maxLevels.GetValueOrDefault((pieceType.categoryId, pieceType.typeId));

    /// <summary>Builds the table at first use, so that it can be asked before the start has called Init.</summary>
    protected override void OnAdded() => Init();
}
