using System.Text.RegularExpressions;
using CorvellGame;
using static CorvellGame.Define;

namespace Quillmere;

/// <content>Which message counts for which goal.</content>
public sealed partial class StoryManager
{
    /// <summary>A chest of a chain, with its level and letter.</summary>
    [GeneratedRegex(@"^CH(\d+)_(\w)$")]
    private static partial Regex NumberedChest { get; }

    /// <summary>Adds 1 to each running quest with this goal, however much the message is about.</summary>
    /// <param name="goal">What the quests count.</param>
    /// <param name="isMeant">Gets a quest's id and its piece; null: all of them are meant.</param>
    private static void Count(QuestSubType goal, Func<string, string?, bool>? isMeant = null) =>
        Count((questId, quest) => quest.subType == goal && (isMeant is null || isMeant(questId, quest.pieceObid)));

    private static void Count(Func<string, Quest, bool> isMeant)
    {
        DataQuest records = DataQuest.Instance;
        // Taken before any is counted: a quest that this very message unlocks must not gain from it.
        List<QuestData> running = [];
        foreach ((string questId, Quest quest) in QuestManager.Instance.quests)
        {
            if (isMeant(questId, quest) && records.GetByQuestId(questId) is { status: QuestStatus.Doing } record)
                running.Add(record);
        }
        foreach (QuestData record in running)
        {
            if (records.SetQuestCurTargetValue(record.questId, record.curValue + 1))
                EventDefine.QUEST_COMPLETE.Send(record.questId);
        }
    }

    /// <summary>Sent in the middle of a merge, before the piece has a tile. A building counts when it is finished.</summary>
    private static void CountNewPiece(MergeObject piece)
    {
        if (piece.newCreatePiece && PieceGrammar.GetPieceTypeByKey(piece.obid) is not Define.PieceType.BUILDING)
            Count(QuestSubType.CREATE_PIECE, (_, wanted) => wanted == piece.obid);
    }

    /// <summary>The main island's buildings, category 100, count only where they can be finished.</summary>
    private static void CountNewLandPiece(PieceData piece)
    {
        if (piece is { newCreatePiece: true, pieceType.categoryId: not 100 })
            Count(QuestSubType.CREATE_PIECE, (_, wanted) => wanted == piece.obid);
    }

    /// <summary>A quest without a piece asks for any building of the level that its id ends with.</summary>
    private static void CountBuilding(MergeObject building) =>
        Count(QuestSubType.CREATE_PIECE, (questId, wanted) => wanted == ""
            ? int.TryParse(questId.AsSpan(questId.LastIndexOf('_') + 1), out int level) && level == building.level
            : wanted == building.obid);

    private static void CountFog(string areaId)
    {
        if (areaId.Contains("Fog", StringComparison.Ordinal))
            Count(QuestSubType.CLEAR_FOG, (questId, _) => !ComesWithArea(questId, areaId));
    }

    /// <summary>Such a quest can be there before the area's message, if a building that was found in the area has finished another quest.</summary>
    private static bool ComesWithArea(string questId, string areaId) =>
        QuestManager.Instance.conditions.Exists(condition => condition.unlockQuests.Contains(questId) && condition.conditions.Contains((QuestTriggerType.FOG_CLEARED, areaId)));

    private static void CountChest(Chest chest) => Count((_, quest) => quest.subType switch
    {
        QuestSubType.OPEN_CHEST => quest.pieceObid == "" || quest.pieceObid == chest.obid,
        QuestSubType.OPEN_CHEST_TYPE => quest.pieceObid == "" ? NumberedChest.IsMatch(chest.obid) : quest.pieceObid == chest.obid,
        _ => false,
    });

    private void ListenToPlay()
    {
        Listen(EventDefine.PIECE_CREATED, CountNewPiece);
        Listen(EventDefine.LAND_PIECE_CREATED, CountNewLandPiece);
        Listen(EventDefine.BUILDING_ACTIVE, CountBuilding);
        Listen(EventDefine.FOG_CLEARED, CountFog);
        Listen(EventDefine.OBSTACLE_CLEARED, static cleared =>
        {
            if (cleared is Obstacle)
                Count(QuestSubType.KILL_TREE);
        });
        Listen(EventDefine.COLLECTION_REWARDED, static plant => Count(QuestSubType.COLLECT_INGREDIENT, (_, wanted) => wanted == "" || wanted == plant.obid));
        Listen(EventDefine.OPEN_CHEST, CountChest);
        Listen(EventDefine.USE_MINE, static mine => Count(QuestSubType.USE_MINE, (_, wanted) => string.IsNullOrWhiteSpace(wanted) || wanted == mine.obid));
        Listen(EventDefine.COMPLETE_ORDER_REWARDED, static () => Count(QuestSubType.COMPLETE_ORDER));
        Listen(EventDefine.OBSTACLE_REMOVED, static _ => Count(QuestSubType.HIT_TREE));
        Listen(EventDefine.SUPER_MERGE, static _ => Count(QuestSubType.SUPER_MATCH));
        Listen(EventDefine.USE_MONUMENT, static castle => Count(QuestSubType.USE_MONUMENT, (_, wanted) => wanted == castle.obid));
        Listen(EventDefine.USE_WORKER, static () => Count(QuestSubType.USE_WORKER));
        Listen(EventDefine.MERGE, static () => Count(QuestSubType.MATCH));
        Listen(EventDefine.MERGE_MANA, static () => Count(QuestSubType.MERGE_MANA));
        Listen(EventDefine.SUPER_MERGE_MANA, static _ => Count(QuestSubType.SUPER_MERGE_MANA));
        Listen(EventDefine.COLLECT_FIRE_FLY, static () => Count(QuestSubType.COLLECT_FIRE_FLY));
    }
}
