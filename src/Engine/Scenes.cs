namespace Engine;

/// <summary>The scene that is shown, such as "MainScene" or "EventLand".</summary>
public static class Scenes
{
    public static string Active => World.Current.ActiveScene;

    /// <summary>Replaces the scene at the start of the next frame.</summary>
    public static void Load(string name) => World.Current.NextScene = name;
}
