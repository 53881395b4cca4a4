namespace Quillmere.Workbench;

/// <summary>A folder for the saved files of a game that is only tried out. It goes with that game.</summary>
internal sealed class TrialFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("quillmere-trial-").FullName;

    public void Dispose()
    {
        try
        {
            Directory.Delete(Path, recursive: true);
        }
        catch (Exception error)
        {
            // Another program may look at it just now.
            Console.Error.WriteLine($"{Path} is left there: {error.Message}");
        }
    }
}
