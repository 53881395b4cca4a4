using CorvellGame;

namespace Quillmere;

/// <summary>Floats over an obstacle and offers to send a worker: how many cuts it still takes, and what the next one costs.</summary>
public sealed class UIRemoveObstacleLogic : UIRemoveObstacle
{
    private UIObstacle? _obstacle;

    public static UIRemoveObstacleLogic Create(UIObstacle piece)
    {
        UIRemoveObstacleLogic window = UIControl.Hover<UIRemoveObstacleLogic>(piece.Transform.Position);
        window._obstacle = piece;
        return window;
    }

    protected override void OnCreate()
    {
        if (_obstacle == null)
            return;
        Obstacle obstacle = _obstacle.Obstacle;
        int left = obstacle.level - obstacle.cutTimes;
        (m_Life.curValue, m_Life.maxValue) = (left, obstacle.level);
        m_Life.ForceUpdate();
        m_TimerParent.Active = left == 1;
        m_TimerParent.ShowStill(obstacle.GetObstacleConfig(obstacle.cutTimes + 1)?.delay ?? 0);
        m_ClickBtn.Show(Define.Currency.ENERGY, obstacle.GetObstacleEnergyCost(), DataUser.Instance.dataUserSave.curEnergy);
    }

    protected override void OnClick(string name)
    {
        if (_obstacle != null)
            _obstacle.StartCut();
    }
}
