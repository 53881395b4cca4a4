namespace Engine.Assets;

/// <summary>A page that the build has packed.</summary>
/// <param name="path">Of its file.</param>
/// <param name="entry">Its measures.</param>
/// <param name="used">Is told when something on it is drawn for the first time.</param>
internal sealed class PackedPage(string path, PageEntry entry, Action used) : Page
{
    private int? _texture;
    private int? _prepared;

    public override int Texture => _texture ??= Use();

    public bool IsPrepared => _prepared is not null;

    /// <summary>Starts reading the page in the background.</summary>
    public int Prepare()
    {
        if (_prepared is { } known)
            return known;
        IBackend backend = World.Current.Backend;
        int texture = backend.CreateTexture(entry.Width, entry.Height, entry.Repeats);
        backend.FillTexture(texture, entry.Width, entry.Height, pixels => PageFile.Read(path, entry.Width, pixels));
        _prepared = texture;
        return texture;
    }

    private int Use()
    {
        int texture = Prepare();
        used();
        return texture;
    }
}
