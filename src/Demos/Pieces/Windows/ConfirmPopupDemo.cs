namespace Quillmere.Demos;

/// <summary>Asks before a Wonder Globe is used up.</summary>
public sealed class ConfirmPopupDemo : IslandDemo
{
    private bool? _answer;

    protected override void Open() =>
        UIConfirmPopupLogic.Create([PieceFactory.Create("A4")!, PieceFactory.Create("A4")!], answer => _answer = answer); // There are cottages.

    protected override void Steps()
    {
        Step("keeps it", () =>
        {
            Stage.Click("NoBtn");
            Assert.That(_answer, Is.False);
        });
        Step("asks again", Open);
        Step("uses it", () =>
        {
            Stage.Click("YesBtn");
            Assert.That(_answer, Is.True);
        });
    }
}
