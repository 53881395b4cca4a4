using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows a player of the third level an obstacle to cut, when he has done nothing for a while.</summary>
public sealed class ObstacleManager : Singleton<ObstacleManager>
{
    private const int LevelOfHint = 3;
    private const float QuietSeconds = 10;

    private UIObstacle? _hinted;
    private Routine? _wait;

    public void Init()
    {
        Listen(EventDefine.GAME_START, ClearWaitTime);
        Listen(EventDefine.USER_UPDATE_LEVEL, () =>
        {
            if (_wait is null)
                ClearWaitTime();
        });
        Listen(Fingers.Down, _ => ClearWaitTime());
    }

    /// <summary>The player does something: the arrow goes, and the waiting begins anew.</summary>
    public void ClearWaitTime()
    {
        _wait?.Stop();
        _wait = null;
        if (_hinted != null)
            _hinted.HideArrowDelay();
        _hinted = null;
        if (LevelManager.Instance.currentLevel == LevelOfHint && GameManager.Instance.enterGame)
            _wait = After(QuietSeconds, Hint);
    }

    private void Hint()
    {
        UIMap? board = UIMap.Current;
        if (board == null || UIManager.Instance.GetUICount() > 0)
            return;
        // One with loot shows a bubble already.
        List<UIObstacle> obstacles =
            [.. board.Pieces.OfType<UIObstacle>().Where(piece => piece.data.loots.Count == 0 && piece.Obstacle.lastActiveTime <= 0 && piece.AttachGrass is { FogStatus: TileFog.None, IsAvailable: true })];
        if (obstacles.Count == 0)
            return;
        _hinted = obstacles[RandomUtils.Range(0, obstacles.Count - 1)];
        _hinted.ShowArrowDelay(0);
        board.CameraMoveToPiece(_hinted);
    }
}
