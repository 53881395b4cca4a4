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

    /// <summary>All of a folder by name; none if there is no such folder.</summary>
    public static IReadOnlyList<Sprite> InFolder(string folder) => Shelf.ByFolder.GetValueOrDefault(folder) ?? [];
}

/// <summary>The pictures of one running game.</summary>
internal sealed class SpriteShelf
{
    /// <summary>So many pages are read ahead, before they are needed.</summary>
    private const int PagesAhead = 2;

    private readonly PackedPage[] _pages;

    public SpriteShelf()
    {
        string content = World.Current.Folders.Content;
        PictureIndex index = PictureIndex.Read(content);
        _pages = [.. index.Pages.Select(page => new PackedPage(Path.Combine(content, PictureIndex.Folder, page.File), page, PrepareNext))];
        foreach (PictureEntry picture in index.Pictures)
        {
            PageEntry page = index.Pages[picture.Page];
            var uv = new Rect(
                picture.Place.X / page.Width,
                picture.Place.Y / page.Height,
                picture.Shown.Width / page.Width,
                picture.Shown.Height / page.Height);
            var sprite = new Sprite(picture.Name, picture.Pixels, picture.Shown, uv, _pages[picture.Page])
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
        _pages[0].Prepare();
    }

    public Dictionary<string, Sprite> ByName { get; } = [];

    public Dictionary<string, List<Sprite>> ByFolder { get; } = [];

    /// <summary>Pages lie in the order in which a player meets them, so the next ones will be needed soon.</summary>
    private void PrepareNext()
    {
        foreach (PackedPage page in _pages.Where(static page => !page.IsPrepared).Take(PagesAhead))
            page.Prepare();
    }
}
