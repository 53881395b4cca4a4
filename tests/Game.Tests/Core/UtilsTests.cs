using System.Globalization;
using CorvellGame;
using Engine.Testing;

namespace Game.Tests.Core;

public sealed class UtilsTests
{
    /// <summary>One hour ahead of world time, two in summer, as in Berlin; the same on every computer.</summary>
    private static readonly TimeZoneInfo SummerTime = TimeZoneInfo.CreateCustomTimeZone("Test", TimeSpan.FromHours(1), "Test", "Test", "Test", [
        TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 2, 0, 0), 3, 5, DayOfWeek.Sunday),
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 3, 0, 0), 10, 5, DayOfWeek.Sunday))]);

    [TestCase("2026-03-28 23:00", "2026-03-29 00:00", 0, 13, TestName = "midnight before the clocks go forward")]
    [TestCase("2026-03-29 22:00", "2026-03-30 00:00", 1, 14, TestName = "midnight after it")]
    [TestCase("2026-10-24 22:00", "2026-10-25 00:00", 0, 43, TestName = "midnight before the clocks go back")]
    [TestCase("2026-10-25 01:30", "2026-10-25 02:30", 0, 43, TestName = "the hour that comes twice")]
    [TestCase("2026-10-25 23:00", "2026-10-26 00:00", 1, 44, TestName = "midnight after that")]
    [TestCase("2026-12-31 23:00", "2027-01-01 00:00", 5, 1, TestName = "a year that begins on a Friday")]
    [TestCase("2027-01-03 23:00", "2027-01-04 00:00", 1, 2, TestName = "its first Monday")]
    public void LocalTime(string world, string local, int dayOfWeek, int week)
    {
        using var stage = new Stage { Zone = SummerTime };
        stage.Now = Parse(local);
        long now = Utils.GetTimeStamp();

        Assert.That(now, Is.EqualTo(Utils.DateTimeTOTimeStampNoLocal(Parse(world))));
        Assert.That(Utils.TimeStampToDateTime(now), Is.EqualTo(Parse(local)));
        Assert.That(Utils.DateTimeToTimeStamp(Parse(local)), Is.EqualTo(now));
        Assert.That((Utils.GetIndexDayOfWeek(), Utils.GetWeekOfYear()), Is.EqualTo((dayOfWeek, week)));
    }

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
        string restText = Utils.GetDayTimeText(seconds, out string day);

        Assert.That(
            (Utils.GetTimeText(seconds), Utils.GetDayTimeText(seconds), Utils.GetWorkerDayTimeText(seconds), day, restText, Utils.FormatTime(seconds), Utils.GetTimeTextOnlyHour(seconds)),
            Is.EqualTo((time, dayTime, worker, days, rest, minutes, hours)));
    }

    [TestCase("COIN", Define.Currency.COIN)]
    [TestCase("coin", Define.Currency.AD)]
    [TestCase("1", Define.Currency.AD, TestName = "a number is no name")]
    [TestCase("COIN, EXP", Define.Currency.AD)]
    [TestCase(null, Define.Currency.AD)]
    public void NamesOfValues(string? name, Define.Currency value) =>
        Assert.That(Utils.ToEnum(name, Define.Currency.AD), Is.EqualTo(value));

    private static DateTime Parse(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture);
}
