/*
 * Shows the guide cards one by one, each with the camera on its tile and the mask of its step.
 * Popup closes the card before, and the last step checks that a click leaves neither a card nor a
 * magic ball window.
 */
namespace Quillmere.Demos;

/// <summary>Each card, with the mask of its step.</summary>
public sealed class GuideCardsDemo : LessonSceneDemo
{
    protected override void Open() => Card("UIGuide2_Friend", 3, 27, 11);

    protected override void Steps()
    {
        Step("five", () => Card("UIGuide2_Five", 23, 29, 8));
        Step("castle", () => Card("UIGuide2_Castle", 24, 23, 14));
        Step("magic ball", () => Card("UIGuide2_Globe", 27, 20, 11));
        Step("its use", () => Card("UIGuide2_Use", 28, 20, 11));
        Step("farewell", () => Card("UIGuide2_End", 29, 20, 11));
        Step("takes the rules along", () =>
        {
            Stage.Click("NextBtn");
            Stage.Run(1);
            Assert.That(Stage.All<GuidePopup>(), Is.Empty);
            Assert.That(Stage.All<UIMagicBallPopUpLogic>(), Is.Empty);
        });
    }

    /// <summary>
    /// The step picks both the mask and the text: 23 gives mask 23 and the text "guide.23".
    /// </summary>
    private void Card(string template, int step, int x, int y)
    {
        LookAt(x, y);
        Mask(step);
        Popup(template, step);
    }
}
