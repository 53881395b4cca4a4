/*
 * Copies each row of tables/films into a row of VideoAdDefault, in the order of the design; only
 * the life time is read as hours, the other figures as plain numbers.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Where a film pays a reward.</summary>
internal sealed class FilmsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.VideoAdDefault, design.Rows("tables/films").Select(row => new VideoAdDefaultObject
        {
            Uid = row["place"].Text,
            Activate = row["on"].Number,
            MaxLimit = row["a_day"].Number,
            Cooldown = row["pause_seconds"].Number,
            LifeTime = row["hours"].Hours,
        }));
}
