/*
 * Shows a survey with texts in three languages, then closes it and shows another with long,
 * marked-up French texts and more rewards. Both come from the Survey property, which builds a new
 * object at each access, so changing one leaves the other alone.
 */
using System.Globalization;
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A survey as it should be, and one whose maker wrote too much.</summary>
public sealed class SurveyDemo : IslandDemo
{
    /// <summary>
    /// The end is counted from the current time, 53 hours ahead, so the survey is still running
    /// whenever the demo is played. The round-trip format keeps the date independent of the
    /// computer's culture.
    /// </summary>
    private static OpenUrlActiveClass Survey => new()
    {
        title = new() { ["English"] = "A few questions", ["German"] = "Ein paar Fragen", ["Simplified"] = "几个小问题" },
        content = new()
        {
            ["English"] = "What should we paint next? Tell us in three minutes, and these are yours.",
            ["German"] = "Was sollen wir als Nächstes malen? Sag es uns in drei Minuten, dann gehört das hier dir.",
            ["Simplified"] = "接下来我们该画什么？花三分钟告诉我们，这些就归你了。",
        },
        startTime = "2026-01-01",
        endTime = DateTimeOffset.FromUnixTimeSeconds(Utils.GetTimeStamp()).AddHours(53).ToString("O", CultureInfo.InvariantCulture),
        rewards = new() { ["coin"] = 100, ["crystal"] = 10, ["CH2_A"] = 1 },
        url = "https://example.org/survey",
    };

    protected override void Open() => Windows.Survey(Survey).Open();

    protected override void Steps() => Step("shows long texts letter by letter", () =>
    {
        Stage.Click("CloseBtn");
        Stage.Run(1);
        // Only title, content and rewards are replaced; dates and address stay. The sentence is
        // repeated twelve times to make the text long, and the size and colour tags are part of
        // the test.
        Windows.Survey(Survey with
        {
            title = new() { ["French"] = "<size=200>Quelques questions</size> sur notre île, ses maisons et tous ses habitants" },
            content = new() { ["French"] = string.Concat(Enumerable.Repeat("Que faut-il <color=red>peindre</color> ensuite ? ", 12)) },
            rewards = new() { ["coin"] = 100, ["crystal"] = 10, ["energy"] = 25, ["A3"] = 2, ["CH2_A"] = 1 },
        }).Open();
    });
}
