/*
 * Copies the design's constants into the game's table, keeping values as text, so no number is
 * checked here.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class ConstantsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Constants, design.Rows("tables/constants").Select(row => new ConstantsObject
        {
            Key = row["key"].Text,
            Value = row["value"].Text,
        }));
}
