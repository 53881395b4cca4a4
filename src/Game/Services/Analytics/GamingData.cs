/*
 * Collects figures from game messages so that reports can read them at any moment. Init subscribes
 * to the messages; from then on they replace the last worker snapshots, pass on offer data and
 * adjust the board counts. TADynamicData reads those counts and the red workers' time for its
 * event properties. Before Init runs, nothing here follows the game.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Keeps the figures that go with the reports. They follow the messages of this run and are not saved.</summary>
public sealed partial class GamingData : Singleton<GamingData>
{
    private WorkerWorking? wwData;
    private WorkerRubyTiming? wrtData;
    private UserMapResourceData userMapResourceData = new();

    public void Init()
    {
        Listen(EventDefine.WORKER_WORKING_EVENT, job => wwData = job);
        Listen(EventDefine.WORKER_RUBY_TIMING_EVENT, timing => wrtData = timing);
        Listen(EventDefine.OFFER_PROCESS_DATA_SET, OnSetOfferProcessData);
        Listen(EventDefine.OFFER_PROCESS_DATA_SEND, OnSendOfferProcessData);
        // The lambdas look up the field on each message, so they reach the new object after
        // SetMapResourceData. Handlers bound to the object itself would go on counting in the old
        // one.
        Listen(EventDefine.MAP_RESOURCE_DATA_EXCHANGE_01, (currency, amount) => userMapResourceData.Add(currency, amount));
        Listen(EventDefine.MAP_RESOURCE_DATA_EXCHANGE_02, piece => userMapResourceData.Add(piece.data));
        Listen(EventDefine.MAP_RESOURCE_DATA_MERGE, (source, counts) => userMapResourceData.Merge(source, counts));
        Listen(EventDefine.MAP_RESOURCE_DATA_CHEST, obid => userMapResourceData.OpenChest(obid));
        Listen(EventDefine.MAP_RESOURCE_DATA_MAGIC, _ => userMapResourceData.UseMagic());
        Listen(EventDefine.SEND_QUEST_SHOW_EVENT, OnSendQuestShowEvent);
    }

    /// <summary>
    /// Null until the first such message of this run; after that, the latest one only.
    /// </summary>
    public WorkerWorking? GetWorkerWorkingData() => wwData;

    public WorkerRubyTiming? GetWorkerRubyTimingData() => wrtData;

    /// <summary>
    /// Hands out the live object, whose counts go on changing with later messages.
    /// </summary>
    public UserMapResourceData GetUserMapResourceData() => userMapResourceData;

    /// <summary>
    /// Replaces all counts at once; whoever still holds the former object sees no further changes.
    /// </summary>
    public void SetMapResourceData(UserMapResourceData data) => userMapResourceData = data;

    /// <summary>Seconds of work that the red workers on the main island have left.</summary>
    public int GetAllRedWorkersRemainTime() => UIMap.Current != null ? UIMap.Current.GetAllBoostWR5Pieces().Sum(worker => (int)worker.data.delay) : 0;

    /// <summary>
    /// RECURRING is reported as "repeat", and a type without a case as empty text.
    /// </summary>
    public static string OnGetQuestTypeString(Define.QuestType questType) => questType switch
    {
        Define.QuestType.STORY => "story",
        Define.QuestType.RECURRING => "repeat",
        Define.QuestType.DAILY => "daily",
        Define.QuestType.WEEKLY => "weekly",
        _ => "",
    };

    private static void OnSendQuestShowEvent(string questId, int targetValue)
    {
        // An id that the quest manager does not know sends no event at all.
        if (QuestManager.Instance.GetQuest(questId) is not { } quest)
            return;
        TAEvent.SendEvent(TAEvent.QUEST, new OrderedDictionary<string, object?>
        {
            ["quest_id"] = questId,
            ["quest_type"] = OnGetQuestTypeString(quest.questType),
            ["quest_status"] = 0,
            [TAEvent.CHANGE_NUM] = targetValue,
        });
    }
}
