/*
 * Asks a question and counts the calls of Dig: none after No, one after two clicks on Yes. The
 * last step opens a box that has no callback.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A question that wants yes or no.</summary>
public sealed class MessageBoxDemo : WindowDemo
{
    private int _dug;

    protected override void Open() =>
        UIMessageBoxLogic.Create(Texts.Get("window.shove.content", Texts.Get("piece.name.PR_A1")), MeessageType.YesAndNo, yes: Dig);

    protected override void Steps()
    {
        Step("says no", () =>
        {
            Stage.Click("No");
            Assert.That(_dug, Is.Zero);
        });
        Step("asks again", Open);
        Step("says yes, twice", () =>
        {
            Stage.Click("Yes");
            Stage.Click("Yes");
            Assert.That(_dug, Is.EqualTo(1));
        });
        Step("only tells something", () => UIMessageBoxLogic.Create("A diamond card brings you 40 gems each morning, for a whole month.", MeessageType.None));
    }

    /// <summary>
    /// The count goes up inside the message, so without this log line nothing would be counted.
    /// </summary>
    private void Dig() => Log.Info($"Dug it up, time {++_dug}.");
}
