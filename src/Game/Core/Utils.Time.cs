using System.Globalization;
using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellGame;

/// <content>The time, and times in words.</content>
public static partial class Utils
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;
    private const int DaysOfWeek = 7;

    /// <summary>The start of the year 9999. A saved time stamp may be larger than any date.</summary>
    private const long LatestTimeStamp = 253_370_764_800;

    /// <summary>Now, in whole seconds since 1970. Everything that is saved or promised to the player counts by it.</summary>
    public static long GetTimeStamp() => TimeManager.Instance.Timestamp;

    /// <inheritdoc cref="GetTimeStamp"/>
    public static long GetUnixTime() => GetTimeStamp();

    /// <summary>The computer's local time, which may be wrong, in a format such as "HH:mm".</summary>
    public static string GetCurrentTime(string fmt) => Computer.Now.ToString(fmt, CultureInfo.InvariantCulture);

    /// <summary>Negative for a time that is over. Time stamps have 64 bits; a wait has 32, and stops at 68 years.</summary>
    public static int SecondsUntil(long timeStamp) => int.CreateSaturating((Int128)timeStamp - GetTimeStamp());

    /// <summary>Negative for a time to come. Stops at 68 years, like <see cref="SecondsUntil"/>.</summary>
    public static int SecondsSince(long timeStamp) => int.CreateSaturating((Int128)GetTimeStamp() - timeStamp);

    /// <summary>The player's local time, by the offset that the time zone has at that moment.</summary>
    public static DateTime TimeStampToDateTime(long timeStamp)
    {
        DateTime utc = DateTime.UnixEpoch.AddSeconds(Math.Clamp(timeStamp, int.MinValue, LatestTimeStamp));
        return DateTime.SpecifyKind(utc + Computer.Zone.GetUtcOffset(utc), DateTimeKind.Unspecified);
    }

    /// <summary>The time stamp of a local time. An hour that comes twice counts as the second; an hour that is skipped counts on from the one before.</summary>
    public static long DateTimeToTimeStamp(DateTime dateTime)
    {
        var local = DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified);
        return DateTimeTOTimeStampNoLocal(local - Computer.Zone.GetUtcOffset(local));
    }

    /// <summary>The time stamp of a time in UTC.</summary>
    public static long DateTimeTOTimeStampNoLocal(DateTime dateTime) =>
        (long)(DateTime.SpecifyKind(dateTime, DateTimeKind.Utc) - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Of today: Sunday is 0, Saturday 6.</summary>
    public static int GetIndexDayOfWeek() => (int)Now().DayOfWeek;

    /// <summary>The next Monday, at this time of day. On a Monday, a week from now.</summary>
    public static DateTime GetDateTimeWeekFirstDayMon()
    {
        DateTime now = Now();
        return now.AddDays(now.DayOfWeek == DayOfWeek.Sunday ? 1 : DaysOfWeek + 1 - (int)now.DayOfWeek);
    }

    /// <summary>Week 1 is the one with 1 January; weeks begin on Monday.</summary>
    public static int GetWeekOfYear() => WeekOf(Now());

    /// <summary>The <see cref="GetWeekOfYear">number</see> that this week had on its Monday, so that New Year's Day begins no new one.</summary>
    public static int GetWeekOfMonday() => WeekOf(GetDateTimeWeekFirstDayMon().AddDays(-DaysOfWeek));

    /// <summary>"25:01:01", or "59:59" below an hour.</summary>
    public static string GetTimeText(int diTime) =>
        diTime < Hour ? MinutesAndSeconds(diTime) : Text($"{diTime / Hour:D2}:{MinutesAndSeconds(diTime)}");

    /// <summary>"1d 01h", below a day "01:02" in hours and minutes, below an hour "02:05" in minutes and seconds.</summary>
    public static string GetDayTimeText(int time) => time switch
    {
        >= Day => DaysAndHours(time),
        >= Hour => Text($"{time / Hour:D2}:{time % Hour / Minute:D2}"),
        _ => MinutesAndSeconds(time),
    };

    /// <summary>"1d 01h", below a day like <see cref="GetTimeText"/>.</summary>
    public static string GetWorkerDayTimeText(int time) => time >= Day ? DaysAndHours(time) : GetTimeText(time);

    /// <summary>The days, "1d " or nothing, apart from the rest: "01:01:01", or "02:05" when there are neither days nor hours.</summary>
    public static string GetDayTimeText(int time, out string day)
    {
        day = time < Day ? "" : Texts.Get("common.time.days", time / Day) + " ";
        return time < Hour ? MinutesAndSeconds(time) : Text($"{time % Day / Hour:D2}:{MinutesAndSeconds(time)}");
    }

    /// <summary>Minutes, however many, and seconds: "62:05".</summary>
    public static string FormatTime(int time) => Text($"{time / Minute:D2}:{time % Minute:D2}");

    /// <summary>The hours beyond whole days; nothing if there are none.</summary>
    public static string GetTimeTextOnlyHour(int time)
    {
        int hours = time % Day / Hour;
        return hours > 0 ? Text($"{hours}") : "";
    }

    /// <summary>"1h30m", "15m", "2h"; nothing for less than a minute.</summary>
    public static string GetHourText(float hours)
    {
        (int whole, int minutes) = ((int)hours, (int)(hours * 60) % 60);
        return (whole > 0 ? Text($"{whole}h") : "") + (minutes > 0 ? Text($"{minutes}m") : "");
    }

    private static int WeekOf(DateTime date) => CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstDay, DayOfWeek.Monday);

    private static DateTime Now() => TimeStampToDateTime(GetTimeStamp());

    private static string DaysAndHours(int time) => Texts.Get("common.time.days.hours", time / Day, Text($"{time % Day / Hour:D2}"));

    private static string MinutesAndSeconds(int time) => Text($"{time % Hour / Minute:D2}:{time % Minute:D2}");

    private static string Text(FormattableString text) => FormattableString.Invariant(text);
}
