using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Counts down below a piece on which a Nib works, and offers to skip the last seconds.</summary>
public sealed class UIRemoveObstacleTimeLogic : UIRemoveObstacleTime
{
    private PieceWork? _work;

    public static UIRemoveObstacleTimeLogic Create(PieceWork work, UIPiece piece)
    {
        UIRemoveObstacleTimeLogic bubble = UIControl.Hover<UIRemoveObstacleTimeLogic>("Prefabs/UI/UIRemoveObstacleTime", piece.Transform.Position);
        bubble._work = work;
        bubble.Follow(piece);
        return bubble;
    }

    /// <summary>Stays below its piece.</summary>
    public void Follow(UIPiece piece) => Transform.LocalPosition = piece.Transform.Position + new Vector2(0, -15);

    protected override void OnStart()
    {
        ShowTime();
        AddLoopTimer(1, 1, _ => ShowTime());
    }

    protected override void OnClick(string name) => _work?.Tap();

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private bool ShowTime()
    {
        if (_work is not { } work)
            return false;
        m_Time.Text = Utils.GetTimeText(work.Remaining);
        m_FreeBtn.Active = work.IsFree;
        return true;
    }
}
