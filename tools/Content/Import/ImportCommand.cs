using System.Reflection;
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal static class ImportCommand
{
    /// <summary>Runs every import. One mistake in the design, and nothing is written.</summary>
    public static int Run(Checkout checkout, string designFolder, TextWriter output)
    {
        Mistakes mistakes = new();
        DesignFolder design = new(designFolder.TrimEnd('/'), mistakes);
        ImportedContent content = new();
        foreach (IImport import in Imports())
            import.Run(design, content);

        if (mistakes.All.Count > 0)
        {
            foreach (Mistake mistake in mistakes.All)
                output.WriteLine(mistake);
            return 1;
        }

        foreach (string file in content.Save(checkout))
            output.WriteLine($"{file} changed.");
        return 0;
    }

    /// <summary>In the order of their names, so that each import works alike.</summary>
    private static IEnumerable<IImport> Imports() =>
        Assembly.GetExecutingAssembly().GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(IImport)))
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (IImport)Activator.CreateInstance(type)!);
}
