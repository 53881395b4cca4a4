using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Floats over a thicket and offers to send a Nib: how many cuts it still takes, and what the next one costs.</summary>
public sealed class UIRemoveObstacleLogic : UIRemoveObstacle
{
    private const float Height = 240;

    private UIObstacle? _obstacle;

    public static UIRemoveObstacleLogic Create(UIObstacle piece)
    {
        UIRemoveObstacleLogic window = UIControl.Hover<UIRemoveObstacleLogic>("Prefabs/UI/UIRemoveObstacle", piece.Transform.Position + new Vector2(0, Height));
        window._obstacle = piece;
        return window;
    }

    protected override void OnCreate()
    {
        if (_obstacle == null)
            return;
        Obstacle thicket = _obstacle.Thicket;
        int cost = thicket.GetObstacleEnergyCost();
        int left = thicket.level - thicket.cutTimes;
        m_Time.Text = Utils.GetTimeText(thicket.GetObstacleConfig(thicket.cutTimes + 1)?.delay ?? 0);
        m_Num.Text = $"{cost}";
        m_Num.Color = DataUser.Instance.dataUserSave.curEnergy < cost ? Color.Parse("#f84547") : Color.White;
        m_TimerParent.Active = left == 1;
        UIGreenBar bar = m_Life.Host.GetOrAdd<UIGreenBar>();
        bar.Show(left, thicket.level);
        UIMap.Current!.CalCameraPosWithUI(RectTransform.Size, Transform.Position); // It floats over it.
    }

    protected override void OnClick(string name)
    {
        if (_obstacle != null)
            _obstacle.StartCut();
    }
}
