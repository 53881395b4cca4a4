namespace Engine.Assets;

/// <summary>The way to servers; tests put their own answers in its place.</summary>
public static class Web
{
    public static HttpClient Client
    {
        get => World.Current.Service<Connection>().Client;
        set => World.Current.Service<Connection>().Client = value;
    }

    private sealed class Connection
    {
        public HttpClient Client { get; set; } = new() { Timeout = TimeSpan.FromSeconds(30) };
    }
}
