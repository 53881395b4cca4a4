using CorvellGame;

namespace Quillmere;

/// <summary>Counts down below a piece that a worker clears, and offers to skip the last seconds.</summary>
public sealed class UIRemoveObstacleTimeLogic : UIRemoveObstacleTime
{
    private PieceWork? _work;

    public static UIRemoveObstacleTimeLogic Create(PieceWork work, UIPiece piece)
    {
        UIRemoveObstacleTimeLogic bubble = UIControl.Hover<UIRemoveObstacleTimeLogic>(piece.Transform.Position);
        bubble._work = work;
        return bubble;
    }

    /// <summary>Stays below its piece.</summary>
    public void Follow(UIPiece piece) => Host.Require<Bubble>().MoveTo(piece.Transform.Position);

    protected override void OnStart()
    {
        if (_work is { } work)
            m_Countdown.RunFor(work.Remaining, ticked: _ => m_FreeBtn.Active = work.IsFree);
    }

    protected override void OnClick(string name) => _work?.Tap();

    protected override void RemoveFromScene(float time) => Host.Destroy();
}
