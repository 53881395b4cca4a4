/*
 * Opens the window for two castles in turn and tries both ways out of it. The last step needs the
 * window that the second one leaves open.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A castle stands. Its button waits for a second, its veil does not.</summary>
public sealed class CastelUnlockedDemo : IslandDemo
{
    protected override void Open() => Windows.CastelUnlocked("AM").Open();

    protected override void Steps()
    {
        Step("goes on", () =>
        {
            Stage.Run(0.2f);
            Stage.Click("ContinueBtn");
            Stage.Run(1.5f);
            Assert.That(Stage.All<UICastelUnlockedLogic>(), Is.Empty);
        });
        Step("stays after an early click", () =>
        {
            Windows.CastelUnlocked("KM").Open();
            Stage.Run(0.8f);
            // This click comes after 0.8 seconds, too early for the button. The name is still
            // there 1.5 seconds later, which shows that the window has ignored it.
            Stage.Click("ContinueBtn");
            Stage.Run(1.5f);
            Assert.That(Stage.Text("namebg/Name"), Is.EqualTo(Texts.Get("piece.name.KM")));
        });
        Step("closes at a click beside it", () =>
        {
            Stage.Click("UICastelUnlocked/Mask");
            Stage.Run(0.1f);
            Assert.That(UIManager.Instance.GetUICount(), Is.Zero);
        });
    }
}
