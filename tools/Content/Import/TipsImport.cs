/*
 * Fills the table Tips row by row, and adds each text to the subject "lessons" under a key made
 * from its id.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class TipsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Tips, design.Rows("tables/tips").Select(row => new TipsObject
        {
            Id = row["id"].Number,
            LocalizationID = content.AddText("lessons", $"tips.{row["id"].Text}", row["text"].Text),
            Tips = row["text"].Text,
        }));
}
