/*
 * Tests the collections table against what the codex's pages can read. Check first looks for pages
 * that have no row, then walks the rows and tests the page name, the end of the key, the castle
 * that closes a building's chain, and pieces left out of a chain. EndsAsItsPageReadsIt holds the
 * rule for each page's keys. Findings are reported and the walk goes on, so one row can yield
 * several.
 */
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The codex finds each of its chains by the end of the chain's key.</summary>
internal sealed class CollectionCheck : ContentCheck
{
    private const string Special = "window.codex.branch.event.";

    public override void Check(GameContent content)
    {
        string[] pages = [.. CollectionManager.Pages, .. EventPages(content)];
        foreach (string missing in pages.Except(content.Keys(GameTables.Collections.Name)))
            content.Report(GameTables.Collections, $"There is no page \"{missing}\".");

        // Without the activity table no island names are known, so a row of an unfamiliar page is
        // skipped below instead of reported.
        bool hasIslands = content.Has(GameTables.Activity.Name);
        foreach (TableRow<CollectionObject> chain in content.Rows(GameTables.Collections))
        {
            if (!pages.Contains(chain.Key) && hasIslands)
                chain.Report($"The codex has no page \"{chain.Key}\". Its pages are {string.Join(", ", pages)}.");
            else if (!CollectionManager.Pages.Contains(chain.Key))
                continue; // Event islands name their chains as they like.
            else if (!EndsAsItsPageReadsIt(chain.Key, chain.Value.Id))
                chain.Report($"The page \"{chain.Key}\" cannot tell from this key which chain it is.", nameof(CollectionObject.Id));
            // A chain without pictures fails here too, because the pattern needs a last element.
            if (chain.Key == "Building" && !(chain.Value.Icons is [.., string last] && PieceGrammar.GetPieceTypeByKey(last) is Define.PieceType.CASTLE))
                chain.Report("The last picture of a building's chain is its castle.", nameof(CollectionObject.Icons));
            // Looks up what follows each picture and keeps what the chain lacks; OfType drops the
            // null of a picture that nothing follows.
            foreach (string next in chain.Value.Icons.Select(ChainNames.Next).OfType<string>().Except(chain.Value.Icons))
                chain.Report($"\"{next}\" belongs to this chain too. The codex would never show it, nor pay its gift.", nameof(CollectionObject.Icons));
        }
    }

    private static IEnumerable<string> EventPages(GameContent content) =>
        content.Rows(GameTables.Activity)
            .Where(island => island.Value.Name != "Main")
            .SelectMany(island => new[] { island.Value.Name + "_Building", island.Value.Name + "_Chest" });

    private static bool EndsAsItsPageReadsIt(string page, string id)
    {
        // Without a dot or underscore LastIndexOf gives -1, so the slice starts at 0 and the whole
        // key is tested. A key ending in ".NPC_Ann" gives "NPC_Ann" and "Ann". Enum.IsDefined
        // heeds upper and lower case.
        string behindDot = id[(id.LastIndexOf('.') + 1)..];
        string behindLine = id[(id.LastIndexOf('_') + 1)..];
        return page switch
        {
            "Character" => behindDot.StartsWith("NPC_", StringComparison.Ordinal) && Enum.IsDefined(typeof(Define.Character), behindLine),
            "Building" => Enum.IsDefined(typeof(Define.BuildingType), behindDot),
            "Chest" => behindDot is "SK_PR" || Enum.IsDefined(typeof(Define.BuildingType), behindDot),
            "Plant" => Enum.IsDefined(typeof(Define.PlantType), behindLine),
            "Resource" => Enum.IsDefined(typeof(Define.BuildingType), behindLine),
            "Currency" => behindDot is "Mana" or "Soft" or "Hard" or "Boost_CR" or "Boost_WR",
            _ => (id.StartsWith(Special + "SN_", StringComparison.Ordinal) || id.StartsWith(Special + "chest.SN_", StringComparison.Ordinal))
                && Enum.IsDefined(typeof(Define.SpecialType), behindLine),
        };
    }
}
