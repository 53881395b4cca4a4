namespace Engine.Assets;

/// <summary>All pictures by name.</summary>
public static class Sprites
{
    private static SpriteShelf Shelf => World.Current.Service<SpriteShelf>();

    /// <summary>A white square of 200 units, for what has no picture.</summary>
    public static Sprite White => WhiteSprite.Square;

    /// <summary>An error names the nearest names.</summary>
    public static Sprite Get([ContentName(ContentKind.Sprite)] string name) =>
        Find(name) ?? throw new ContentException($"There is no picture \"{name}\"; near it: {NearNames.To(name, Shelf.ByName.Keys)}.");

    public static Sprite? Find([ContentName(ContentKind.Sprite)] string name) => Shelf.ByName.GetValueOrDefault(name);

    /// <summary>Reads a PNG or JPEG file beside the game. What is neither, or larger than 8 MB or 4096 pixels a side, gives null.</summary>
    public static void FromFile(string file, Action<Sprite?> then) => World.Current.Service<FileSprites>().Load(file, then);

    /// <summary>The same for a picture in memory, such as one from a server. Give it back with <see cref="Destroy"/>.</summary>
    public static void FromBytes(string name, byte[] file, Action<Sprite?> then) => FileSprites.Make(name, file, then);

    /// <summary>Gives the memory of a picture back that <see cref="FromBytes"/> has made.</summary>
    public static void Destroy(Sprite picture) => FileSprites.Destroy(picture);

    /// <summary>All of a folder by name; none if there is no such folder.</summary>
    public static IReadOnlyList<Sprite> InFolder(string folder) => Shelf.ByFolder.GetValueOrDefault(folder) ?? [];
}

/// <summary>The pictures of one running game.</summary>
internal sealed class SpriteShelf
{
    public SpriteShelf()
    {
        PicturePages pages = World.Current.Service<PicturePages>();
        foreach (PictureEntry picture in PictureIndex.Read(World.Current.Folders.Content).Pictures)
        {
            Patch[] patches = [.. picture.Patches.Select(patch => new PackedPatch(patch, picture.Family, pages) { Solid = patch.Solid })];
            var sprite = new Sprite(picture.Name, picture.Pixels, picture.Shown, patches)
            {
                PixelsPerUnit = picture.PixelsPerUnit,
                Border = picture.Border,
                Outside = picture.Outside,
                Foot = picture.Foot,
                Body = picture.Body,
            };
            ByName.Add(sprite.Name, sprite);
            if (!ByFolder.TryGetValue(picture.Folder, out List<Sprite>? folder))
                ByFolder[picture.Folder] = folder = [];
            folder.Add(sprite);
        }
        foreach (Sprite sprite in ByName.Values)
            sprite.Pressed = ByName.GetValueOrDefault(sprite.Name + "_pressed");
    }

    public Dictionary<string, Sprite> ByName { get; } = [];

    public Dictionary<string, List<Sprite>> ByFolder { get; } = [];
}
