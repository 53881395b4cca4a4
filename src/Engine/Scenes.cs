namespace Engine;

/// <summary>The scene that is shown, such as "MainScene" or "EventLand", and those that were added to it.</summary>
public static class Scenes
{
    public static string Active => World.Current.Scenes.Active;

    /// <summary>Replaces everything at the start of the next frame, or is added to it. What was added already is not added twice.</summary>
    public static void Load([ContentName(ContentKind.Scene)] string name, bool additive = false) => World.Current.Scenes.Load(name, additive);

    /// <summary>Takes away a scene that was added, at the start of the next frame.</summary>
    public static void Unload([ContentName(ContentKind.Scene)] string name) => World.Current.Scenes.Unload(name);

    /// <summary>There is a template for it. Without one, a scene that is loaded is empty.</summary>
    public static bool Exists(string name) => UI.Templates.Has(UI.TemplateFiles.SceneFolder + name);

    /// <summary>It is the active one or was added.</summary>
    public static bool IsLoaded(string name) => World.Current.Scenes.IsLoaded(name);
}
