namespace Engine;

/// <summary>Where the game finds its files.</summary>
/// <param name="Data">For saved files.</param>
/// <param name="Content">What the build has packed: tables, pictures, sounds.</param>
/// <param name="Source">What people edit; null in a published game.</param>
public sealed record GameFolders(string Data, string Content, string? Source = null)
{
    private const string ContentName = "content";
    private const string BuildName = "artifacts";

    /// <summary>This program is in the hands of players: its content lies beside it.</summary>
    public static bool IsPublished(string program) => Directory.Exists(Path.Combine(program, ContentName));

    /// <summary>Looks for the content beside the program, as it is published, and then in the checkout that the program was built in.</summary>
    public static GameFolders Find(string data, string program)
    {
        string beside = Path.Combine(program, ContentName);
        if (IsPublished(program))
            return new GameFolders(data, beside);

        for (string? folder = program; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            string source = Path.Combine(folder, ContentName);
            string build = Path.Combine(folder, BuildName);
            if (Directory.Exists(source) && Directory.Exists(build))
                return new GameFolders(data, Path.Combine(build, ContentName), source);
        }
        return new GameFolders(data, beside);
    }
}
