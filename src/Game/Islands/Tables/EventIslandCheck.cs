/*
 * Checks the tables of the event islands against each other and reports rows that would leave
 * players stuck. Check reads the areas once, in table order, and hands that array to the other
 * steps, which take index 0 as the place of arrival and the rest as opening one after another.
 * CheckCells compares areas and pieces with the ground, CheckHosts looks for the first host in the
 * first area, and CheckSwaps leads to CheckWishes, which carries its sets from area to area. A
 * finding is reported and the walk goes on; only unusable ground data ends the cell check early.
 */
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>An event island opens up to its last area, and its hosts only ask for pieces that players can get by then.</summary>
internal sealed class EventIslandCheck : ContentCheck
{
    private const string FirstArea = "Fog 1";
    /// <summary>
    /// Cells along each edge, so the ground has 40 * 40 = 1600 numbers.
    /// </summary>
    private const int Side = 40;

    public override void Check(GameContent content)
    {
        TableRow<AreaObject>[] areas = [.. content.Rows(GameTables.EventFogs)];
        if (areas is [var first, ..] && (first.Value.Uid != FirstArea || first.Value.IsActive))
            first.Report($"The first area is \"{FirstArea}\", where players arrive: it has no fog, so IsActive is false.");
        if (content.Rows(GameTables.EventLand).FirstOrDefault() is { } land)
            CheckCells(land, areas);

        // The first area was judged above by the opposite rule, so it is left out here.
        foreach (TableRow<AreaObject> area in areas.Skip(1))
        {
            if (!area.Value.IsActive || area.Value.Locks.Count == 0)
                area.Report("Every further area has fog (IsActive), and a piece in Locks that opens it.");
            foreach (string piece in area.Value.Locks.Where(piece => !CanOpenArea(piece, content.PieceTypes)))
                area.Report($"The island does not remember \"{piece}\". A flower or a creature can open an area.", nameof(AreaObject.Locks), piece);
        }

        foreach (string island in content.Keys(GameTables.Activity.Name).Where(name => name != "Main"))
        {
            foreach (Table table in new Table[] { GameTables.ExchangeRule, GameTables.Exchange, GameTables.EventItemGuide, GameTables.EventChestSpecial })
            {
                if (!content.Keys(table.Name).Contains(island))
                    content.Report(table, $"There is no row \"{island}\".");
            }
        }
        // The length test also guards areas[0] below, as the filter runs before the loop body.
        // Islands without an NPCIcon have no hosts to check.
        foreach (TableRow<ActivityModel> island in content.Rows(GameTables.Activity).Where(row => areas.Length > 0 && !string.IsNullOrWhiteSpace(row.Value.NPCIcon)))
            CheckHosts(island, areas[0]);
        CheckSwaps(content, areas);
    }

    private static void CheckCells(TableRow<LandNewObject> land, TableRow<AreaObject>[] areas)
    {
        string[] ground = land.Value.Data.Split(',');
        // A wrong length or a foreign value ends the check, because the index below counts on
        // exactly 1600 entries: cell -39,-39 gives 39 * 40 + 39 = 1599, the last one.
        if (ground.Length != Side * Side || ground.Except(["0", "1"]).Any())
        {
            land.Report($"The island has {Side} rows of {Side} cells, each 0 or 1.", nameof(LandNewObject.Data));
            return;
        }
        // Shared by all areas, so a cell that comes up again is reported for the later one. Cells
        // off the ground are never added.
        HashSet<PositionObject> taken = [];
        foreach (TableRow<AreaObject> area in areas)
        {
            // X picks the row and Y the column, both from 0 down to -39: cell -2,-3 is entry 2 *
            // 40 + 3 = 83. The range is tested first, so the lookup cannot leave the array.
            foreach (PositionObject cell in area.Value.Positions)
            {
                // The grid counts rows and columns backwards.
                if (cell is not { X: <= 0 and > -Side, Y: <= 0 and > -Side } || ground[(-cell.X * Side) - cell.Y] == "0")
                    area.Report($"{cell.X},{cell.Y} is no ground.", nameof(AreaObject.Positions));
                else if (!taken.Add(cell))
                    area.Report($"{cell.X},{cell.Y} lies in another area already.", nameof(AreaObject.Positions));
            }
            // Each piece takes its cells out of this copy, so a second piece on the same cell
            // finds it gone, just like a cell outside of the area.
            HashSet<PositionObject> free = [.. area.Value.Positions];
            foreach ((string piece, IReadOnlyList<PositionObject> cells) in area.Value.Pieces)
            {
                // Any stops at the first cell that fails, so a piece is reported once for this
                // list of cells.
                if (cells.Any(cell => !free.Remove(cell)))
                    area.Report($"\"{piece}\" stands on a cell that is taken, or outside of the area.", nameof(AreaObject.Pieces), piece);
            }
        }
    }

    /// <summary>
    /// Currencies, characters, ids with "_OB" and ids that begin with "IslandEnergy" are turned
    /// down, and so is an id for which the manager has no type. The text tests are case-sensitive.
    /// </summary>
    private static bool CanOpenArea(string piece, PieceTypesManager types) =>
        PieceGrammar.GetPieceTypeByKey(piece) is not (Define.PieceType.CURRENCY or Define.PieceType.CHARACTER)
        && !piece.Contains("_OB", StringComparison.Ordinal) && !piece.StartsWith("IslandEnergy", StringComparison.Ordinal) && types.GetPieceTypeByObid(piece) is not null;

    /// <summary>Walks through the areas as players do, and gathers what they can have by then.</summary>
    private static void CheckSwaps(GameContent content, TableRow<AreaObject>[] areas)
    {
        foreach (TableRow<ExchangeRuleModel> island in content.Rows(GameTables.ExchangeRule))
        {
            // CheckWishes looks up its weights here. The first rule of an id is kept; a repeated
            // one is reported and left out.
            Dictionary<string, Rule> rules = [];
            foreach (Rule rule in island.Value.Rules)
            {
                // UnfedWishes pairs the two sides by exactly these words, so a rule of another
                // type would count for neither.
                island.ExpectWord(nameof(ExchangeRuleModel.Rules), rule.RuleType, [EventChangeManager.SideA, EventChangeManager.SideB]);
                // Every id passes as known here, so this tests only the number of kinds, repeats
                // within a side and the amounts.
                if (!rule.IsSound(_ => true))
                    island.Report($"\"{rule.RuleId}\" must take one or two kinds of pieces and give one or two, each from 1 to 99 times.", nameof(ExchangeRuleModel.Rules), rule.RuleId);
                if (!rules.TryAdd(rule.RuleId, rule))
                    island.Report($"There is a rule \"{rule.RuleId}\" already.", nameof(ExchangeRuleModel.Rules), rule.RuleId);
                // Amounts are summed over all kinds: 3 + 2 taken and 4 given is reported, 5 given
                // is fine.
                if (rule.Result.Sum(piece => piece.Amount) < rule.Needs.Sum(piece => piece.Amount))
                    island.Report($"\"{rule.RuleId}\" gives fewer pieces than it takes, and the board would not get emptier by that.", nameof(ExchangeRuleModel.Rules), rule.RuleId);
            }
            if (content.Rows(GameTables.EventItemGuide).FirstOrDefault(row => row.Value.Name == island.Value.Name) is { } guide)
            {
                // Except also drops repeats, so a piece that several rules want is reported once.
                foreach (string wish in island.Value.Rules.SelectMany(rule => rule.Needs).Select(piece => piece.Uid).Except(guide.Value.ExchangeGuide.Select(way => way.Itemid)))
                    guide.Report($"A host wants \"{wish}\", and nothing shows players the way to it.", nameof(EventItemGuideModel.ExchangeGuide));
            }
            if (content.Rows(GameTables.Exchange).FirstOrDefault(row => row.Value.Name == island.Value.Name) is { } weights)
                CheckWishes(content, weights, rules, areas);
        }
    }

    private static void CheckWishes(GameContent content, TableRow<ExchangeModel> weights, Dictionary<string, Rule> rules, TableRow<AreaObject>[] areas)
    {
        // Compares ids, order and count at once. The loop below gathers from one area to the next,
        // so a wrong order would also shift what counts as available by then.
        if (!weights.Value.AreaRules.Select(area => area.FogUid).SequenceEqual(areas.Select(area => area.Value.Uid)))
            weights.Report("All areas are listed here, in the order in which they open, also those that bring no swap.", nameof(ExchangeModel.AreaRules));

        // Chains that players can have so far, as the numbers from ChainsOf: category 3 and type 7
        // make 307. The set only grows, because what an earlier area gave still counts later.
        HashSet<int> chains = [];
        // Swaps in force so far. One stays in until an area gives it the weight 0.
        HashSet<Rule> active = [];
        foreach (FogRules area in weights.Value.AreaRules)
        {
            if (Array.Find(areas, row => row.Value.Uid == area.FogUid) is { } land)
                chains.UnionWith(land.Value.Pieces.Keys.SelectMany(piece => ChainsOf(content, piece)));
            // Unknown rule ids are dropped before the lookup, which would throw on them. The array
            // makes this run once, though open is walked several times.
            Rule[] open = [.. area.RulesWeights.Where(weight => weights.ExpectWord(nameof(ExchangeModel.AreaRules), weight.RuleId, rules.Keys)).Select(weight => rules[weight.RuleId])];
            // Results go in before the needs are tested, so swaps that open in the same area may
            // supply each other.
            chains.UnionWith(open.SelectMany(rule => rule.Result).SelectMany(piece => ChainsOf(content, piece.Uid)));
            // A piece without a type has no chain, overlaps with nothing and is reported too.
            foreach (RuleObject wish in open.SelectMany(rule => rule.Needs).Where(wish => !chains.Overlaps(ChainsOf(content, wish.Uid))))
                weights.Report($"\"{wish.Uid}\" is wanted in \"{area.FogUid}\", and nothing gives anything of its kind by then.", nameof(ExchangeModel.AreaRules), area.FogUid);

            if (area.RulesWeights.CountBy(weight => weight.RuleId).Any(rule => rule.Value > 1))
                weights.Report($"\"{area.FogUid}\" has two weights for one rule.", nameof(ExchangeModel.AreaRules), area.FogUid);
            active.UnionWith(open);
            // Must follow the union, since open holds the rules of weight 0 as well. A rule with
            // weight 5 in the first area and 0 in the third is in force in the first and second.
            active.RemoveWhere(rule => area.RulesWeights.Any(weight => weight.RuleId == rule.RuleId && weight.Weights == 0));
            foreach (string wish in UnfedWishes(content, active))
                weights.Report($"The second host may want \"{wish}\" in \"{area.FogUid}\". No rule of the first leads to it, so he would want nothing.", nameof(ExchangeModel.AreaRules), area.FogUid);
        }
    }

    /// <summary>
    /// Both sides are taken from the set that is passed in, so a first-side rule that has been
    /// withdrawn no longer feeds a wish.
    /// </summary>
    private static IEnumerable<string> UnfedWishes(GameContent content, HashSet<Rule> rules) =>
        rules.Where(rule => rule.RuleType == EventChangeManager.SideB).SelectMany(rule => rule.Needs).Select(wish => wish.Uid).Distinct()
            .Where(wish => !rules.Any(rule => rule.RuleType == EventChangeManager.SideA && rule.Feeds(wish, content.PieceTypes)));

    /// <summary>The exchange panel opens on the first host, found or not.</summary>
    private static void CheckHosts(TableRow<ActivityModel> island, TableRow<AreaObject> firstArea)
    {
        // Only a list of exactly two fits the pattern, and only then is the first host looked up.
        if (island.Value.NPCList is not [var first, _])
            island.Report("An island with an NPCIcon has two hosts.", nameof(ActivityModel.NPCList));
        else if (!firstArea.Value.Pieces.ContainsKey(first))
            firstArea.Report($"The first host, \"{first}\", must stand where players arrive.", nameof(AreaObject.Pieces));
    }

    /// <summary>A piece can be merged up to any other of its chain.</summary>
    private static IEnumerable<int> ChainsOf(GameContent content, string piece) =>
        content.PieceTypes.GetPieceTypeByObid(piece) is { } type ? [(type.categoryId * 100) + type.typeId] : [];
}
