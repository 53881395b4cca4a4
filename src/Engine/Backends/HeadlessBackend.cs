namespace Engine.Backends;

/// <summary>A window that nobody sees: events come from the test, sounds go into a list.</summary>
public sealed class HeadlessBackend(int width, int height) : IBackend
{
    private int _textures;

    public (int Width, int Height) Window { get; set; } = (width, height);

    /// <summary>What the next frame will read.</summary>
    public List<DeviceEvent> Events { get; } = [];

    public bool Read(List<DeviceEvent> events)
    {
        events.AddRange(Events);
        Events.Clear();
        return true;
    }

    public int CreateTexture(int width, int height, bool repeat) => ++_textures;

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
    }

    public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches)
    {
    }

    public int Play(string soundFile, float volume, bool endless) => 0;

    public void SetSound(int playing, float volume, bool paused)
    {
    }

    public void Dispose()
    {
    }
}
