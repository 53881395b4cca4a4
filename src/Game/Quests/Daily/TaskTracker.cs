using CorvellGame;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Counts what the player does for a list of tasks. These are the messages that both the day and the week hear.</summary>
public abstract class TaskTracker<T> : Singleton<T>
    where T : TaskTracker<T>, new()
{
    /// <summary>A merge counts once for each so many pieces.</summary>
    private const int PiecesOfSuperMerge = 5;

    protected abstract ITaskRecords Tasks { get; }

    public void HitTree(Obstacle data) => Count(QuestSubType.HIT_TREE);

    public void CollectIngredient(Plant data) => Count(QuestSubType.COLLECT_INGREDIENT);

    public void CompleteOrder() => Count(QuestSubType.COMPLETE_ORDER);

    public void SuperMatch(int totalCount) => Count(QuestSubType.SUPER_MATCH, totalCount / PiecesOfSuperMerge);

    public void Match() => Count(QuestSubType.MATCH);

    public void SuperMatchMana(int totalCount) => Count(QuestSubType.SUPER_MERGE_MANA, totalCount / PiecesOfSuperMerge);

    public void MatchMana() => Count(QuestSubType.MERGE_MANA);

    public void BuyPurchaseInMarket(string marketId) => Count(QuestSubType.PURCHASE_IN_MARKET);

    public void OpenChest(Chest data) => Count(QuestSubType.OPEN_CHEST, isMeant: wanted => wanted == "" || wanted == data.obid);

    public void UseWorker() => Count(QuestSubType.USE_WORKER);

    public void CurrencyAdd(int count, Define.Currency c) => Count(QuestSubType.CURRENCY_COLLECT, count, wanted => IsMoney(wanted, c));

    public void CurrencySpend(int count, Define.Currency c) => Count(QuestSubType.CURRENCY_SPEND, count, wanted => IsSpent(wanted, c));

    public void CollectFireFly() => Count(QuestSubType.COLLECT_FIRE_FLY);

    public void UseMine(Mine data) => Count(QuestSubType.USE_MINE, isMeant: wanted => IsAnyOr(wanted, data.obid));

    protected static bool IsAnyOr(string? wanted, string obid) => string.IsNullOrWhiteSpace(wanted) || wanted == obid;

    protected static void QueueToast(string questId) => UIManager.Instance.PushUI(ModuleEnum.UITaskCompleteTipsLogic, UIArgs.Value(isHideUI: false), questId);

    /// <summary>A task has reached its goal.</summary>
    protected abstract void Completed(string questId);

    /// <summary>A task that asks to spend <paramref name="wanted"/> counts this currency.</summary>
    protected virtual bool IsSpent(string? wanted, Define.Currency currency) => IsMoney(wanted, currency);

    protected void ListenToPlay()
    {
        Listen(EventDefine.OBSTACLE_REMOVED, HitTree);
        Listen(EventDefine.COLLECTION_REWARDED, CollectIngredient);
        Listen(EventDefine.COMPLETE_ORDER_REWARDED, CompleteOrder);
        Listen(EventDefine.SUPER_MERGE, SuperMatch);
        Listen(EventDefine.MERGE, Match);
        Listen(EventDefine.SUPER_MERGE_MANA, SuperMatchMana);
        Listen(EventDefine.MERGE_MANA, MatchMana);
        Listen(EventDefine.BUY_PURCHASEINMARKET, BuyPurchaseInMarket);
        Listen(EventDefine.OPEN_CHEST, OpenChest);
        Listen(EventDefine.USE_WORKER, UseWorker);
        Listen(EventDefine.CURRENCY_ADD, CurrencyAdd);
        Listen(EventDefine.CURRENCY_SPEND, CurrencySpend);
        Listen(EventDefine.COLLECT_FIRE_FLY, CollectFireFly);
        Listen(EventDefine.USE_MINE, UseMine);
    }

    /// <param name="goal">What the tasks count.</param>
    /// <param name="amount">What each of them gains. For 0 nothing is written.</param>
    /// <param name="isMeant">Gets the piece that a task names; null: all of them are meant.</param>
    protected void Count(QuestSubType goal, int amount = 1, Func<string?, bool>? isMeant = null)
    {
        if (amount < 1)
            return;
        foreach (QuestDailyData record in Tasks.GetAllQuestWithDoing())
        {
            // The row of the whole list has a goal like any other, but only the claims move it.
            if (record.questId == QuestManager.DailyClearAll || QuestManager.Instance.GetQuest(record.questId) is not { } quest || quest.subType != goal)
                continue;
            if ((isMeant is null || isMeant(quest.pieceObid)) && Tasks.SetQuestCurTargetValue(record.questId, Utils.CappedSum(record.curValue, amount)))
                Completed(record.questId);
        }
    }

    private static bool IsMoney(string? wanted, Define.Currency currency) =>
        (wanted, currency) is ("Coins", Define.Currency.COIN) or ("Crystals", Define.Currency.CRYSTAL);
}
