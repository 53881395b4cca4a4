namespace Quillmere.Content.Import;

/// <summary>What windows, notices and people's names say.</summary>
internal sealed class WindowTextsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        foreach (DesignRow row in design.Rows("tables/texts"))
            content.AddText("windows", row["key"].Text, row["english"].Text);
    }
}
