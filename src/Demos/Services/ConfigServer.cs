using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quillmere.Demos;

/// <summary>A server on this computer that hands out a few files, and notes which were asked for.</summary>
public sealed class ConfigServer : IDisposable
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

    /// <summary>The same for files that are no text.</summary>
    public ConcurrentDictionary<string, byte[]> Bytes { get; } = new();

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
                try
                {
                    await Answer(client.GetStream());
                }
                catch (IOException)
                {
                    // The client has hung up on an answer that it did not like.
                }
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
        string path = await reader.ReadLineAsync() is { } wanted ? wanted.Split(' ')[1][1..] : "";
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
        string file = path.Split('?')[0];
        byte[]? found = Files.TryGetValue(file, out string? text) ? Encoding.UTF8.GetBytes(text) : Bytes.GetValueOrDefault(file);
        (bool isThere, byte[] body) = (found is not null, found ?? []);
        await stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {(isThere ? "200 OK" : "404 Not Found")}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(path == BreaksOff ? body.AsMemory(..(body.Length / 2)) : body);
    }
}
