/*
 * Sets up a stage that reads its content from a new temporary folder, and removes both when
 * disposed.
 */
using System.Text;
using Engine.Testing;

namespace Engine.Tests;

/// <summary>A game whose content is what the test writes.</summary>
internal sealed class TemplateFolder : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmere-templates-").FullName;

    /// <summary>
    /// The initializers run before this body, so the folder exists and the new Stage has made its
    /// world before that world's source is changed.
    /// </summary>
    public TemplateFolder() => World.Current.Folders = World.Current.Folders with { Source = _folder };

    public Stage Stage { get; } = new();

    public void Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    public void Write(string file, byte[] bytes)
    {
        string path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }

    public void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
