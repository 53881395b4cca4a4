using CorvellGame;
using Engine;
using Quillmere.Tables;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Counts what the player does for the tasks of the week, and knows the gifts that their tokens open.</summary>
public sealed class QuestWeeklyManager : TaskTracker<QuestWeeklyManager>
{
    /// <summary>The list of "WeeklyQuestReward" that every week uses.</summary>
    public const string Template = "WeeklyTemplate1";

    public const int TokensPerGift = 40;

    /// <summary>The index of the gift that a season replaces by its chest.</summary>
    private const int SeasonGift = 3;

    public OrderedDictionary<string, List<WeeklyStep>> weeklyStepDic { get; private set; } = [];

    protected override ITaskRecords Tasks => DataQuestWeekly.Instance;

    /// <summary>The name under which a gift is saved; the first has the index 0.</summary>
    public static string GiftName(int index) => $"Reward{index + 1}";

    /// <returns>A value of <see cref="QuestStatus"/>: tokens are still missing, it can be taken, or it is taken.</returns>
    public static int GetGiftState(int index)
    {
        DataQuestWeekly week = DataQuestWeekly.Instance;
        if (index >= week.GetWeeklyToken() / TokensPerGift)
            return QuestStatus.Doing;
        return week.GetWeeklyStep(GiftName(index)) ? QuestStatus.Rewarded : QuestStatus.Claimable;
    }

    public void Init()
    {
        weeklyStepDic = GameTables.WeeklyQuestReward.Rows();
        ListenToPlay();
        Listen(EventDefine.PIECE_CREATED, CreatePiece);
        Listen(EventDefine.USE_CASTLE, UseCastle);
        Listen(EventDefine.COMPLETE_DAILY_TASK, CompleteDailyTask);
        Listen(EventDefine.BONUS_ENERGY, BonusEnergy);
    }

    /// <summary>The gifts as they are now; only the first reward of each counts.</summary>
    public List<WeeklyStep> GetWeeklyStep(string id)
    {
        if (!weeklyStepDic.TryGetValue(id, out List<WeeklyStep>? rows))
            Log.Warn($"\"WeeklyQuestReward\" has no list \"{id}\", so the week has no gifts.");
        List<WeeklyStep> steps = [.. rows ?? []];
        if (DataQuestWeekly.Instance.GetIsDynamicSeasonReward() && DataSeason.Instance.HasSeason
            && steps.ElementAtOrDefault(SeasonGift) is { Rewards: [var usual, ..] } step)
        {
            steps[SeasonGift] = step with { Rewards = [usual with { Currency = $"SN_CH1_{DataSeason.Instance.Letter}" }] };
        }
        return steps;
    }

    /// <summary>The message comes for loaded pieces too, and those do not count.</summary>
    public void CreatePiece(MergeObject data)
    {
        if (data.newCreatePiece && PieceGrammar.GetPieceTypeByKey(data.obid) is not Define.PieceType.BUILDING)
            Count(QuestSubType.CREATE_PIECE, isMeant: wanted => IsPiece(wanted, data.obid));
    }

    public void UseCastle(Castle data) => Count(QuestSubType.USE_CASTLE, isMeant: wanted => IsAnyOr(wanted, data.obid));

    /// <summary>A whole list of a day is finished, and its ship taken.</summary>
    public void CompleteDailyTask() => Count(QuestSubType.COMPLETE_DAILY_TASK);

    public void BonusEnergy() => Count(QuestSubType.BONUS_ENERGY);

    public void CheckCompleteQuestWeekly(string questId) => QueueToast(questId);

    protected override void Completed(string questId) => CheckCompleteQuestWeekly(questId);

    /// <summary>A merge with a magic ball is announced as 1 of no currency.</summary>
    protected override bool IsSpent(string? wanted, Define.Currency currency) =>
        base.IsSpent(wanted, currency) || (wanted, currency) is ("Energy", Define.Currency.ENERGY) or ("Boost_CR", Define.Currency.UNKNOW);

    /// <summary>"HL3" stands for the resource of level 3, whatever its letter. The content check allows no other pattern.</summary>
    private static bool IsPiece(string? wanted, string obid)
    {
        Utils.DebugLog(EventDefine.DebugType.DATA_ACCESS, $"A task of the week asks for {wanted}, and {obid} is new.");
        return wanted == obid || (wanted is not null && wanted.Contains("HL", StringComparison.Ordinal) && obid.Contains(wanted, StringComparison.Ordinal));
    }
}
