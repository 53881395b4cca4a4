using System.Numerics;
using Engine;

namespace CorvellGame;

/// <content>Quests, the story and the player's level.</content>
public static partial class EventDefine
{
    public static readonly Message<int> LEVEL_UP = new("level_up");
    public static readonly Message<int> LEVEL_DATA_INIT = new("level_data_init");
    public static readonly Message USER_UPDATE_LEVEL = new("User_Update_Level");
    public static readonly Message<int> UPDATE_USER_LEVEL_EFFECT = new("Update_User_Level_Effect");

    /// <summary>The id of the quest.</summary>
    public static readonly Message<string> QUEST_NEW = new("Quest_New");

    public static readonly Message<string> QUEST_NEW_ANIMATE_FINISHED = new("Quest_New_Animate_Finished");
    public static readonly Message<string> QUEST_COMPLETE = new("Quest_Complete");
    public static readonly Message<string> QUEST_REWARD = new("Quest_Reward");
    public static readonly Message<List<string>> UPDATE_TASK = new("Update_Task");
    public static readonly Message<string> UPDATE_TASK_STATE = new("Update_Task_State");
    public static readonly Message<string> UPDATE_DAILY_TASK_STATE = new("Update_Daily_Task_State");

    /// <summary>The id of the quest and the place where its picture begins.</summary>
    public static readonly Message<string, Vector2> NEW_TASK_ANIMATE = new("New_Task_Animate");

    /// <summary>"Story_" and the group of the last line; null if there was none.</summary>
    public static readonly Message<string?> STORY_FINISHED = new("Story_Finished");
    public static readonly Message COMPLETE_DAILY_TASK = new("complete_daily_task");
    public static readonly Message CHECK_TASK_COMPLETE = new("check_task_complete");
    public static readonly Message QUEST_DAILY_REDPOINT = new("Quest_Daily_RedPoint");

    /// <summary>The id of the quest and its goal.</summary>
    public static readonly Message<string, int> SEND_QUEST_SHOW_EVENT = new("send_quest_show_event");
}
