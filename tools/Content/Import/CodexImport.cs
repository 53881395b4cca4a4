/*
 * Turns each row of the design's codex into a collection, keyed by its page, and into two texts.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The pages of the codex.</summary>
internal sealed class CodexImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> chains = design.Rows("tables/codex");
        // Desc is a text key, not the text: the loop below must add its text under the same id and
        // ".text".
        content.Add(GameTables.Collections, chains.Select(row => (row["page"].Text, new CollectionObject
        {
            Id = row["id"].Text,
            Desc = row["id"].Text + ".text",
            Icons = row["pieces"].Words,
        })));
        foreach (DesignRow row in chains)
        {
            content.AddText("codex", row["id"].Text, row["title"].Text);
            content.AddText("codex", row["id"].Text + ".text", row["text"].Text);
        }
    }
}
