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
    private int _delay;
    private int _end;
    private Action _cb = () => { };

    /// <summary>By the game's clock, so it goes on while the game is away.</summary>
    private int Remaining => Math.Clamp(_end - Utils.GetTimeStamp(), 0, _delay);

    /// <param name="position">On the board.</param>
    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the work, and closes the bubble.</param>
    /// <param name="scale">Its size.</param>
    public static UIBuildingTimeLogic Create(Vector2 position, int delay, Action cb, float scale = 1)
    {
        UIBuildingTimeLogic bubble = UIControl.Hover<UIBuildingTimeLogic>("Prefabs/UI/UIBuildingTime", position);
        bubble.Transform.SetScale(scale);
        (bubble._delay, bubble._end, bubble._cb) = (delay, Utils.GetTimeStamp() + delay, cb);
        return bubble;
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void UpdatePosition(Vector2 position) => Transform.LocalPosition = position;

    protected override void OnStart() => Run(CountDown());

    protected override void OnClick(string name) => _cb();

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private IEnumerator<Wait> CountDown()
    {
        while (true)
        {
            m_Time.Text = Utils.GetTimeText(Remaining);
            m_FreeBtn.Active = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(Remaining) <= 0;
            if (Remaining > 0)
                yield return Wait.RealSeconds(1);
            else if (UIManager.Instance.GetUICount() > 0)
                yield return Wait.Frame;
            else
                break;
        }
        _cb();
    }
}
