using CorvellGame;

namespace Quillmere;

/// <summary>Where a moment lies among the day's slots of free energy.</summary>
/// <param name="OpenIndex">The slot that can be claimed; -1: none.</param>
/// <param name="OpenSeconds">How long it still can; 0 if none is open.</param>
/// <param name="NextSeconds">Until the next slot begins.</param>
/// <param name="IsLastUsed">The slot that began last was claimed. False before the first of the day.</param>
public readonly record struct EnergySlots(int OpenIndex, int OpenSeconds, int NextSeconds, bool IsLastUsed)
{
    private const int SecondsOfSlot = 7200;
    private const int FirstHour = 8;

    public bool IsOpen => OpenSeconds > 0;

    /// <param name="delays">When the slots begin, in seconds after local midnight, ascending.</param>
    /// <param name="timeStamp">The moment.</param>
    /// <param name="isUsed">Whether the slot with this index was claimed today.</param>
    public static EnergySlots At(IReadOnlyList<int> delays, long timeStamp, Func<int, bool> isUsed)
    {
        DateTime now = Utils.TimeStampToDateTime(timeStamp);
        (int openIndex, int openSeconds, bool isLastUsed) = (-1, 0, false);
        for (int i = 0; i < delays.Count; i++)
        {
            DateTime start = now.Date.AddSeconds(delays[i]);
            if (start.Hour > now.Hour)
                return new EnergySlots(openIndex, openSeconds, SecondsTo(start), isLastUsed);
            isLastUsed = isUsed(i);
            if (-SecondsTo(start) is >= 0 and < SecondsOfSlot and var elapsed && !isLastUsed)
                (openIndex, openSeconds) = (i, SecondsOfSlot - elapsed);
        }
        return new EnergySlots(openIndex, openSeconds, SecondsTo(now.Date.AddDays(1).AddHours(FirstHour)), isLastUsed);

        // By time stamps, so that a countdown is right in the night in which the clocks change.
        int SecondsTo(DateTime local) => int.CreateSaturating(Utils.DateTimeToTimeStamp(local) - timeStamp);
    }
}
