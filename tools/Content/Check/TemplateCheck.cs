using Engine;
using Engine.Backends;
using Engine.UI;
using Quillmere.Tables;

namespace Quillmere.Content.Check;

/// <summary>Has the engine read all templates as the game would. Every picture that they name must be packed already.</summary>
internal static class TemplateCheck
{
    private const string SchemaFile = "templates.xsd";

    public static void Run(Checkout checkout, Mistakes mistakes)
    {
        using GameHost game = Open(checkout);
        foreach (TemplateError error in Templates.Check())
            mistakes.Add($"content/{error.File}", error.Line, error.Column, error.Text);
    }

    /// <summary>Writes the XML schema with which editors complete and check templates.</summary>
    public static void WriteSchema(Checkout checkout)
    {
        using GameHost game = Open(checkout);
        PackedFile.Replace(Path.Combine(checkout.Artifacts, SchemaFile), file => Templates.Schema().Save(file));
    }

    /// <summary>Starts a game without a window. The caller disposes of it.</summary>
    public static GameHost Open(Checkout checkout)
    {
        // Templates know the classes of all assemblies that are loaded.
        _ = typeof(GameTables).Assembly;
        return new GameHost(new HeadlessBackend(1920, 1080), new GameFolders(checkout.Artifacts, checkout.Packed, checkout.Content), seed: 1);
    }
}
