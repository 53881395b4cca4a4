using CorvellGame;

namespace Quillmere;

/// <content>
/// The wallet. Each change is complete and saved before it is announced. Amounts above 0 come in, those below go out.
/// Spending more than there is leaves 0, so callers check first. Sums stop at the largest number.
/// </content>
public sealed partial class DataUser
{
    private const int WorkersWithExtra = 3;
    private const int Workers = 2;

    /// <param name="num">What comes in, or goes out below 0.</param>
    /// <param name="onlyData">The caller shows the new sum itself, mostly after an animation.</param>
    /// <param name="changeType">What for.</param>
    /// <param name="extrasParam">More about that, for the analytics.</param>
    /// <param name="pieceId">What was bought.</param>
    public void UpdateCoin(int num, bool onlyData, Define.CurrencyChangeType changeType, object? extrasParam = null, string pieceId = "")
    {
        DataUserSave save = dataUserSave;
        save.coin = Math.Max(0, Utils.CappedSum(save.coin, num));
        bool isMuch = false;
        if (num <= 0)
        {
            save.addDayCoin -= num;
            isMuch = !save.addDayCoinFlag && save.addDayCoin >= 100;
            save.addDayCoinFlag |= isMuch;
        }
        Save();

        Tell(() => TellOfChange(num, Define.Currency.COIN));
        if (num <= 0)
            WalletAnalytics.CoinsSpent(-num, changeType, extrasParam, pieceId);
        if (isMuch)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_COIN_100_ONE_DAY, AttributionEvents.AF_COIN_100_ONE_DAY);
        TAEvent.SendUserProps(TAEventType.ADD, TAEvent.USER_COIN, num);
        if (!onlyData)
            Tell(() => EventDefine.COIN_UPDATED.Send(save.coin));
    }

    /// <inheritdoc cref="UpdateCoin"/>
    public void UpdateCrystal(int num, bool onlyData, Define.CurrencyChangeType changeType, object? extrasParam = null, string pieceId = "")
    {
        DataUserSave save = dataUserSave;
        save.crystal = Math.Max(0, Utils.CappedSum(save.crystal, num));
        bool isMuch = false;
        if (num <= 0)
        {
            save.addDayCrystal -= num;
            isMuch = !save.addDayCrystalFlag && save.addDayCrystal >= 60;
            save.addDayCrystalFlag |= isMuch;
        }
        Save();

        Tell(() => TellOfChange(num, Define.Currency.CRYSTAL));
        if (num <= 0)
            WalletAnalytics.GemsSpent(-num, save.crystal, changeType, extrasParam, pieceId);
        if (isMuch)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_RUBY_60_ONE_DAY, AttributionEvents.AF_RUBY_60_ONE_DAY);
        TAEvent.SendUserProps(TAEventType.ADD, TAEvent.USER_RUBY, num);
        if (!onlyData)
            Tell(() => EventDefine.CRYSTAL_UPDATED.Send(save.crystal));
    }

    /// <summary>Gifts may lift energy above what comes back by itself.</summary>
    /// <inheritdoc cref="UpdateCoin"/>
    public void UpdateEnergy(int num, bool onlyData, Define.CurrencyChangeType changeType, object? extrasParam = null)
    {
        _ = extrasParam;
        DataUserSave save = dataUserSave;
        save.curEnergy = Math.Max(0, Utils.CappedSum(save.curEnergy, num));
        bool isMuch = false;
        if (num < 0)
        {
            save.addDayEnergy -= num;
            isMuch = !save.addDayEnergyFlag && save.addDayEnergy >= 180;
            save.addDayEnergyFlag |= isMuch;
        }
        Save();

        Tell(() => TellOfChange(num, Define.Currency.ENERGY));
        if (num < 0)
            WalletAnalytics.EnergySpent(-num, changeType);
        if (isMuch)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_ENERGY_180_ONE_DAY, AttributionEvents.AF_ENERGY_180_ONE_DAY);
        if (!onlyData)
            Tell(() => EventDefine.ENERGY_UPDATED.Send(save.curEnergy));
    }

    /// <summary>At the highest level nothing is added any more, but it is announced all the same.</summary>
    /// <inheritdoc cref="UpdateCoin"/>
    public void UpdateExp(int num, bool onlyData)
    {
        if (!LevelManager.Instance.IsCanUpgrade())
        {
            Tell(() => EventDefine.EXP_UPDATED.Send(num));
            return;
        }
        Change(save => save.exp = Math.Max(0, Utils.CappedSum(save.exp, num)));
        if (!onlyData)
            Tell(() => EventDefine.EXP_UPDATED.Send(num));
        TAEvent.SendUserProps(TAEventType.SET, TAEvent.USER_EXP, dataUserSave.exp);
    }

    public void SetRewardedLevel(int level) => Change(save => save.rewardedLevel = level);

    public void SetUnshownFrom(int level) => Change(save => save.unshownFrom = level);

    public void SetUnshownRecipes(bool areUnshown) => Change(save => save.hasUnshownRecipes = areUnshown);

    public void SetUnshownMaxLevelTip(bool isUnshown) => Change(save => save.hasUnshownMaxLevelTip = isUnshown);

    /// <inheritdoc cref="UpdateCoin"/>
    public void UpdateMana(int num, bool onlyData)
    {
        Change(save => save.mana = Math.Max(0, Utils.CappedSum(save.mana, num)));
        if (!onlyData)
            Tell(() => EventDefine.MANA_UPDATED.Send(dataUserSave.mana));
    }

    /// <summary>Takes a worker for a job or gives one back. Call it after the job has begun, and after it has ended.</summary>
    /// <param name="num">1 or -1.</param>
    /// <param name="onlyData">No message is sent.</param>
    public void UpdateWorker(int num, bool onlyData)
    {
        DataUserSave save = dataUserSave;
        int busy = GameManager.Instance.GetWorkerWithWorking();
        if (num <= 0 || busy < save.worker)
            Change(changed => changed.curWorker = FreeWorkers(changed.curWorker + num, busy, changed.worker));
        else
            onlyData = false;
        if (!onlyData)
            Tell(() => EventDefine.WORKER_UPDATED.Send(save.curWorker));
        UIMap? board = UIMap.Current;
        if (board != null)
            Tell(board.TellOfRedWorkers);
    }

    /// <summary>The extra worker comes (1) or goes (0 or less). If he is there already, his coming changes nothing.</summary>
    public void UpdateMaxWorker(int num)
    {
        bool comes = num > 0;
        if (comes && dataUserSave.worker == WorkersWithExtra)
            return;
        Change(save => save.worker = comes ? WorkersWithExtra : Workers);
        UpdateWorker(comes ? 1 : -1, onlyData: comes);
    }

    /// <summary>Counts the ads watched today.</summary>
    public void UpdateRewardAD(int num)
    {
        DataUserSave save = dataUserSave;
        save.addDayRewardAD += num;
        bool isMuch = !save.addDayRewardADFlag && save.addDayRewardAD > 5;
        save.addDayRewardADFlag |= isMuch;
        Save();
        if (isMuch)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_REWARDAD_6_ONE_DAY, AttributionEvents.AF_REWARDAD_6_ONE_DAY);
    }

    /// <summary>Puts ingredients into the larder or takes them out.</summary>
    public void UpdateOrderPrices(string Id, int num)
    {
        Change(save => save.orders[Id] = save.orders.GetValueOrDefault(Id) + num);
        Tell(() => EventDefine.UPDATE_PLANT_ORDER.Send(Id, num));
        Tell(EventDefine.ORDER_REDPOINT.Send);
    }

    public void RemoveOrderPrice(string id) => Change(save => save.orders.Remove(id));

    /// <summary>Empties the larder, and the purse with it.</summary>
    public void RemoveAllOrderPrice() => Change(save =>
    {
        foreach (string id in save.orders.Keys.ToArray())
            save.orders[id] = 0;
        save.coin = 0;
    });

    public int GetOrderPricesCount(string Id) => dataUserSave.orders.GetValueOrDefault(Id);

    public OrderedDictionary<string, int> GetOrderPricesList() => dataUserSave.orders;

    private static void Tell(Action news) => News.Tell(news, "wallet");

    private static void TellOfChange(int num, Define.Currency currency)
    {
        if (num > 0)
            EventDefine.CURRENCY_ADD.Send(num, currency);
        else
            EventDefine.CURRENCY_SPEND.Send(-num, currency);
    }

    /// <summary>Keeps the number of free workers in range: at least those who are not busy, and at most all.</summary>
    private static int FreeWorkers(int free, int busy, int all)
    {
        free = Math.Max(free, all - busy);
        if (free > all)
        {
            Engine.Log.Error($"curWorker {free} > maxWorker {all}");
            return all;
        }
        if (free < 0)
            Engine.Log.Error($"curWorker {free} < 0");
        return Math.Max(0, free);
    }
}
