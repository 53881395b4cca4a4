using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The island's own energy. It is counted while the island is shown, and catches up at each arrival.</content>
public sealed partial class DataEventLand
{
    private EnergyRefill? _refill;

    /// <summary>Null while the player is not on the island.</summary>
    private Routine? _counting;

    /// <summary>Seconds until the next point; 0 while nothing is missing.</summary>
    public int energyTime => Refill.SecondsLeft;

    /// <summary>From now, wherever the player is; 0: it is full.</summary>
    public int SecondsUntilFullEnergy => Math.Max(0, Refill.SecondsUntilFull - Refill.SecondsPaused);

    private EnergyRefill Refill => _refill ??= new EnergyRefill(datasave, static () => EnergyRefill.SecondsForEnergy);

    public int GetEnergyTime() => energyTime;

    /// <summary>Gifts may lift energy above what comes back by itself. Spending more than there is leaves 0, so callers check first.</summary>
    /// <param name="num">What comes in, or goes out below 0.</param>
    /// <param name="onlyData">The caller shows the new sum itself, mostly after an animation.</param>
    /// <param name="changeType">What for.</param>
    public void UpdateEnergy(int num, bool onlyData, Define.CurrencyChangeType changeType)
    {
        datasave.curEnergy = Math.Max(0, Utils.CappedSum(datasave.curEnergy, num));
        Save();
        if (num < 0)
            WalletAnalytics.EventEnergySpent(-num, changeType);
        if (!onlyData)
            EventDefine.EVENT_ENERGY_UPDATED.Send(datasave.curEnergy);
    }

    private void StartEnergy()
    {
        Listen(EventDefine.LAND_GAME_START, EnterGame);
        Listen(EventDefine.LAND_GAME_LEAVE, LeaveGame);
        Listen(EventDefine.APPLICATION_PAUSE, ApplicationPause);
        Listen(EventDefine.APPLICATION_FOCUS, ApplicationFocus);
    }

    private void EnterGame()
    {
        _counting ??= Run(EnergyTimeUpdate());
        ApplicationFocus();
    }

    private void LeaveGame()
    {
        ApplicationPause();
        _counting?.Stop();
        _counting = null;
    }

    private void ApplicationPause()
    {
        if (Refill.IsCounting)
            Change(Refill.Pause);
    }

    private void ApplicationFocus()
    {
        if (_counting is null)
            return;
        Change(Refill.Resume);
        EventDefine.EVENT_ENERGY_UPDATED.Send(datasave.curEnergy);
        EventDefine.EVENT_ENERGY_TIME_UPDATE.Send();
    }

    private IEnumerator<Wait> EnergyTimeUpdate()
    {
        Action addPoint = () => UpdateEnergy(1, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (!Refill.IsCounting)
                continue;
            Refill.CountOneSecond(addPoint);
            EventDefine.EVENT_ENERGY_TIME_UPDATE.Send();
        }
    }
}
