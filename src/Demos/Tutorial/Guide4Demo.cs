/*
 * Builds the scene of a guide step from its table row: the mask, a light on each listed tile, and
 * a hand that goes from the start tile to the end tile. Drag sets this up and returns the row for
 * the window, first for step 6 and then for step 10.
 */
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere.Demos;

/// <summary>A drag of the first lessons: mask, lights, hand and Tamsin's words.</summary>
public sealed class Guide4Demo : LessonSceneDemo
{
    private readonly List<UIGrassLight> _lights = [];
    private UIHand? _hand;

    public override void Leave()
    {
        // The base closes the popup and resets the mask, but it does not know these lights and
        // this hand.
        ClearDrag();
        base.Leave();
    }

    protected override void Open()
    {
        LookAt(26, 9);
        Windows.Guide4(Drag(6)).Open();
    }

    protected override void Steps()
    {
        Step("the hand drags", () => Stage.Run(0.5f));
        Step("a move without a merge", () =>
        {
            Stage.All<UIGuide4Logic>()[0].UpdateUI(Drag(10));
            Assert.That(Stage.Text("content"), Is.EqualTo(Texts.Get("guide.10")));
        });
    }

    private GuideStepObject Drag(int step)
    {
        ClearDrag();
        // First throws if the table has no row with this number.
        GuideStepObject row = GameTables.GuideStep.Rows().First(row => row.Id == step);
        Mask(step);
        _lights.AddRange(row.TileLight.Select(place => UIGrassLight.Show(Tile((int)place.X, (int)place.Y))));
        _hand = UIHand.Create(Tile((int)row.HandStartPos.X, (int)row.HandStartPos.Y), Tile((int)row.HandEndPos.X, (int)row.HandEndPos.Y));
        _hand.PlayAnimate();
        return row;
    }

    private void ClearDrag()
    {
        // There is no hand yet when Open calls Drag for the first time.
        if (_hand != null)
            _hand.Destory();
        _lights.ForEach(light => light.Hide());
        _lights.Clear();
    }
}
