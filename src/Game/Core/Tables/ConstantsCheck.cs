/*
 * Passes the names from three groups to the content as expected keys, then tests each row's value
 * by the group its key is in. A row whose key is in no group passes this loop unreported.
 */
using System.Globalization;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The game asks for each constant by name, and reads most of them as whole numbers.</summary>
internal sealed class ConstantsCheck : ContentCheck
{
    /// <summary>
    /// Only the names matter here: the loop never looks at these values.
    /// </summary>
    private static readonly string[] Texts = ["4Plus1Item", "rushEventTime"];

    private static readonly string[] Numbers =
    [
        "HourBasePrice", "DayBasePrice", "MarketUpdateDelay", "MarketUpdatePrice", "ADEnergyDelay", "AdBuildingMinTime",
        "AdBuildingSkipTime", "CompontentionADTimes", "GreetingRewardLimit", "GreetingCooldownDelay", "LotteryEnergyFirstTime",
        "FreeEnergyPopupCount", "FreeEnergyPopupDelay", "ExtraWorkerDelay", "ExtraWorkerDelayTrail",
    ];

    /// <summary>How many numbers each list has: one for each rush, one for each type of greeting.</summary>
    private static readonly Dictionary<string, int> Lists = new() { ["ActivityTokenPassPrise"] = 4, ["GreetingTypeRate"] = 3 };

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.Constants, [.. Texts, .. Numbers, .. Lists.Keys]);
        foreach (TableRow<ConstantsObject> row in content.Rows(GameTables.Constants))
        {
            if (Numbers.Contains(row.Value.Key) && !IsNumber(row.Value.Value))
                row.Report("The game reads a whole number here, such as \"20\".", nameof(ConstantsObject.Value));
            // An empty value splits into one empty piece, so it is reported too. For a count of 3,
            // "10,20,30" passes; "10,20" and "10, 20,30" do not.
            if (Lists.TryGetValue(row.Value.Key, out int count) && row.Value.Value.Split(',') is var list && (list.Length != count || !list.All(IsNumber)))
                row.Report($"The game reads {count} whole numbers here, with commas between.", nameof(ConstantsObject.Value));
        }
    }

    /// <summary>
    /// Digits only: a sign, space, point or empty text fails, as does anything above 2147483647.
    /// </summary>
    private static bool IsNumber(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out _);
}
