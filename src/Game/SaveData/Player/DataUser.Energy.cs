using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>
/// Energy comes back by itself, one point after the other, while the game runs and while it does not. Each save notes up to
/// which second it has been counted, so nothing is counted twice or lost, however the game ends.
/// </content>
public sealed partial class DataUser
{
    private const int EnergyAtLevelZero = 77;
    private const int SecondsForEnergy = 180;

    /// <summary>After an absence of more than so many seconds a copy of the save is uploaded.</summary>
    private const int SecondsWorthACopy = 1800;

    private bool _countsEnergy;

    /// <summary>Seconds until the next point; 0 while nothing is missing.</summary>
    public int energyTime { get; private set; }

    /// <summary>0: nothing is missing. It is right during a pause too.</summary>
    public int SecondsUntilFullEnergy
    {
        get
        {
            int missing = dataUserSave.energy - dataUserSave.curEnergy;
            int untilNext = _countsEnergy ? energyTime : dataUserSave.energyTime;
            return missing <= 0 ? 0 : (untilNext > 0 ? untilNext : Interval) + ((missing - 1) * Interval);
        }
    }

    private static int Interval => Math.Max(1, (int)(BoostDayFactors.Energy * SecondsForEnergy));

    public int GetEnergyTime() => energyTime;

    /// <summary>Each level lets more energy come back.</summary>
    public void UpdateMaxEnergy(int userLevel)
    {
        Change(save => save.energy = userLevel + EnergyAtLevelZero);
        EventDefine.ENERGY_UPDATED.Send(dataUserSave.curEnergy);
    }

    /// <summary>Counts what came back since energy was last counted.</summary>
    internal void UpdateEnergy()
    {
        if (_countsEnergy)
            return;
        DataUserSave save = dataUserSave;
        if (save.offlineTime <= 0)
        {
            _countsEnergy = true;
            return;
        }
        // A clock that went back takes nothing away.
        int elapsed = Math.Max(0, Utils.SecondsSince(save.offlineTime));
        bool wasFull = save.curEnergy >= save.energy;
        if (!wasFull)
            CatchUp(elapsed);
        _countsEnergy = true;
        Save();

        EventDefine.TRIGGER_GREETING.Send(elapsed);
        if (elapsed > SecondsWorthACopy)
            EventDefine.STORE_USER_DATA.Send(StorageType.Offline);
        if (wasFull)
            return;
        EventDefine.ENERGY_UPDATED.Send(save.curEnergy);
        EventDefine.ENERGY_TIME_UPDATE.Send();
    }

    private void StartEnergy()
    {
        energyTime = 0;
        Run(EnergyTimeUpdate());
        Listen(EventDefine.APPLICATION_PAUSE, ApplicationPause);
        Listen(EventDefine.APPLICATION_FOCUS, UpdateEnergy);
    }

    private IEnumerator<Wait> EnergyTimeUpdate()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (_countsEnergy)
                CountOneSecond();
        }
    }

    private void CountOneSecond()
    {
        DataUserSave save = dataUserSave;
        if (energyTime <= 0)
        {
            energyTime = save.curEnergy < save.energy ? Interval : 0;
            EventDefine.ENERGY_TIME_UPDATE.Send();
            return;
        }
        energyTime--;
        if (energyTime == 0)
            UpdateEnergy(1, onlyData: false, Define.CurrencyChangeType.UNKNOW, null);
        if (save.curEnergy >= save.energy)
            energyTime = 0;
        EventDefine.ENERGY_TIME_UPDATE.Send();
    }

    private void CatchUp(int elapsed)
    {
        DataUserSave save = dataUserSave;
        int interval = Interval;
        // On a boost day the interval may have become shorter than what was left of it.
        int countedBefore = save.energyTime <= 0 ? 0 : Math.Max(0, (save.energyTime <= interval ? interval : SecondsForEnergy) - save.energyTime);
        (long points, long rest) = Math.DivRem((long)elapsed + countedBefore, interval);
        save.curEnergy = (int)Math.Min(save.curEnergy + points, save.energy);
        energyTime = save.curEnergy < save.energy ? interval - (int)rest : 0;
    }

    private void ApplicationPause()
    {
        Save();
        _countsEnergy = false;
        energyTime = 0;
    }

    private void NoteEnergy()
    {
        if (!_countsEnergy)
            return;
        dataUserSave.offlineTime = Utils.GetTimeStamp();
        dataUserSave.energyTime = energyTime;
    }
}
