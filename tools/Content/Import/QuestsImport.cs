using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>All quests, and what must have happened before a story quest or a chore appears.</summary>
internal sealed class QuestsImport : IImport
{
    private const string Subject = "quests";
    private const string Main = "Main";

    /// <summary>The reward for the whole list of a day; its row lists five of them, one for each day in turn.</summary>
    private const string WholeDay = "Daily_ClearAll";

    /// <summary>The lessons are over enough from this step on. The game only looks whether the condition is there.</summary>
    private const string LessonsOver = "25";

    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> quests = design.Rows("tables/quests");
        content.Add(GameTables.Quest, quests.Select(row => (row["quest"].Text, Quest(row, content))));
        content.Add(GameTables.QuestCondition, quests
            .Where(row => row["type"].Text is "Story" or "Recurring")
            // The season hands out its quests itself.
            .Where(row => row["unlocked_by"].Text != "season")
            .GroupBy(row => row["unlocked_by"].Text)
            .Select(group => new QuestConditionObject
            {
                Id = group.Key,
                Conditions = [.. group.First()["unlocked_by"].Conditions.Select(Condition)],
                QuestUnlock = [.. group.Select(row => row["quest"].Text)],
            }));
    }

    private static QuestObject Quest(DesignRow row, ImportedContent content)
    {
        string quest = row["quest"].Text;
        string group = row["group"].Text;
        bool isChore = row["type"].Text is "Recurring";
        MinMaxObject target = row["target"].Range;
        bool isFixed = target.Min == target.Max;
        return new QuestObject
        {
            DescIcon = Icon(row),
            // Nothing ever shows a hint, and where there is one it says more than the text.
            DescMessage = content.AddText(Subject, $"quest.{quest}.text", row["hint"].IsEmpty ? row["text"].Text : row["hint"].Text),
            DescTitle = content.AddText(Subject, $"quest.{quest}.title", row["title"].Text),
            // In any other group the reward for the whole list could be drawn as one of the list's quests.
            Group = isChore || quest == WholeDay ? Main : group,
            PieceObid = row["piece"].Text,
            SubType = row["goal"].Text,
            Reward = row["reward"].Amounts,
            TargetMax = isFixed ? 0 : target.Max,
            TargetMin = isFixed ? 0 : target.Min,
            TargetValue = isFixed ? target.Max : 0,
            Type = row["type"].Text,
            DiffGroup = isChore ? group : "",
        };
    }

    /// <summary>The design shows coins wherever something is earned or spent, sparks and gems included.</summary>
    private static string Icon(DesignRow row) => (row["icon"].Text, row["piece"].Text) switch
    {
        ("img_coin", "Crystals") => "img_diamond",
        ("img_coin", "Energy") => "img_energy",
        var (icon, _) => icon,
    };

    /// <summary>"FogCleared Fog 2_1", or "tutorial".</summary>
    private static OrderedDictionary<string, string> Condition((string Name, string Value) condition) => condition.Name == "tutorial"
        ? new() { ["Type"] = "TutorialStep", ["Value"] = LessonsOver }
        : new() { ["Type"] = condition.Name, ["Value"] = condition.Value };
}
