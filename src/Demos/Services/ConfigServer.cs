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

    /// <summary>This file never ends: what it holds comes again and again.</summary>
    public string Endless { get; set; } = "";

    /// <summary>After so many bytes of a file nothing more comes, though the line stays open.</summary>
    public int StallsAfter { get; set; } = int.MaxValue;

    /// <summary>It sends a file from any byte on; otherwise always from the first.</summary>
    public bool KnowsRanges { get; set; } = true;

    /// <summary>The head and the body of each request that had a body.</summary>
    public ConcurrentQueue<(string Head, string Body)> Posted { get; } = new();

    /// <summary>What was asked for since the last look; for a part of a file with that part, such as "a.txt bytes=400-".</summary>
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
                _ = Serve(await _listener.AcceptTcpClientAsync());
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    /// <summary>The path that the client asks for, and the byte from which on.</summary>
    private async Task<(string Path, int From)> Listen(NetworkStream stream)
    {
        const string Range = "Range: ";

        using var reader = new StreamReader(stream, leaveOpen: true);
        string path = await reader.ReadLineAsync() is { } wanted ? wanted.Split(' ')[1][1..] : throw new EndOfStreamException();
        var head = new List<string>();
        while (await reader.ReadLineAsync() is { Length: > 0 } line)
            head.Add(line);
        if (head.Find(line => line.StartsWith("Content-Length:", StringComparison.Ordinal)) is { } length)
        {
            char[] posted = new char[int.Parse(length.Split(':')[1], CultureInfo.InvariantCulture)];
            await reader.ReadBlockAsync(posted);
            Posted.Enqueue((string.Join('\n', head), new string(posted)));
        }
        string? range = head.Find(line => line.StartsWith(Range, StringComparison.Ordinal))?[Range.Length..];
        _asked.Enqueue(range is null ? path : $"{path} {range}");
        return (path, range is null || !KnowsRanges ? 0 : int.Parse(range.Split('=', '-')[1], CultureInfo.InvariantCulture));
    }

    /// <summary>Beside all others: an answer may never end, and some clients open a line to keep it for later.</summary>
    private async Task Serve(TcpClient client)
    {
        using (client)
        {
            try
            {
                NetworkStream stream = client.GetStream();
                (string path, int from) = await Listen(stream);
                await Send(stream, path, from);
            }
            catch (IOException)
            {
                // The client has hung up, perhaps on an answer that it did not like.
            }
        }
    }

    private async Task Send(NetworkStream stream, string path, int from)
    {
        string file = path.Split('?')[0];
        byte[]? found = Files.TryGetValue(file, out string? text) ? Encoding.UTF8.GetBytes(text) : Bytes.GetValueOrDefault(file);
        ReadOnlyMemory<byte> body = (found ?? []).AsMemory(Math.Min(from, found?.Length ?? 0));
        string status = found is null ? "404 Not Found" : from > 0 ? "206 Partial Content" : "200 OK";
        string length = path == Endless ? "" : $"Content-Length: {body.Length}\r\n";
        string range = from > 0 && found is not null ? $"Content-Range: bytes {from}-{found.Length - 1}/{found.Length}\r\n" : "";
        await stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {status}\r\n{length}{range}Connection: close\r\n\r\n"));
        if (body.Length > StallsAfter)
        {
            await stream.WriteAsync(body[..StallsAfter]);
            // Returns when the client hangs up.
            _ = await stream.ReadAsync(new byte[1]);
            return;
        }
        do
            await stream.WriteAsync(path == BreaksOff ? body[..(body.Length / 2)] : body);
        while (path == Endless);
    }
}
