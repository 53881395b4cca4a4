using Quillmere.Tables;

namespace Quillmere;

/// <summary>There is a film to show, and each has its texts and lasts as long as the theatre waits for it.</summary>
internal sealed class FilmCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        if (!content.Rows(GameTables.Films).Any())
            content.Report(GameTables.Films, "Without a film no ad could be watched.");
        foreach (TableRow<FilmObject> row in content.Rows(GameTables.Films))
        {
            FilmObject film = row.Value;
            foreach (string key in new[] { film.TitleKey(), film.LineKey() }.Where(key => !content.Others.Texts.Contains(key)))
                row.Report($"There is no text \"{key}\".");
            if (content.Others.ClipSeconds.GetValueOrDefault("Film" + film.Uid) != FilmObject.Seconds)
                row.Report($"The curtain falls after {FilmObject.Seconds} seconds. The controller \"Film{film.Uid}\" must start with a state of that length.");
        }
    }
}
