using System.Numerics;

namespace Quillmere;

/// <summary>Keeps the bubble that offers to cut an obstacle. There is one on the whole island.</summary>
public sealed class UIMiniPopup : Singleton<UIMiniPopup>
{
    private const float LiftOfLastCut = 30;

    private UIRemoveObstacleLogic? _uiRemoveObstacle;

    /// <summary>Does nothing while one is open.</summary>
    public void Show(UIObstacle piece)
    {
        if (_uiRemoveObstacle != null && !_uiRemoveObstacle.UIIsClose())
            return;
        _uiRemoveObstacle = UIRemoveObstacleLogic.Create(piece);
        SetPosition(piece, piece.Obstacle.cutTimes + 1 == piece.Obstacle.level ? LiftOfLastCut : 0);
    }

    public void SetPosition(UIPiece piece, float offsetY)
    {
        if (_uiRemoveObstacle != null)
            _uiRemoveObstacle.Host.Require<Bubble>().MoveTo(piece.Transform.Position + new Vector2(0, offsetY));
    }

    public void HideDialog() => Close();

    public void Close()
    {
        if (_uiRemoveObstacle != null && !_uiRemoveObstacle.UIIsClose())
            _uiRemoveObstacle.OnClose();
        _uiRemoveObstacle = null;
    }
}
