using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Floats over an obstacle of an event island: the cuts that it still takes, the price of the next one, and what that may give.</summary>
public sealed class UILandRemoveObstacleLogic : UILandRemoveObstacle
{
    private ObstaclePiece? _obstaclePiece;

    public static UILandRemoveObstacleLogic Create(ObstaclePiece obstaclePiece)
    {
        UILandRemoveObstacleLogic bubble = UIControl.Hover<UILandRemoveObstacleLogic>(obstaclePiece.Tile.PiecePlace);
        bubble._obstaclePiece = obstaclePiece;
        return bubble;
    }

    /// <summary>Starts the next cut. If energy is lacking for it, the bubble stays open.</summary>
    public void RemoveObstacle()
    {
        if (_obstaclePiece != null)
            _obstaclePiece.StartCut();
    }

    protected override void OnCreate()
    {
        if (_obstaclePiece == null)
            return;
        ObstaclePieceData obstacle = _obstaclePiece.Obstacle;
        SetObstacle(obstacle);
        ShowPrice(obstacle);
        Listen(EventDefine.EVENT_ENERGY_UPDATED, _ => ShowPrice(obstacle));
    }

    protected override void OnClick(string name) => RemoveObstacle();

    private void SetObstacle(ObstaclePieceData obstacle)
    {
        (int next, int all) = (obstacle.cutTimes + 1, obstacle.pieceType.level);
        (m_Life.curValue, m_Life.maxValue) = (all - obstacle.cutTimes, all);
        m_Life.ForceUpdate();
        m_TimerParent.Active = next == all;
        m_ImageBox.Active = next != all;
        if (next == all)
        {
            m_Title.Text = Texts.Get("gameboard.bubble.message.obstacle");
            m_TimerParent.ShowStill(obstacle.GetObstacleConfig(next)?.delay ?? 0);
        }
        else
        {
            ShowPreview([.. PieceManager.Instance.GetMayRemoveObstacleLoots(obstacle.Family, next, isLast: false)?.Select(loot => loot.Key) ?? []]);
        }
    }

    /// <summary>Of three or more it shows the first and the third.</summary>
    private void ShowPreview(string[] pieces)
    {
        (m_Box1.Active, m_Box2.Active) = (pieces.Length > 0, pieces.Length > 1);
        if (pieces.Length == 0)
            return;
        m_Image1.Sprite = SpritesManager.Instance.GetLandSpriteById(pieces[0]);
        m_Image2.Sprite = SpritesManager.Instance.GetLandSpriteById(pieces[Math.Min(2, pieces.Length - 1)]);
    }

    private void ShowPrice(ObstaclePieceData obstacle) =>
        m_ClickBtn.Show(Define.Currency.EVENTENERGY, obstacle.GetObstacleEnergyCost(), DataEventLand.Instance.datasave.curEnergy);
}
