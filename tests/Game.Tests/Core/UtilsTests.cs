/*
 * Checks the helpers in Utils and the text extensions: local time and time stamps, times as text,
 * enum names, numbers, files and routines. Nearly every test makes its own Stage, which supplies
 * the clock, the time zone, the frames and the data folder that the helpers read. Small calls
 * without much setup are gathered in SmallWork and run one by one by SmallThings. Routines advance
 * only when the test asks the stage for a frame, so those tests loop until the routine is over.
 */
using System.Globalization;
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;

namespace Game.Tests.Core;

public sealed class UtilsTests
{
    /// <summary>
    /// The columns are world time, Berlin time, day of the week with Sunday as 0, and week of the
    /// year. Weeks begin on Monday and week 1 is the one with January 1, however short: Friday
    /// 2027-01-01 is in week 1 and Monday 2027-01-04 already in week 2. At 02:30 on 2026-10-25,
    /// which comes twice, the later one is meant, in winter time: 01:30 in world time, not 00:30.
    /// </summary>
    [TestCase("2026-03-28 23:00", "2026-03-29 00:00", 0, 13, TestName = "midnight before the clocks go forward")]
    [TestCase("2026-03-29 22:00", "2026-03-30 00:00", 1, 14, TestName = "midnight after it")]
    [TestCase("2026-10-24 22:00", "2026-10-25 00:00", 0, 43, TestName = "midnight before the clocks go back")]
    [TestCase("2026-10-25 01:30", "2026-10-25 02:30", 0, 43, TestName = "the hour that comes twice")]
    [TestCase("2026-10-25 23:00", "2026-10-26 00:00", 1, 44, TestName = "midnight after that")]
    [TestCase("2026-12-31 23:00", "2027-01-01 00:00", 5, 1, TestName = "a year that begins on a Friday")]
    [TestCase("2027-01-03 23:00", "2027-01-04 00:00", 1, 2, TestName = "its first Monday")]
    public void LocalTime(string world, string local, int dayOfWeek, int week)
    {
        // The zone is set before the clock, because Now is given in local time.
        using var stage = new Stage { Zone = Zones.Berlin };
        stage.Now = Parse(local);
        long now = Utils.GetTimeStamp();

        Assert.That(now, Is.EqualTo(Utils.DateTimeTOTimeStampNoLocal(Parse(world))));
        Assert.That(Utils.TimeStampToDateTime(now), Is.EqualTo(Parse(local)));
        Assert.That(Utils.DateTimeToTimeStamp(Parse(local)), Is.EqualTo(now));
        Assert.That((Utils.GetIndexDayOfWeek(), Utils.GetWeekOfYear()), Is.EqualTo((dayOfWeek, week)));
    }

    /// <summary>
    /// The time of day is kept, and a Monday leads to the Monday after it, not to itself:
    /// 2026-06-01 gives 2026-06-08.
    /// </summary>
    [TestCase("2026-06-03 15:30", "2026-06-08 15:30")]
    [TestCase("2026-06-07 00:00", "2026-06-08 00:00")]
    [TestCase("2026-06-01 23:59", "2026-06-08 23:59")]
    public void TheNextMonday(string now, string monday)
    {
        using var stage = new Stage { Now = Parse(now) };

        Assert.That(Utils.GetDateTimeWeekFirstDayMon(), Is.EqualTo(Parse(monday)));
    }

    //       seconds  time        day        worker      days   and rest   minutes    hours
    [TestCase(59, "00:59", "00:59", "00:59", "", "00:59", "00:59", "")]
    [TestCase(3725, "01:02:05", "01:02", "01:02:05", "", "01:02:05", "62:05", "1")]
    [TestCase(86399, "23:59:59", "23:59", "23:59:59", "", "23:59:59", "1439:59", "23")]
    [TestCase(90061, "25:01:01", "1d 01h", "1d 01h", "1d ", "01:01:01", "1501:01", "1")]
    [TestCase(86400, "24:00:00", "1d 00h", "1d 00h", "1d ", "00:00:00", "1440:00", "")]
    public void TimesInWords(int seconds, string time, string dayTime, string worker, string days, string rest, string minutes, string hours)
    {
        // The row for 90061 seconds, which is 86400 + 3600 + 60 + 1, tells the formats apart:
        // GetTimeText counts 25 hours, FormatTime 1501 minutes, and the variant with an out
        // parameter splits off "1d " and leaves 01:01:01. GetTimeTextOnlyHour drops whole days and
        // is empty when no hour is left.
        using var stage = new Stage();
        string restText = Utils.GetDayTimeText(seconds, out string day);

        Assert.That(
            (Utils.GetTimeText(seconds), Utils.GetDayTimeText(seconds), Utils.GetWorkerDayTimeText(seconds), day, restText, Utils.FormatTime(seconds), Utils.GetTimeTextOnlyHour(seconds)),
            Is.EqualTo((time, dayTime, worker, days, rest, minutes, hours)));
    }

    /// <summary>
    /// A name must match exactly, in case too. Anything else, null included, gives the fallback AD.
    /// </summary>
    [TestCase("COIN", Define.Currency.COIN)]
    [TestCase("coin", Define.Currency.AD)]
    [TestCase("1", Define.Currency.AD, TestName = "a number is no name")]
    [TestCase("COIN, EXP", Define.Currency.AD)]
    [TestCase(null, Define.Currency.AD)]
    public void NamesOfValues(string? name, Define.Currency value) =>
        Assert.That(Utils.ToEnum(name, Define.Currency.AD), Is.EqualTo(value));

    /// <summary>
    /// The calls are wrapped in functions because NUnit reads this list before a test has made its
    /// stage. SmallThings makes the stage first and calls them then.
    /// </summary>
    private static IEnumerable<TestCaseData> SmallWork()
    {
        yield return Of("hours and minutes", () => Utils.GetHourText(1.5f), "1h30m");
        yield return Of("minutes alone", () => Utils.GetHourText(0.25f), "15m");
        yield return Of("hours alone", () => Utils.GetHourText(2), "2h");
        yield return Of("no time", () => Utils.GetHourText(0), "");
        // SmallThings sets the zone to UTC, in which a new stage reads noon.
        yield return Of("the computer's time", () => Utils.GetCurrentTime("HH:mm"), "12:00");
        yield return Of("a number", () => Utils.ParserFloat(" 1.5 ", 7), 1.5f);
        // The 7 is the fallback for text that is no number. ToFloat has none and throws, as
        // ACommaIsNoPoint shows.
        yield return Of("a comma is no point", () => Utils.ParserFloat("1,5", 7), 7f);
        yield return Of("a value by its number", () => Utils.ToEnum(1, Define.Currency.AD), Define.Currency.COIN);
        yield return Of("a number without a value", () => Utils.ToEnum(99, Define.Currency.AD), Define.Currency.AD);
        yield return Of("commas", () => Utils.SplitStr("a,,b"), (string[])["a", "", "b"]);
        yield return Of("nothing between commas", () => Utils.SplitStr(""), null);
        // A part counts only if "=" cuts it into exactly two pieces, which may be empty: "b" has
        // one and "c==2" three, so both are dropped.
        yield return Of("pairs", () => Utils.ParseUmengParam("a=1;b;c==2;=;d="), (List<(string, string)>)[("a", "1"), ("", ""), ("d", "")]);
        yield return Of("a digest", () => Utils.Md5Sum("a"), "0cc175b9c0f1b6a831c399e269772661");
        yield return Of("a multiple", () => Utils.CeilNumber(10.1f, 5), 15);
        yield return Of("a multiple already", () => Utils.CeilNumber(10, 5), 10);
        yield return Of("without the second", () => Utils.RemoveAt([1, 2, 3], 1), (int[])[1, 3]);
        // The two offsets are about 0.028 and 0.042 long, one on each side of the limit.
        yield return Of("near", () => Utils.IsVeryClose(new(0, 0), new(0.02f, 0.02f)), true);
        yield return Of("not so near", () => Utils.IsVeryClose(new(0, 0), new(0.03f, 0.03f)), false);
        yield return Of("the longer side", () => Utils.GetScreenHeightSide(), 1920f);
        yield return Of("the shorter side", () => Utils.GetScreenWidthSide(), 1080f);
        yield return Of("numbers in texts", () => ("-5".ToInt(), "5".ToUint(), "1.5".ToFloat(), "True".ToBool()), (-5, 5u, 1.5f, true));
        yield return Of("a copy", () => Utils.DeepCopy<List<int>>([1, 2]), (List<int>)[1, 2]);

        static TestCaseData Of(string name, Func<object?> work, object? result) => new TestCaseData(work, result).SetName(name);
    }

    [TestCaseSource(nameof(SmallWork))]
    public void SmallThings(Func<object?> work, object? result)
    {
        using var stage = new Stage { Zone = TimeZoneInfo.Utc };
        Assert.That(work(), Is.EqualTo(result));
    }

    [Test]
    public void ACommaIsNoPoint() => Assert.That(() => "1,5".ToFloat(), Throws.InstanceOf<FormatException>());

    [TestCase(0, 0)]
    [TestCase(3, 3)]
    public void WaitingForFrames(int count, int frames)
    {
        using var stage = new Stage();
        bool isOver = false;
        Routine.Run(Utils.DoWaitForFrame(count, () => isOver = true));
        int waited = 0;
        // With a count of 0 the routine calls back within Routine.Run, so no frame is drawn and
        // waited stays 0.
        for (; !isOver; waited++)
            stage.Frame();
        Assert.That(waited, Is.EqualTo(frames));
    }

    [Test]
    public void APictureFileIsShown()
    {
        using var stage = new Stage();
        // The blank in the folder's name is escaped in the file address, so SetTexture must undo
        // that to find the file.
        string folder = Path.Combine(Utils.GetDataPath(), "a folder");
        string file = Path.Combine(folder, "dot.png");
        Utils.CreateFile(file, Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=="));
        Image image = new SceneObject("Picture").Add<Image>();

        // The second address leads to no file. The routine must still end, and the first picture
        // must stay.
        foreach (string address in new[] { new Uri(file).AbsoluteUri, Path.Combine(folder, "none.png") })
        {
            Routine showing = Routine.Run(Utils.SetTexture(image, address));
            // NUnit asks again every millisecond, for 5 seconds at most, and each question draws
            // the frame that lets the routine go on.
            Assert.That(() => { stage.Frame(); return showing.IsRunning; }, Is.False.After(5000, 1));
            Assert.That(image.Sprite?.Size, Is.EqualTo(Vector2.One));
        }

        Utils.CopyFile(file, file + ".2");
        // Copying never overwrites, whereas deleting a file that is already gone passes silently.
        Assert.That(() => Utils.CopyFile(file, file + ".2"), Throws.InstanceOf<IOException>());
        Utils.DeleteFile(file);
        Utils.DeleteFile(file);
        Assert.That((Utils.isFileExists(file), Utils.isFileExists(file + ".2")), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// The invariant culture keeps the dates in the test cases independent of the computer's
    /// settings.
    /// </summary>
    private static DateTime Parse(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture);
}
