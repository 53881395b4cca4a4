/*
 * Takes one mine through opening, use and rebuilding, and reads its stars from the level window
 * after each building. The steps build on each other: the mine can be built anew only once its
 * digs are used up. Time and digs are not waited for but written straight into the mine's data.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A mine from its opening to its first rebuilding, with the stars that it earns.</summary>
public sealed class MineLevelDemo : MineDemo
{
    protected override void Open() => PutMine(level: 0);

    protected override void Steps()
    {
        Step("is half opened", () =>
        {
            Stage.Click("BuidlingBtn");
            // Moving the start back by half of the cast time makes the building look half done at
            // once.
            Mine.Mine.startMineBuildingTime -= Mine.GetCastTime() / 2;
            Mine.ShowBuildingTime();
        });
        Step("has one star", () =>
        {
            Mine.BuildingFinished();
            Assert.That(Fills(), Is.EqualTo([1f, 0f, 0f]));
        });
        Step("is used up", () =>
        {
            // Adding what is left brings the loop count to its end, as if each dig had been made.
            Mine.Mine.curUnearthLoop += Mine.Mine.DigsLeft;
            Mine.UpdateView();
            Mine.OpenUI();
        });
        Step("is built anew", () => Stage.Click("BuidlingBtn"));
        Step("has begun its second star", () =>
        {
            Mine.BuildingFinished();
            // The first star is full and the second has one part of Loop: a Loop of 4 would give
            // 0.25.
            Assert.That(Fills(), Is.EqualTo([1f, 1f / Mine.Mine.Row?.Loop, 0f]));
        });
    }

    private IEnumerable<float> Fills() => Stage.All<UIMineLevelLogic>().Single().m_Fills.Select((Image star) => star.Fill);
}
