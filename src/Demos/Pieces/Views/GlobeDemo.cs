/*
 * Opens the window about magic balls, closes it, and then puts the same question twice through
 * Ask. The callback keeps the last answer and counts the calls, so the steps can check both.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>What a magic ball is for, and the question before it is used up.</summary>
public sealed class GlobeDemo : WindowDemo
{
    private bool? _answer;
    private int _answers;

    protected override void Open() => UIMagicBallPopUpLogic.Create();

    protected override void Steps()
    {
        Step("closes", () => Stage.Click("Mask"));
        Step("asks", Ask);
        Step("hears no", () =>
        {
            Stage.Click("CloseBtn");
            Assert.That((_answer, _answers), Is.EqualTo((false, 1)));
        });
        Step("asks again", Ask);
        Step("hears yes once", () =>
        {
            Stage.Click("YesBtn");
            // The second click must not answer again: the count of 2 is one no and one yes.
            Stage.Click("YesBtn");
            Assert.That((_answer, _answers), Is.EqualTo((true, 2)));
        });
    }

    private void Ask() => UIConfirmPopupLogic.Create([new Building(Define.BuildingType.A, 4), new Building(Define.BuildingType.A, 4)], answer =>
    {
        _answer = answer;
        _answers++;
    });
}
