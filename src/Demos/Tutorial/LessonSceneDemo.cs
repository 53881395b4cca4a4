using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A demo of something that a lesson shows, on an island where no lesson runs.</summary>
public abstract class LessonSceneDemo : IslandDemo
{
    private const float Lowered = 100;

    private GuidePopup? _popup;

    public override void Leave()
    {
        ClosePopup();
        Mask(12);
        if (UIFrameLogic.instance != null)
            UIFrameLogic.instance.HideOrShowAll(true);
        base.Leave();
    }

    protected static UIGrass Tile(int x, int y) => Island.grassList.First(tile => tile.Cell == BoardGrid.ToCell(new PositionObject(x, y)));

    /// <summary>Shows the mask as it is in this step.</summary>
    protected static void Mask(int step)
    {
        GuideMaskControl mask = UIControl.Shown.guideMaskControl;
        mask.InitGuide();
        mask.SwtichMask(step);
    }

    /// <summary>Puts a tile a little above the middle of the view.</summary>
    protected static void LookAt(int x, int y) => Camera.Main.Transform.Position = Tile(x, y).Transform.Position - new Vector2(0, Lowered);

    /// <summary>Shows a hint or a card in place of the last one.</summary>
    protected void Popup(string template, int text)
    {
        ClosePopup();
        _popup = GuidePopup.Show(new GuideStepObject { PopupName = $"Prefabs/UI/{template}", Content = $"guide.{text}" }, ClosePopup);
    }

    private void ClosePopup()
    {
        if (_popup != null)
            _popup.Close();
        _popup = null;
    }
}
