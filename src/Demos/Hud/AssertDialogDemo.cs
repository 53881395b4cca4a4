/*
 * Reports three messages in a row and checks that the dialog shows them one after another, each
 * click on its button leading on.
 */
namespace Quillmere.Demos;

/// <summary>Two things that the game found wrong with itself, the second a long one.</summary>
public sealed class AssertDialogDemo : WindowDemo
{
    private const string First = "A castle has lost its island.";

    /// <summary>
    /// Twenty lines, ending in 1 to 20, so that the scroll step has a long text to move.
    /// </summary>
    private static string Second => string.Join('\n', Enumerable.Range(1, 20).Select(line => $"at Castle.Look() line {line}"));

    protected override void Open()
    {
        AssertDialog.AssertMessageBox(First);
        AssertDialog.AssertMessageBox(Second);
        // Repeats a text that was already reported; the last step expects no dialog after two
        // clicks, so this call must not add a third page.
        AssertDialog.AssertMessageBox(First);
    }

    protected override void Steps()
    {
        Step("shows the next one", () =>
        {
            Assert.That(Stage.Text("AssetDialog/Content"), Is.EqualTo(First));
            Stage.Click("OkBtn");
            Assert.That(Stage.Text("AssetDialog/Content"), Is.EqualTo(Second));
        });
        Step("scrolls", () => Stage.Scroll(-20, "AssetDialog/Texts"));
        Step("closes after the last", () =>
        {
            Stage.Click("OkBtn");
            Assert.That(Stage.All<AssertDialog>(), Is.Empty);
        });
    }
}
