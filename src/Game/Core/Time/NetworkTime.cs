using System.Buffers.Binary;
using System.Net.Sockets;
using Engine;

namespace Quillmere;

/// <summary>One request to a time server. It waits in the background until the answer comes or it is disposed.</summary>
internal sealed class NetworkTime : IDisposable
{
    private const int UsualPort = 123;
    private const int PacketSize = 48;

    /// <summary>Version 4, asked by a client.</summary>
    private const byte Header = 0x23;

    /// <summary>The offset of the transmit time in an answer.</summary>
    private const int Seconds = 40;
    private const int Fraction = 44;

    private static readonly DateTime FirstEra = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly CancellationTokenSource _cancel = new();

    /// <param name="server">A name or an address; another port than the usual one follows after a colon.</param>
    public NetworkTime(string server)
    {
        CancellationToken cancel = _cancel.Token;
        Answer = Task.Run(() => Ask(server, cancel));
    }

    /// <summary>Null: the server gave no time.</summary>
    public Task<DateTime?> Answer { get; }

    /// <summary>Reads an answer; null if it tells no time.</summary>
    internal static DateTime? Read(ReadOnlySpan<byte> answer)
    {
        if (answer.Length < PacketSize)
            return null;
        long seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[Seconds..]);
        // A server that is too busy, or has no time itself, answers with zeros.
        if (seconds == 0)
            return null;
        // The counter starts afresh in 2036.
        if (seconds <= int.MaxValue)
            seconds += 1L << 32;
        double fraction = BinaryPrimitives.ReadUInt32BigEndian(answer[Fraction..]) / (double)uint.MaxValue;
        return FirstEra.AddSeconds(seconds).AddSeconds(fraction);
    }

    /// <summary>Also cancels a request that still waits.</summary>
    public void Dispose()
    {
        if (_cancel.IsCancellationRequested)
            return;
        _cancel.Cancel();
        _cancel.Dispose();
    }

    private static UdpClient? OpenPort()
    {
        try
        {
            return new UdpClient();
        }
        catch (SocketException error)
        {
            Log.Warn($"Cannot open UDP port: {error.Message}");
            return null;
        }
    }

    private static async Task<DateTime?> Ask(string server, CancellationToken cancel)
    {
        using UdpClient? socket = OpenPort();
        if (socket is null)
            return null;
        try
        {
            var address = new Uri("udp://" + server);
            socket.Connect(address.IdnHost, address.Port < 0 ? UsualPort : address.Port);
            byte[] question = new byte[PacketSize];
            question[0] = Header;
            await socket.SendAsync(question, cancel);
            return Read((await socket.ReceiveAsync(cancel)).Buffer);
        }
        catch (Exception error)
        {
            Log.Warn($"Cannot get time via NTP: {error.Message}");
            return null;
        }
    }
}
