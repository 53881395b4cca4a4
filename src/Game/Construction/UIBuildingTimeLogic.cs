using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>
/// Counts down over something that is being built, and offers to skip the last seconds. While a window is open nothing gets
/// finished behind it.
/// </summary>
public class UIBuildingTimeLogic : UIBuildingTime
{
    /// <summary>From here on the hour of a new red worker covers the rest.</summary>
    private const int SecondsWithinHour = 3599;

    /// <summary>A new time up to this one is not counted: the text rolls to 0, and the work ends.</summary>
    private const int SecondsOfShortEnd = 2;

    private const float SecondsOfRolling = 1;

    private bool _isWithinHour;
    private bool _isEnding;
    private Tween? _rolling;
    private Action _cb = () => { };

    /// <param name="position">On the board.</param>
    /// <param name="delay">Seconds that are left.</param>
    /// <param name="cb">Finishes the work, and closes the bubble.</param>
    /// <param name="scale">Its size.</param>
    public static UIBuildingTimeLogic Create(Vector2 position, int delay, Action cb, float scale = 1)
    {
        UIBuildingTimeLogic bubble = UIControl.Hover<UIBuildingTimeLogic>(position);
        bubble.Transform.SetScale(scale);
        bubble.Begin(delay, cb);
        return bubble;
    }

    /// <summary>Rolls to a new time and counts down from there. Two seconds or less end the work after one, also behind a window.</summary>
    public void UpdateDelay(int _delay)
    {
        if (_isEnding)
            return;
        _rolling?.Finish();
        int old = (int)m_Countdown.SecondsLeft;
        long end = Utils.GetTimeStamp() + _delay;
        if (_delay <= SecondsOfShortEnd)
        {
            _isEnding = true;
            m_FreeBtn.Active = false;
            Roll(old, 0, () => m_Countdown.ShowStill(0));
            AddTimer(SecondsOfRolling, _ => _cb());
        }
        else if (_delay != old)
        {
            Roll(old, _delay, () => CountUntil(end));
        }
    }

    public void Show() => Active = true;

    public void Hide()
    {
        _rolling?.Finish();
        Active = false;
    }

    public void UpdatePosition(Vector2 position) => Host.Require<Bubble>().MoveTo(position);

    protected void Begin(int delay, Action cb)
    {
        (_isWithinHour, _cb) = (delay < SecondsWithinHour, cb);
        CountUntil(Utils.GetTimeStamp() + delay);
    }

    protected override void OnClick(string name) => _cb();

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private void CountUntil(long end) => m_Countdown.RunUntil(end, ended: () => Run(Finish()), ticked: ShowFreeBtn);

    private void Roll(int from, int to, Action arrived)
    {
        if (!Active)
        {
            arrived();
            return;
        }
        m_Countdown.ShowStill(from);
        _rolling = m_Time.RollTimeText(from, to, SecondsOfRolling).Done(() =>
        {
            _rolling = null;
            arrived();
        });
    }

    private void ShowFreeBtn(long secondsLeft)
    {
        m_FreeBtn.Active = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond((int)secondsLeft) <= 0;
        // The clock can jump over any single second.
        bool wasWithinHour = _isWithinHour;
        _isWithinHour = secondsLeft <= SecondsWithinHour;
        if (_isWithinHour && !wasWithinHour && UIMap.Current != null)
            UIMap.Current.TellOfRedWorkers();
    }

    private IEnumerator<Wait> Finish()
    {
        while (UIManager.Instance.GetUICount() > 0)
            yield return Wait.Frame;
        _cb();
    }
}
