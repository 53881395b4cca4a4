namespace Engine.Assets;

/// <summary>All pictures by name.</summary>
public static class Sprites
{
    /// <summary>An error names the nearest names.</summary>
    public static Sprite Get(string name) => throw new NotImplementedException(name);

    public static Sprite? Find(string name) => throw new NotImplementedException(name);

    public static IReadOnlyList<Sprite> InFolder(string folder) => throw new NotImplementedException(folder);
}
