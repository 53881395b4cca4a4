using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// Counts down over something that is being built, and offers to skip the last seconds. While a window is open nothing gets
/// finished behind it.
/// </summary>
public sealed class UIBuildingTimeLogic : UIBuildingTime
{
    private long _end;
    private Action _cb = () => { };

    /// <param name="position">On the board.</param>
    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the work, and closes the bubble.</param>
    /// <param name="scale">Its size.</param>
    public static UIBuildingTimeLogic Create(Vector2 position, int delay, Action cb, float scale = 1)
    {
        UIBuildingTimeLogic bubble = UIControl.Hover<UIBuildingTimeLogic>(position);
        bubble.Transform.SetScale(scale);
        (bubble._end, bubble._cb) = (Utils.GetTimeStamp() + delay, cb);
        return bubble;
    }

    /// <summary>Counts down from a new time.</summary>
    public void UpdateDelay(int _delay)
    {
        _end = Utils.GetTimeStamp() + _delay;
        OnStart();
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void UpdatePosition(Vector2 position) => Host.Require<Bubble>().MoveTo(position);

    protected override void OnStart() => m_Countdown.RunUntil(_end, ended: () => Run(Finish()), ticked: OfferFreeEnd);

    protected override void OnClick(string name) => _cb();

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private void OfferFreeEnd(long secondsLeft) => m_FreeBtn.Active = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond((int)secondsLeft) <= 0;

    private IEnumerator<Wait> Finish()
    {
        while (UIManager.Instance.GetUICount() > 0)
            yield return Wait.Frame;
        _cb();
    }
}
