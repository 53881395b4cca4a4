using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Floats over an obstacle and offers to send a worker: how many cuts it still takes, and what the next one costs.</summary>
public sealed class UIRemoveObstacleLogic : UIRemoveObstacle
{
    private UIObstacle? _curObstacle;

    public static UIRemoveObstacleLogic Create(UIObstacle piece)
    {
        UIRemoveObstacleLogic window = UIControl.Hover<UIRemoveObstacleLogic>(piece.Transform.Position);
        window._curObstacle = piece;
        return window;
    }

    /// <summary>Starts the next cut. If something is lacking for it, the bubble stays open.</summary>
    public void RemoveObstacle()
    {
        if (_curObstacle != null && _curObstacle.StartCut())
            UIMiniPopup.Instance.HideDialog();
    }

    protected override void OnCreate()
    {
        if (_curObstacle != null)
            SetObstacle(_curObstacle);
    }

    protected override void OnClick(string name) => RemoveObstacle();

    // The obstacle can go while its bubble is open: by the shovel, for one.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (_curObstacle == null && !UIIsClose())
            OnClose();
    }

    private void SetObstacle(UIObstacle piece)
    {
        Obstacle obstacle = piece.Obstacle;
        int left = obstacle.level - obstacle.cutTimes;
        (m_Life.curValue, m_Life.maxValue) = (left, obstacle.level);
        m_Life.ForceUpdate();
        m_TimerParent.Active = left == 1 && !piece.IsOfTutorial;
        m_TimerParent.ShowStill(obstacle.GetObstacleConfig(obstacle.cutTimes + 1)?.delay ?? 0);
        m_ClickBtn.Show(Define.Currency.ENERGY, obstacle.GetObstacleEnergyCost(), DataUser.Instance.dataUserSave.curEnergy);
        UpdateSize();
    }

    /// <summary>The template has room for the time; without it the frame is lower by that row.</summary>
    private void UpdateSize()
    {
        if (m_TimerParent.Active)
            return;
        m_Border.Host.Require<Image>().Sprite = Sprites.Get("img_map_bubble_medium");
        m_Border.RectTransform.Size -= new Vector2(0, m_TimerParent.RectTransform.Size.Y);
    }
}
