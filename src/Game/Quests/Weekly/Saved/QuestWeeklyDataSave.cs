namespace Quillmere;

/// <summary>The tasks of the week, the tokens that they have paid, and the gifts that are taken.</summary>
public sealed class QuestWeeklyDataSave
{
    /// <summary>Always 0: a week has no cycle.</summary>
    public int dayRewardCount { get; set; }

    [Owned]
    public List<QuestDailyData> questList { get; set; } = [];

    /// <summary>May stand above the price of the last gift.</summary>
    [Owned]
    public int weeklyToken { get; set; }

    /// <summary>The gifts that are taken, from "Reward1" on.</summary>
    public OrderedDictionary<string, bool> stepList { get; set; } = [];

    /// <summary>The player has read what tokens are for.</summary>
    public bool weeklyTutorial { get; set; }

    /// <summary>A season ran when the week began, so the fourth gift is its chest.</summary>
    public bool IsDynamicSeasonReward { get; set; }

    /// <summary>The <see cref="CorvellGame.Utils.GetWeekOfMonday">week</see> for which the list was drawn; below 0: none yet.</summary>
    public int weekOfYear { get; set; } = -1;
}
