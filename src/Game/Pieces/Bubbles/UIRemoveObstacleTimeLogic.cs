using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Counts down below a piece that a worker clears, and offers to skip the last seconds.</summary>
public class UIRemoveObstacleTimeLogic : UIRemoveObstacleTime
{
    private long _end;
    private Action _cb = () => { };

    private bool IsFree => m_Countdown.SecondsLeft <= ConstantsManager.FreeSeconds;

    /// <param name="pos">The position of the piece.</param>
    /// <param name="delay">Seconds that are left.</param>
    /// <param name="objectIndex">Names the piece in the message that ends its job.</param>
    public static UIRemoveObstacleTimeLogic Create(Vector2 pos, int delay, int objectIndex)
    {
        UIRemoveObstacleTimeLogic bubble = UIControl.Hover<UIRemoveObstacleTimeLogic>(pos);
        bubble.Begin(delay, () => EventDefine.LAST_REMOVE_OBSTACLE_TIME.Send(objectIndex));
        return bubble;
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void UpdatePosition(Vector2 pos) => Host.Require<Bubble>().MoveTo(pos);

    protected void Begin(int delay, Action cb) => (_end, _cb) = (Utils.GetTimeStamp() + delay, cb);

    protected override void OnStart() => m_Countdown.RunUntil(_end, ended: Finish, ticked: _ => FreeState());

    protected override void OnClick(string name)
    {
        if (IsFree)
            Finish();
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private void FreeState() => m_FreeBtn.Active = IsFree;

    private void Finish()
    {
        OnClose();
        _cb();
    }
}
