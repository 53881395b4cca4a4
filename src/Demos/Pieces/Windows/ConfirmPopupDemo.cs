/*
 * Asks about two balls that are not on the board, answers no, then opens the question again and
 * answers yes.
 */
namespace Quillmere.Demos;

/// <summary>Asks before a magic ball is used up.</summary>
public sealed class ConfirmPopupDemo : IslandDemo
{
    private bool? _answer;

    protected override void Open() =>
        UIConfirmPopupLogic.Create([Unplaced("A4"), Unplaced("A4")], answer => _answer = answer);

    protected override void Steps()
    {
        Step("keeps it", () =>
        {
            Stage.Click("NoBtn");
            Assert.That(_answer, Is.False);
        });
        // _answer is still false here, so only a new answer can make the last check pass.
        Step("asks again", Open);
        Step("uses it", () =>
        {
            Stage.Click("YesBtn");
            Assert.That(_answer, Is.True);
        });
    }
}
