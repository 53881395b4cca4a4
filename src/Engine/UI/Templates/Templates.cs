using System.Xml.Linq;
using Engine.Assets;
using Engine.Motion;

namespace Engine.UI;

/// <summary>Makes objects from the template files of the content.</summary>
public static class Templates
{
    private static TemplateLibrary Library => World.Current.Service<TemplateLibrary>();

    /// <summary>All there are, as <see cref="Make"/> wants them.</summary>
    public static IEnumerable<string> Names => TemplateFiles.Names;

    /// <summary>Makes the objects of a template, such as "Prefabs/UI/UIMessageBox". Without a parent they stand below the scene's root.</summary>
    /// <exception cref="ContentException">It does not exist, or something in it is wrong.</exception>
    public static SceneObject Make([ContentName(ContentKind.Template)] string path, SceneObject? parent = null) =>
        TemplateMaker.Make(Library.Plan(path), parent);

    /// <summary>Looks up the classes of components, for which the first template would wait. Needs no game and may be called from any thread.</summary>
    public static void Prepare() => _ = ComponentKinds.Current;

    /// <summary>Reads a template now, for which its first <see cref="Make"/> would wait.</summary>
    /// <inheritdoc cref="Make"/>
    public static void Prepare([ContentName(ContentKind.Template)] string path) => Library.Plan(path);

    public static bool Has(string path) => TemplateFiles.Has(path);

    /// <summary>All of a folder, such as "Prefabs/Effects", as <see cref="Make"/> wants them.</summary>
    public static IReadOnlyList<string> InFolder(string folder) =>
        [.. TemplateFiles.Names.Where(name => name.StartsWith(folder + "/", StringComparison.Ordinal))];

    /// <summary>Reads every template and tells all that is wrong.</summary>
    public static IReadOnlyList<TemplateError> Check() => Library.Check();

    /// <summary>A schema from which editors complete names in templates and mark mistakes.</summary>
    public static XDocument Schema() => Library.Schema();

    /// <summary>Forgets what was read if a file changed since, so that the next <see cref="Make"/> shows the change; false if none did.</summary>
    public static bool ForgetChanged() => Library.ForgetChanged() | World.Current.Service<Controllers>().ForgetChanged();

    /// <summary>Makes what belongs to a scene.</summary>
    internal static void MakeScene(string scene, SceneObject root)
    {
        string path = TemplateFiles.SceneFolder + scene;
        if (Has(path))
            Make(path, root);
        else
            Log.Warn($"The scene \"{scene}\" is empty, because there is no {path}.xml.");
    }
}
