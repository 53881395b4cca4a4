/*
 * Checks where the game's time comes from: a time server asked over UDP, or the computer's clock
 * if no usable answer arrives. Ask writes the server into the settings and counts the notices in
 * _known; the answer is fetched in the background and takes effect with the next frame. The
 * remaining tests cover sleep, a clock that is set by hand, and a repeated request.
 */
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using CorvellGame;
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Core;

public sealed class TimeManagerTests
{
    /// <summary>
    /// Seconds since 1970 on the Stage's clock at the start; a test that falls back on the
    /// computer's time expects this value.
    /// </summary>
    private const int Noon = 1780315200;

    private Stage _stage = null!;
    private int _known;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage { AsksForTime = true };
        _known = 0;
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// NTP counts seconds from 1900, so 2208988800 is taken off: 3913244288 becomes 1704255488. A
    /// count of 1 belongs to the next round and gets 2^32 added first. A zero count or a short
    /// answer falls back to the computer.
    /// </summary>
    [TestCase("E93F5E80 80000000", 1704255488, TestName = "half a second is cut off")]
    [TestCase("00000001 00000000", 2085978497, TestName = "the counter began afresh in 2036")]
    [TestCase("00000000 00000000", Noon, TestName = "a server without the time")]
    [TestCase("", Noon, TestName = "an answer that is too short")]
    public void TheAnswerOfAServer(string sentAt, int time)
    {
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        Task answer = Task.Run(async () =>
        {
            UdpReceiveResult question = await server.ReceiveAsync();
            // An NTP question has 48 bytes, and 0x23 stands for version 4 and client mode.
            Assert.That((question.Buffer.Length, question.Buffer[0]), Is.EqualTo((48, 0x23)));
            // The server's sending time sits in the last eight bytes, after the first 40.
            byte[] reply = [.. new byte[40], .. Convert.FromHexString(sentAt.Replace(" ", ""))];
            await server.SendAsync(reply, question.RemoteEndPoint);
        });
        Ask($"127.0.0.1:{((IPEndPoint)server.Client.LocalEndPoint!).Port}");
        // Waiting also brings a failed check inside the server's task to light. After that the
        // manager must have its answer before the frame can pass it on.
        Assert.That(answer.Wait(TimeSpan.FromSeconds(30)), "the server is asked");
        TimeManager.Instance.Answer.Wait();
        _stage.Frame();

        Assert.That((_known, Utils.GetTimeStamp()), Is.EqualTo((1, time)));
    }

    [Test]
    public void WithoutAnAnswerTheComputersTimeComesAfterThreeSeconds()
    {
        // The port is bound but nobody replies, so only the time limit can end the wait.
        using var silent = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        Ask($"127.0.0.1:{((IPEndPoint)silent.Client.LocalEndPoint!).Port}");
        int failures = 0;
        TimeManager.Instance.OnTimeRequestError.Listen(() => failures++);

        _stage.Run(2.9f);
        Assert.That(_known, Is.Zero);
        _stage.Run(0.2f);
        Assert.That((_known, Utils.GetTimeStamp()), Is.EqualTo((1, Noon + 3)));
        Assert.That(failures, Is.EqualTo(1));

        // The jump of a year must not reach the game: its time goes on from the elapsed 8.1
        // seconds, which gives Noon + 8.
        _stage.Now = _stage.Now.AddYears(1);
        _stage.Run(5);
        Assert.That((_known, Utils.GetTimeStamp()), Is.EqualTo((1, Noon + 8)), "the computer's clock was moved");
    }

    [Test]
    public void AnAsleepComputerIsAPauseForTheGame()
    {
        _stage.AsksForTime = false;
        List<long> times = [];
        App.Paused.Listen(() => times.Add(Utils.GetTimeStamp()));
        App.Resumed.Listen(() => times.Add(Utils.GetTimeStamp()));
        _stage.Run(1);
        // Fifty seconds count as a long frame, so no pause is reported, but they do count: 1 + 50
        // + 1 makes 52. Ten hours are a pause, reported with the times before and after.
        _stage.Sleep(TimeSpan.FromSeconds(50));
        _stage.Run(1);
        Assert.That((times.Count, Utils.GetTimeStamp()), Is.EqualTo((0, Noon + 52)), "a long frame is none");

        _stage.Sleep(TimeSpan.FromHours(10));
        _stage.Frame();
        Assert.That(times, Is.EqualTo([Noon + 52, Noon + 52 + 36000]));
    }

    [Test]
    public void WhoSetsTheTimeOfARunningGameIsLedToSleep()
    {
        _stage.AsksForTime = false;
        _stage.Frame();
        _stage.Now = _stage.Now.AddHours(1);
        // Setting Now in a running game makes Frame throw, with a message that names Sleep; after
        // a restart the new time is accepted.
        Assert.That(_stage.Frame, Throws.InvalidOperationException.With.Message.Contains(nameof(Stage.Sleep)));
        _stage.Restart();
        Assert.That(_stage.Frame, Throws.Nothing);
    }

    [TestCase("no such server")]
    [TestCase("")]
    [TestCase(null)]
    public void WithoutAServerTheComputersTimeComesAtOnce(string? server)
    {
        Ask(server);
        // Even without a server the notice waits for a frame, so a listener added right after the
        // request misses nothing.
        Assert.That(_known, Is.Zero);
        TimeManager.Instance.Answer.Wait();
        _stage.Frame();

        Assert.That((_known, Utils.GetTimeStamp()), Is.EqualTo((1, Noon)));
    }

    [Test]
    public void WhoeverWaitsForTheTimeIsToldOnce()
    {
        Ask("");
        TimeManager time = TimeManager.Instance;
        _stage.Frame();
        int again = 0;
        time.Reset();
        Assert.That(time.IsTimeInitialized, Is.False);
        time.OnTimeInitialized.Listen(() => again++);
        _stage.Frame();
        // After Reset the new listener is told, while the earlier one stays at 1 and is not called
        // a second time.
        Assert.That((time.IsTimeInitialized, _known, again), Is.EqualTo((true, 1, 1)));

        _stage.Run(0.5f);
        DateTime noon = DateTime.UnixEpoch.AddSeconds(Noon);
        Assert.That((time.Date - noon).TotalSeconds, Is.InRange(0.5, 0.6));
        Assert.That((time.Milliseconds / 1000) - Noon, Is.EqualTo((time.Date - noon).TotalSeconds).Within(0.002));

        List<string> lines = [];
        Log.Written.Listen(line => lines.Add(line.Text));
        time.OnDebugTime();
        Assert.That(lines, Has.Count.EqualTo(3));
        Assert.That(lines[0], Is.EqualTo(string.Create(CultureInfo.InvariantCulture, $"lastSytemUptime: {TimeManager.GetSystemUptime()}")));
        Assert.That(lines[2], Is.EqualTo(string.Create(CultureInfo.InvariantCulture, $"ntpDate: {time.Date}")));
    }

    private void Ask(string? server)
    {
        // The doubled braces insert the value, single ones are plain JSON. A null server is
        // written without quotes, so it differs from an empty name.
        File.WriteAllText(Path.Combine(App.DataFolder, "settings.json"), $$"""{ "NtpServer": {{(server is null ? "null" : $"\"{server}\"")}} }""");
        TimeManager.Instance.OnTimeInitialized.Listen(() => _known++);
    }
}
