using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The energy of the main island, which comes back by itself.</content>
public sealed partial class DataUser
{
    private const int EnergyAtLevelZero = 77;

    /// <summary>After an absence of more than so many seconds a copy of the save is uploaded.</summary>
    private const int SecondsWorthACopy = 1800;

    private EnergyRefill? _refill;

    /// <summary>Seconds until the next point; 0 while nothing is missing.</summary>
    public int energyTime => _refill?.SecondsLeft ?? 0;

    /// <summary>0: nothing is missing. It is right during a pause too.</summary>
    public int SecondsUntilFullEnergy => Refill.SecondsUntilFull;

    private static int Interval => Math.Max(1, (int)(FestivalLimitManager.Instance.GetEnergyIncreaseRefillRateFactor() * EnergyRefill.SecondsForEnergy));

    private EnergyRefill Refill => _refill ??= new EnergyRefill(dataUserSave, static () => Interval);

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
        if (Refill.IsCounting)
            return;
        DataUserSave save = dataUserSave;
        int elapsed = Refill.SecondsPaused;
        bool wasFull = save.curEnergy >= save.energy;
        Refill.Resume();
        if (save.offlineTime <= 0)
            return;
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
        Run(EnergyTimeUpdate());
        Listen(EventDefine.APPLICATION_PAUSE, ApplicationPause);
        Listen(EventDefine.APPLICATION_FOCUS, UpdateEnergy);
    }

    private IEnumerator<Wait> EnergyTimeUpdate()
    {
        Action addPoint = () => UpdateEnergy(1, onlyData: false, Define.CurrencyChangeType.UNKNOW, null);
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (!Refill.IsCounting)
                continue;
            Refill.CountOneSecond(addPoint);
            EventDefine.ENERGY_TIME_UPDATE.Send();
        }
    }

    private void ApplicationPause()
    {
        Refill.Pause();
        Save();
    }
}
