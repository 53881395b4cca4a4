/*
 * Counts the window's callbacks: none after Cancel, and one after two clicks on Ok.
 */
namespace Quillmere.Demos;

/// <summary>Asks before crystals are spent.</summary>
public sealed class SpendDiamondBoxDemo : WindowDemo
{
    /// <summary>
    /// A count and not a flag, because a flag could not tell one call from two.
    /// </summary>
    private int _agreed;

    protected override void Open() => UISpendDiamondBoxLogic.Create(() => _agreed++, diamond: 20);

    protected override void Steps()
    {
        Step("not now", () =>
        {
            Stage.Click("Cancel");
            Assert.That(_agreed, Is.Zero);
        });
        Step("asks again", Open);
        Step("spends them once", () =>
        {
            Stage.Click("Ok");
            Stage.Click("Ok");
            Assert.That(_agreed, Is.EqualTo(1));
        });
    }
}
