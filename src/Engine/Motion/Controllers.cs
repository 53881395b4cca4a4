using Engine.Assets;

namespace Engine.Motion;

/// <summary>The controllers of the content, read when they are first needed.</summary>
internal sealed class Controllers
{
    private const string Folder = "Controllers";
    private const string Ending = ".xml";

    private readonly Dictionary<string, (Controller Controller, DateTime WrittenAt)> _read = [];

    public static IEnumerable<string> Names =>
        ContentFiles.List(Folder, Ending).Select(file => file[(Folder.Length + 1)..^Ending.Length]);

    /// <exception cref="ContentException">It does not exist, or something in it is wrong.</exception>
    public Controller Get(string name)
    {
        if (_read.TryGetValue(name, out (Controller Controller, DateTime WrittenAt) known))
            return known.Controller;
        string file = FileOf(name);
        if (!ContentFiles.Has(file))
            throw new ContentException($"there is no controller \"{name}\"; near it: {NearNames.To(name, Names)}");
        Controller controller = new ControllerReader(file).Read(name);
        _read[name] = (controller, ContentFiles.ChangedAt(file));
        return controller;
    }

    /// <summary>Forgets those whose file was changed since; false if there are none.</summary>
    public bool ForgetChanged()
    {
        string[] changed = [.. _read.Where(entry => ContentFiles.ChangedAt(FileOf(entry.Key)) != entry.Value.WrittenAt).Select(entry => entry.Key)];
        foreach (string name in changed)
            _read.Remove(name);
        return changed.Length > 0;
    }

    private static string FileOf(string name) => $"{Folder}/{name}{Ending}";
}
