namespace Quillmere.Demos;

/// <summary>The thanks for a survey, and the amends for an ad that broke off. Neither is owed here, so nothing is paid.</summary>
public sealed class SurveySuccessDemo : IslandDemo
{
    protected override void Open() =>
        Windows.SurveySuccess(new() { ["coin"] = 100, ["crystal"] = 10, ["CH2_A"] = 1 }, UISurveySuccessLogic.ForSurvey).Open();

    protected override void Steps() => Step("makes up for an ad", () =>
    {
        Stage.Click("OkBtn");
        Stage.Run(1);
        Windows.SurveySuccess(new() { ["energy"] = 30 }, UISurveySuccessLogic.ForBrokenAd).Open();
        Stage.Frame();
        Assert.That(Stage.Text("Thanks"), Does.Contain("30").And.Not.Contain("50"));
    });
}
