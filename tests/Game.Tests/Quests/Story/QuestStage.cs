/*
 * Runs the game with its story for tests and records which story windows would have opened.
 * NoteWindows registers Dialogue and Homecoming in place of the real windows; they send a line
 * over Opened, which lands in Windows, and return no window. The static helpers act on the running
 * game's singletons, so a QuestStage must exist before they are called. The constructor only asks
 * for a quest check: frames have to run, by Settle or the stage itself, before quests appear.
 */
using CorvellGame;
using Engine;
using Game.Tests.Board;
using Quillmere;
using static CorvellGame.Define;

namespace Game.Tests.Quests.Story;

/// <summary>The real game with its story, in which the story's windows are only noted and never open.</summary>
internal sealed class QuestStage : IDisposable
{
    private static readonly Message<string> Opened = new("test_story_window");

    public QuestStage(int seed = 1)
    {
        Game = new BoardStage(seed);
        Game.Stage.Extras = [StoryManager.Extra];
        Game.Stage.FramesPerSecond = 20;
        // Must come before the check is requested, or the first dialogue could go unnoted.
        NoteWindows();
        EventDefine.CHECK_TASK_COMPLETE.Send();
    }

    public static DataQuest Records => DataQuest.Instance;

    public BoardStage Game { get; }

    /// <summary>Since the last start: "done > new new" for a dialogue, and the character for his window.</summary>
    public List<string> Windows { get; } = [];

    public static Quest QuestOf(string questId) => QuestManager.Instance.quests[questId];

    public static QuestData RecordOf(string questId) => Records.GetByQuestId(questId) ?? throw new AssertionException($"\"{questId}\" has not appeared.");

    /// <summary>Without the level's gifts.</summary>
    public static void Reach(int level)
    {
        DataUser.Instance.dataUserSave.exp = BoardStage.ExpOfLevel(level);
        DataUser.Instance.SetRewardedLevel(level);
        LevelManager.Instance.SetLevelData();
    }

    /// <summary>Sends the message that a goal counts, as play would.</summary>
    public static void Do(QuestSubType goal, string? obid = "")
    {
        // The switch only chooses the action and the send follows it. A created piece is reported
        // by BUILDING_ACTIVE if it is a Building and by PIECE_CREATED otherwise. Goals without an
        // arm, such as CLEAR_FOG, throw.
        Action send = goal switch
        {
            QuestSubType.CREATE_PIECE when Piece<MergeObject>("A1") is Building house => () => EventDefine.BUILDING_ACTIVE.Send(house),
            QuestSubType.CREATE_PIECE => () => EventDefine.PIECE_CREATED.Send(Piece<MergeObject>("A1")),
            QuestSubType.KILL_TREE => () => EventDefine.OBSTACLE_CLEARED.Send(Piece<Obstacle>("OB1_A")),
            QuestSubType.HIT_TREE => () => EventDefine.OBSTACLE_REMOVED.Send(Piece<Obstacle>("OB1_A")),
            QuestSubType.COLLECT_INGREDIENT => () => EventDefine.COLLECTION_REWARDED.Send(Piece<Plant>("PR_C5")),
            QuestSubType.OPEN_CHEST or QuestSubType.OPEN_CHEST_TYPE => () => EventDefine.OPEN_CHEST.Send(Piece<Chest>("CH2_A")),
            QuestSubType.USE_MINE => () => EventDefine.USE_MINE.Send(Piece<Mine>("MN_A")),
            QuestSubType.USE_MONUMENT => () => EventDefine.USE_MONUMENT.Send(Piece<Castle>("AM")),
            QuestSubType.COMPLETE_ORDER => EventDefine.COMPLETE_ORDER_REWARDED.Send,
            QuestSubType.SUPER_MATCH => () => EventDefine.SUPER_MERGE.Send(10),
            QuestSubType.USE_WORKER => EventDefine.USE_WORKER.Send,
            QuestSubType.MATCH => EventDefine.MERGE.Send,
            QuestSubType.MERGE_MANA => EventDefine.MERGE_MANA.Send,
            QuestSubType.SUPER_MERGE_MANA => () => EventDefine.SUPER_MERGE_MANA.Send(10),
            QuestSubType.COLLECT_FIRE_FLY => EventDefine.COLLECT_FIRE_FLY.Send,
            _ => throw new ArgumentException($"No message stands for {goal}.", nameof(goal)),
        };
        send();

        T Piece<T>(string any)
            where T : MergeObject => (T)PieceFactory.CreateKnown(string.IsNullOrEmpty(obid) ? any : obid);
    }

    /// <summary>Skips to the last step of a quest, and takes it.</summary>
    public static void Finish(string questId)
    {
        QuestData record = RecordOf(questId);
        // A target of 5 is set to 4, and the one message brings the fifth step, so completion runs
        // through the game's own counting. The quest must have a record and a goal that Do knows.
        record.curValue = record.targetValue - 1;
        Do(QuestOf(questId).subType, QuestOf(questId).pieceObid);
        Assert.That(record.status, Is.EqualTo(QuestStatus.Claimable), questId);
    }

    /// <summary>Kills the game and starts it again.</summary>
    public void Restart(Action? meanwhile = null)
    {
        Game.Stage.Frame();
        Game.Stage.Restart(isKilled: true);
        // Runs between the kill and the new start, so a caller can move the clock or listen for
        // start messages in time.
        meanwhile?.Invoke();
        Game.Arrive(andWaits: 0);
        NoteWindows();
        Game.Stage.Run(4);
    }

    /// <summary>Lets an unlock pass run and the queue of windows run empty. Other windows are closed unread.</summary>
    public void Settle()
    {
        Game.Stage.Run(0.6f);
        // At 20 frames per second the limit is 10 seconds. Other windows are closed on each turn
        // because an open one would hold up the queue; UIFrameLogic is left alone.
        for (int i = 0; i < 200 && UIManager.Instance.WaitOpenUICount() > 0; i++)
        {
            foreach (ModuleEnum other in Enum.GetValues<ModuleEnum>().Where(module => module != ModuleEnum.UIFrameLogic))
                UIManager.Instance.CloseUI(other);
            Game.Stage.Frame();
        }
    }

    public void Dispose() => Game.Dispose();

    private void NoteWindows()
    {
        Windows.Clear();
        UIManager.Instance.Register(ModuleEnum.UIStoryLogic, typeof(Dialogue));
        UIManager.Instance.Register(ModuleEnum.UICharacterUnlockedLogic, typeof(Homecoming));
        Opened.Listen(Windows.Add);
    }

    private static class Dialogue
    {
        public static UIBase? Create(List<string> newList, string? completeQuestId, bool isTask)
        {
            // Trim gives "> new" when no quest was finished and "done >" when none is new.
            // Dialogues that are no task are not noted, but EndDialogue is called for them too,
            // since no real window will do it.
            if (isTask)
                Opened.Send($"{completeQuestId} > {string.Join(' ', newList)}".Trim());
            Records.EndDialogue(newList, completeQuestId);
            return null;
        }
    }

    private static class Homecoming
    {
        public static UIBase? Create(string obid)
        {
            Opened.Send(obid);
            return null;
        }
    }
}
