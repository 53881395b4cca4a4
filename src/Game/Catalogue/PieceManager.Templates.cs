using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmere;

/// <content>Families of pieces that look different at each event.</content>
public sealed partial class PieceManager
{
    /// <summary>The piece that a family has at a level, such as "Ev_B3", at the event of the island that is shown; empty if there is none.</summary>
    public string GetObidByTemplateObid(string templateObid)
    {
        RushDataSave slot = DataRush.Instance.GetRushData(DataRush.ActivityType);
        Match name = PieceGrammar.PATTERN_PIECE_TEMPLATE.Match(templateObid);
        if (!slot.HasEvent || !name.Success || !int.TryParse(name.Groups[2].Value, CultureInfo.InvariantCulture, out int level))
            return "";
        IReadOnlyList<string> candidates = eventItemTempObjectList.Where(family => family.Template == name.Groups[1].Value)
            .SelectMany(family => family.EventList).FirstOrDefault(entry => entry.eventName == slot.currentRush)?.PieceList ?? [templateObid];
        return candidates.FirstOrDefault(obid => LevelInFamily(obid) == level, "");
    }

    /// <summary>The family of a piece at the event in the event slot; empty if it has none.</summary>
    public string GetTemplateObidByObid(string obid)
    {
        RushDataSave slot = DataRush.Instance.EventSlot;
        return eventItemTempObjectList
            .FirstOrDefault(family => slot.HasEvent && family.EventList.Any(entry => entry.eventName == slot.currentRush && entry.PieceList.Contains(obid)))?.Template ?? "";
    }

    /// <summary>Counts or weights by piece instead of by family. Those of one piece add up, and a name without a piece is left out.</summary>
    public OrderedDictionary<string, int> ResolveFamilies(IEnumerable<KeyValuePair<string, int>> amounts)
    {
        OrderedDictionary<string, int> pieces = [];
        foreach ((string name, int amount) in amounts)
            Add(pieces, GetObidByTemplateObid(name), amount);
        return pieces;
    }

    /// <summary>What a creature drops, by families; null if it drops nothing.</summary>
    public PieceSpawnConfig? GetPieceSpawnConfig(string obid)
    {
        string family = GetTemplateObidByObid(obid);
        return PieceTypesManager.Instance.GetPieceTypeByObid(obid) is { } type
            ? pieceSpawnConfigs.FirstOrDefault(row => row.Uid == family && row.Index == type.level)
            : null;
    }

    /// <summary>Chains with steps under construction count only the finished ones.</summary>
    private static int? LevelInFamily(string obid) => PieceTypesManager.Instance.GetPieceTypeByObid(obid) switch
    {
        null => null,
        { categoryId: 100 or 101 or 2200 or 2300 } type => type.realLevel,
        var type => type.level,
    };
}
