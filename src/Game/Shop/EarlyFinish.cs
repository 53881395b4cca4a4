using CorvellGame;

namespace Quillmere;

/// <summary>The offer to end a wait now, on whichever board: its price falls with the time that is left, and it is taken once at most.</summary>
/// <param name="seconds">That are left.</param>
/// <param name="finish">Ends the wait.</param>
/// <param name="isDay">The price counts by days and not by hours.</param>
public sealed class EarlyFinish(int seconds, Action finish, bool isDay)
{
    private Action? _finish = finish;

    /// <summary>When the wait ends by itself, in seconds since 1970.</summary>
    public long End { get; set; } = Utils.GetTimeStamp() + seconds;

    public int SecondsLeft => Math.Max(0, Utils.SecondsUntil(End));

    /// <summary>0 for the last seconds.</summary>
    public int Crystals => isDay ? ConstantsManager.Instance.CalBaseDayKillCdNeedDiamond(SecondsLeft) : ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(SecondsLeft);

    /// <summary>Takes the crystals. False if the player has too few.</summary>
    /// <param name="place">Where it happens, for the report.</param>
    /// <param name="kind">What waits, for the report.</param>
    public bool TryPay(string place, string kind)
    {
        int price = Crystals;
        if (price <= 0)
            return true;
        if (DataUser.Instance.dataUserSave.crystal < price)
            return false;
        GamingData.WorkerRubyTiming.Send(place);
        DataUser.Instance.UpdateCrystal(-price, onlyData: false, Define.CurrencyChangeType.SPEEDUP, kind);
        return true;
    }

    /// <summary>Ends the wait, unless the offer was taken or withdrawn before.</summary>
    public void Take()
    {
        Action? taken = _finish;
        Withdraw();
        taken?.Invoke();
    }

    public void Withdraw() => _finish = null;
}
