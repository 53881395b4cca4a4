/*
 * Checks when scheduled notices are shown, dropped and clicked. Begin makes a new stage before
 * each test and schedules the notices only once App.Paused is raised, so a test minimises to get
 * them. Run then moves time on, and Shown reads the messages back from the backend, where a
 * missing list counts as empty.
 */
using Engine.Testing;

namespace Engine.Tests.Backends;

public sealed class NoticeTests
{
    private Stage _stage = null!;

    private IEnumerable<string> Shown => _stage.Backend.Notices?.Select(notice => notice.Message) ?? [];

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        App.Paused.Listen(() =>
        {
            // The last call uses number 1 again and takes this one's place: 9.9 seconds after the
            // pause nothing is shown, though 5 have passed.
            Notices.Schedule(1, 5, "", "replaced");
            Notices.Schedule(2, 20, "", "later");
            Notices.Schedule(1, 10, "", "sooner");
        });
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void Each_comes_at_its_time_and_coming_back_drops_all()
    {
        _stage.Minimise();
        _stage.Run(9.9f);
        Assert.That(Shown, Is.Empty);
        _stage.Run(0.2f);
        Assert.That(Shown, Is.EqualTo(["sooner"]));

        _stage.Restore();
        _stage.Run(30);

        Assert.That(Shown, Is.Empty);
    }

    [Test]
    public void Neither_the_computers_sleep_nor_closing_the_window_shows_one()
    {
        _stage.Sleep(TimeSpan.FromHours(1));
        _stage.Frame();
        Assert.That(Shown, Is.Empty);

        _stage.Backend.IsOpen = false;
        _stage.Run(30);
        Assert.That(Shown, Is.Empty);
    }

    [Test]
    public void A_click_names_its_notice_also_if_the_window_was_back_first()
    {
        var clicked = new List<int>();
        Notices.Clicked.Listen(clicked.Add);
        _stage.Minimise();
        _stage.Run(11);
        _stage.Restore();
        _stage.Minimise();
        _stage.Run(21);
        // After 21 seconds both notices are out, so the last entry is the one scheduled as 2. The
        // event carries the backend's number, which must lead back to 2 even after the return.
        int number = _stage.Backend.Notices?[^1].Number ?? 0;

        _stage.Restore();
        _stage.Backend.Events.Add(new DeviceEvent(DeviceEventKind.Notice, Notice: number));
        _stage.Frame();

        Assert.That(clicked, Is.EqualTo([2]));
    }

    [Test]
    public void A_desktop_without_notices_costs_one_line()
    {
        var log = new List<string>();
        Log.Written.Listen(line => log.Add(line.Text));
        _stage.Backend.Notices = null;

        _stage.Minimise();
        _stage.Run(30);

        Assert.That(log, Has.Count.EqualTo(1));
    }
}
