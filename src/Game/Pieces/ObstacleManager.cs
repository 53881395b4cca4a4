using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Chooses one obstacle for a player of the third level, and points at it when he has done nothing for a while.</summary>
public sealed class ObstacleManager : Singleton<ObstacleManager>
{
    private const int LevelOfHint = 3;
    private const float QuietSeconds = 10;

    private Routine? _wait;

    /// <summary>The "objectIndex" of the chosen obstacle; 0: none.</summary>
    public int globalObjectIndex { get; private set; }

    private static bool IsAtLevelOfHint => LevelManager.Instance.currentLevel == LevelOfHint;

    private UIPiece? Chosen => globalObjectIndex > 0 && UIMap.Current != null ? UIMap.Current.GetPieceByObjectIndex(globalObjectIndex) : null;

    public void Init()
    {
        Listen(EventDefine.GAME_START, StartWaiting);
        Listen(EventDefine.USER_UPDATE_LEVEL, LevelChange);
        Listen(UIManager.Instance.ArrowShown, ClearWaitTime);
    }

    /// <summary>Chooses anew if this is the chosen obstacle.</summary>
    public void SwapGlobalObjectIndex(int objectIndex)
    {
        if (objectIndex == globalObjectIndex)
            globalObjectIndex = 0;
        StartWaiting();
    }

    /// <summary>The player is busy with an obstacle or another arrow: this arrow goes, and the waiting begins anew.</summary>
    public void ClearWaitTime()
    {
        UIPiece? chosen = Chosen;
        if (chosen != null)
            chosen.HideArrowDelay();
        StartWaiting();
    }

    /// <summary>The player has done something else: the waiting begins anew, and an arrow that is shown stays.</summary>
    public void StartWaiting()
    {
        _wait?.Stop();
        if (!IsAtLevelOfHint)
            return;
        if (Chosen == null)
            Choose();
        if (globalObjectIndex > 0)
            _wait = After(QuietSeconds, WaitTimeUpdate);
    }

    /// <summary>Heard with each bit of experience. The arrow goes only with the level.</summary>
    private void LevelChange()
    {
        if (!GameManager.Instance.enterGame || IsAtLevelOfHint == (globalObjectIndex > 0))
            return;
        ClearWaitTime();
        if (!IsAtLevelOfHint)
            globalObjectIndex = 0;
    }

    private void Choose()
    {
        globalObjectIndex = 0;
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        List<UIObstacle> candidates = board.GetAllObstaclePieces().FindAll(piece => piece.Obstacle.cutTimes != piece.data.level || piece.ShowsLoot);
        // Rather one that the player sees, so that the camera stays.
        if (candidates.FindAll(piece => !piece.ShowsLoot && board.IsClearInView(piece)) is { Count: > 0 } seen)
            candidates = seen;
        if (candidates.Count > 0)
            globalObjectIndex = candidates[RandomUtils.Range(0, candidates.Count - 1)].data.objectIndex;
    }

    private void WaitTimeUpdate()
    {
        // The camera never flies from under the player's finger, wherever that is, nor away from fog that he is asked to clear.
        bool isFree = Fingers.All.Count == 0 && !GuideManager.Instance.IsPlayerAsked && UIMap.Current is { ShowsFogOffer: false };
        UIPiece? chosen = Chosen;
        // He may look elsewhere by now.
        if (isFree && chosen != null && !chosen.Board.IsClearInView(chosen))
        {
            Choose();
            chosen = Chosen;
        }
        if (chosen == null || chosen.ShowsLoot)
        {
            SwapGlobalObjectIndex(globalObjectIndex);
        }
        else if (isFree)
        {
            chosen.ForceShowArrowDelay(-1);
            GuideManager.Instance.StartUpdateTimer();
        }
    }
}
