namespace Engine.Assets;

/// <summary>A page that the build has packed.</summary>
internal sealed class PackedPage(string path, PageEntry entry) : Page
{
    private int? _texture;

    public override int Texture => _texture ??= Load();

    private int Load()
    {
        IBackend backend = World.Current.Backend;
        int texture = backend.CreateTexture(entry.Width, entry.Height, entry.Repeats);
        backend.FillTexture(texture, entry.Width, entry.Height, pixels => PageFile.Read(path, entry.Width, pixels));
        return texture;
    }
}
