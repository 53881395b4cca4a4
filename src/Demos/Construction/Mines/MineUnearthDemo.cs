/*
 * Digs once in an open mine, lets the find appear, and checks that the mine then offers another
 * dig.
 */
namespace Quillmere.Demos;

/// <summary>An open mine sells a dig.</summary>
public sealed class MineUnearthDemo : MineDemo
{
    protected override void Open()
    {
        PutMine(level: 1);
        Mine.OpenUI();
    }

    protected override void Steps()
    {
        Step("digs", () =>
        {
            Stage.Click("MineBtn");
            Assert.That(Mine.Mine.curUnearthLoop, Is.EqualTo(1));
        });
        Step("shows what it found", () => Stage.Run(1));
        Step("hands it over and offers the next dig", () =>
        {
            // The first call hands over the find, and only the second, a second later, opens the
            // window for the next dig.
            Mine.OpenUI();
            Stage.Run(1);
            Mine.OpenUI();
            Assert.That(Stage.All<UIMineUnearthLogic>(), Has.Count.EqualTo(1));
        });
    }
}
