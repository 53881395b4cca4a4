using CorvellGame;

namespace Quillmere;

/// <summary>The part of a saved record that an <see cref="EnergyRefill"/> works on.</summary>
public interface IEnergyRecord
{
    /// <summary>How much energy comes back by itself.</summary>
    int energy { get; }

    int curEnergy { get; set; }

    /// <summary>Up to here energy has been counted; 0: never.</summary>
    long offlineTime { get; set; }

    /// <summary>Seconds that were left until the next point at <see cref="offlineTime"/>.</summary>
    int energyTime { get; set; }
}

/// <summary>
/// Lets energy come back, one point after the other, while the game runs and while it does not. Each save notes up to which
/// second it has been counted, so nothing is counted twice or lost, however the game ends.
/// </summary>
/// <param name="record">Where the energy is kept.</param>
/// <param name="interval">The seconds for one point at this moment.</param>
public sealed class EnergyRefill(IEnergyRecord record, Func<int> interval)
{
    /// <summary>The interval on an ordinary day.</summary>
    public const int SecondsForEnergy = 180;

    /// <summary>Between <see cref="Resume"/> and <see cref="Pause"/>.</summary>
    public bool IsCounting { get; private set; }

    /// <summary>Seconds until the next point; 0 while nothing is missing, and in a pause.</summary>
    public int SecondsLeft { get; private set; }

    /// <summary>0: nothing is missing. In a pause it is counted from the beginning of the pause.</summary>
    public int SecondsUntilFull
    {
        get
        {
            int missing = record.energy - record.curEnergy;
            int untilNext = IsCounting ? SecondsLeft : record.energyTime;
            return missing <= 0 ? 0 : (untilNext > 0 ? untilNext : interval()) + ((missing - 1) * interval());
        }
    }

    /// <summary>How long the pause has lasted. A clock that went back takes nothing away.</summary>
    public int SecondsPaused => IsCounting || record.offlineTime <= 0 ? 0 : Math.Max(0, Utils.SecondsSince(record.offlineTime));

    private bool IsFull => record.curEnergy >= record.energy;

    /// <summary>Adds what came back in the pause, and counts on. The owner saves.</summary>
    public void Resume()
    {
        if (!IsCounting && !IsFull && record.offlineTime > 0)
            CatchUp(SecondsPaused);
        IsCounting = true;
    }

    /// <summary>The owner saves.</summary>
    public void Pause()
    {
        Note();
        IsCounting = false;
        SecondsLeft = 0;
    }

    /// <summary>Writes into the record how far it has counted. Call it before each save.</summary>
    public void Note()
    {
        if (!IsCounting)
            return;
        record.offlineTime = Utils.GetTimeStamp();
        record.energyTime = SecondsLeft;
    }

    /// <param name="addPoint">Runs when a point is due; it adds, saves and tells.</param>
    public void CountOneSecond(Action addPoint)
    {
        if (SecondsLeft <= 0)
        {
            SecondsLeft = IsFull ? 0 : interval();
            return;
        }
        SecondsLeft--;
        if (SecondsLeft == 0)
            addPoint();
        if (IsFull)
            SecondsLeft = 0;
    }

    private void CatchUp(int elapsed)
    {
        int seconds = interval();
        // On a boost day the interval may have become shorter than what was left of it.
        int countedBefore = record.energyTime <= 0 ? 0 : Math.Max(0, (record.energyTime <= seconds ? seconds : SecondsForEnergy) - record.energyTime);
        (long points, long rest) = Math.DivRem((long)elapsed + countedBefore, seconds);
        record.curEnergy = (int)Math.Min(record.curEnergy + points, record.energy);
        SecondsLeft = IsFull ? 0 : seconds - (int)rest;
    }
}
