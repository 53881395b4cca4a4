/*
 * Each callback writes its own answer, so the checks tell which of the two a button has run.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A question over everything else.</summary>
public sealed class MessageBoxExDemo : WindowDemo
{
    private string _answer = "";

    protected override void Open() =>
        UIMessageBoxExLogic.Create("Leave this account? The island stays on this computer.", MessageExType.CancelAndOk, () => _answer = "all right", () => _answer = "not now");

    protected override void Steps()
    {
        Step("thinks again", () =>
        {
            Stage.Click("CancleBtn");
            Assert.That(_answer, Is.EqualTo("not now"));
        });
        // The answer is still "not now" here, so the next check passes only if the other callback
        // runs.
        Step("asks again", Open);
        Step("agrees", () =>
        {
            Stage.Click("OKBtn");
            Assert.That(_answer, Is.EqualTo("all right"));
        });
    }
}
