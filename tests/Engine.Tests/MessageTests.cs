/*
 * Sends messages and checks who hears them, in which order, and where an error in a listener ends
 * up. Listeners are added either to the message itself or through a component, which takes its
 * listener along when it is destroyed. Tests note what was heard in _log, which Clear empties
 * before each of them.
 */
namespace Engine.Tests;

public sealed class MessageTests : StageTests
{
    private static readonly Message<int> JarsStored = new("jars_stored");

    private readonly List<string> _log = [];

    [SetUp]
    public void Clear() => _log.Clear();

    [Test]
    public void Listeners_run_in_the_order_they_came_until_their_component_ends()
    {
        Probe first = new SceneObject("first").Add<Probe>();
        first.Listen(JarsStored, jars => _log.Add($"first {jars}"));
        // This listener belongs to no component, so it still hears the second message.
        JarsStored.Listen(jars => _log.Add($"second {jars}"));

        JarsStored.Send(3);
        first.Destroy();
        JarsStored.Send(4);

        Assert.That(_log, Is.EqualTo(new[] { "first 3", "second 3", "second 4" }));
    }

    [Test]
    public void Listeners_that_come_or_go_while_a_message_is_on_its_way()
    {
        Probe victim = new SceneObject("victim").Add<Probe>();
        // In the first round the victim is gone before its turn, and the newcomer has to wait for
        // the next message. The second round adds another newcomer, which waits as well, so only
        // one entry is logged.
        JarsStored.Listen(_ =>
        {
            victim.Destroy();
            JarsStored.Listen(_ => _log.Add("newcomer"));
        });
        victim.Listen(JarsStored, _ => _log.Add("victim"));

        JarsStored.Send(1);
        Assert.That(_log, Is.Empty);

        JarsStored.Send(1);
        Assert.That(_log, Is.EqualTo(new[] { "newcomer" }));
    }

    [Test]
    public void A_listener_that_throws_reaches_the_sender_and_the_log_once()
    {
        // The error passes through two sends on its way out and is still logged once. The single
        // entry also shows that the listener after the failing one did not run.
        var outer = new Message("outer");
        outer.Listen(() => JarsStored.Send(1));
        JarsStored.Listen(_ => throw new InvalidOperationException("oops"));
        JarsStored.Listen(_ => _log.Add("later listener"));
        Log.Written.Listen(line => _log.Add(line.Text));

        Assert.That(outer.Send, Throws.InvalidOperationException);

        Assert.That(_log, Has.Count.EqualTo(1));
        Assert.That(_log[0], Does.StartWith("消息执行异常 jars_stored System.InvalidOperationException: oops"));
    }

    [Test]
    public void Who_cannot_write_a_line_of_the_log_down_harms_nobody()
    {
        // The refusal does not reach whoever writes the line, nor the next listener. It comes out
        // of the next frame instead.
        Log.Written.Listen(_ => throw new InvalidOperationException("refused"));
        Log.Written.Listen(line => _log.Add(line.Text));

        Log.Info("a line");

        Assert.That(_log, Is.EqualTo(new[] { "a line" }));
        Assert.That(Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo("refused"), "A test hears of it.");
    }

    [Test]
    public void One_name_with_two_types_is_refused()
    {
        JarsStored.Listen(_ => { });
        Assert.That(() => new Message<string>("jars_stored").Send("three"), Throws.InvalidOperationException.With.Message.Contains("jars_stored"));
    }
}
