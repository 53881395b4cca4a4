using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Boot;

/// <summary>A server on this computer that hands out a few files, and notes which were asked for.</summary>
internal sealed class ConfigServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentQueue<string> _asked = new();

    public ConfigServer()
    {
        _listener.Start();
        Address = $"http://{_listener.LocalEndpoint}/";
        Task.Run(Answer);
    }

    /// <summary>Ends with a slash.</summary>
    public string Address { get; }

    /// <summary>The files by their paths.</summary>
    public ConcurrentDictionary<string, string> Files { get; } = new();

    /// <summary>The line drops in the middle of this file.</summary>
    public string BreaksOff { get; set; } = "";

    /// <summary>The head and the body of each request that had a body.</summary>
    public ConcurrentQueue<(string Head, string Body)> Posted { get; } = new();

    /// <summary>What was asked for since the last look.</summary>
    public IReadOnlyList<string> TakeAsked()
    {
        string[] asked = [.. _asked];
        _asked.Clear();
        return asked;
    }

    public void Dispose() => _listener.Dispose();

    private async Task Answer()
    {
        try
        {
            while (true)
            {
                using TcpClient client = await _listener.AcceptTcpClientAsync();
                await Answer(client.GetStream());
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    private async Task Answer(NetworkStream stream)
    {
        using var reader = new StreamReader(stream, leaveOpen: true);
        string path = (await reader.ReadLineAsync())!.Split(' ')[1][1..]; // A client begins with what it wants.
        var head = new List<string>();
        while (await reader.ReadLineAsync() is { Length: > 0 } line)
            head.Add(line);
        if (head.Find(line => line.StartsWith("Content-Length:", StringComparison.Ordinal)) is { } length)
        {
            char[] posted = new char[int.Parse(length.Split(':')[1], CultureInfo.InvariantCulture)];
            await reader.ReadBlockAsync(posted);
            Posted.Enqueue((string.Join('\n', head), new string(posted)));
        }
        _asked.Enqueue(path);
        bool isThere = Files.TryGetValue(path, out string? text);
        byte[] body = Encoding.UTF8.GetBytes(text ?? "");
        await stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {(isThere ? "200 OK" : "404 Not Found")}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(path == BreaksOff ? body.AsMemory(..(body.Length / 2)) : body);
    }
}
