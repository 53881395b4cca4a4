using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// A worker at work on a piece, and the time that he still needs. It counts by the game's clock, so it goes on while the game is
/// closed.
/// </summary>
public sealed class PieceWork
{
    private readonly UIPiece _piece;
    private readonly JobTime _time;
    private readonly Action _done;
    private readonly UIRemoveObstacleTimeLogic? _countdown;
    private Routine? _waiting;
    private bool _isOver;

    private PieceWork(UIPiece piece, JobTime time, Action done, bool showsTime)
    {
        (_piece, _time, _done) = (piece, time, done);
        piece.ShowWorker();
        if (showsTime)
        {
            _countdown = UIRemoveObstacleTimeLogic.Create(piece.Transform.Position, Remaining, piece.data.objectIndex);
            _countdown.Host.Add<PieceSign>().Piece = piece;
        }
        _waiting = piece.RunWork(Wait());
    }

    /// <summary>In seconds.</summary>
    public int Remaining => Math.Max(0, _time.SecondsLeft);

    public bool ShowsTime => _countdown != null;

    /// <summary>Shows a job that has begun, now or in an earlier run.</summary>
    /// <returns>Null if its time is up already: <paramref name="done"/> has run then, and no worker was shown.</returns>
    /// <param name="piece">What he works on.</param>
    /// <param name="start">When he began, in seconds since 1970.</param>
    /// <param name="length">Seconds of the whole work.</param>
    /// <param name="done">Runs once, when it is over.</param>
    /// <param name="showsTime">A bubble counts down. Its button sends <see cref="EventDefine.LAST_REMOVE_OBSTACLE_TIME"/>, which the piece has to answer.</param>
    public static PieceWork? Begin(UIPiece piece, long start, int length, Action done, bool showsTime)
    {
        if (new JobTime(start, length) is { SecondsLeft: > 0 } time)
            return new PieceWork(piece, time, done, showsTime);
        done();
        return null;
    }

    /// <summary>A tap ends the last seconds, and before them it offers to pay for the rest.</summary>
    public void Tap()
    {
        if (_time.IsFree)
            Finish();
        else
            Windows.CompleteNow(Remaining, Finish, isDay: false, _piece).Open();
    }

    public void Hide()
    {
        if (_countdown != null)
            _countdown.Hide();
    }

    public void Show()
    {
        if (_countdown == null)
            return;
        _countdown.Show();
        _countdown.UpdatePosition(_piece.Transform.Position);
    }

    /// <summary>The worker goes, and the job is never finished afterwards.</summary>
    public void End()
    {
        if (_isOver)
            return;
        _isOver = true;
        _waiting?.Stop();
        _waiting = null;
        if (_countdown != null && !_countdown.UIIsClose())
            _countdown.OnClose();
        _piece.HideWorker();
    }

    private void Finish()
    {
        if (_isOver)
            return;
        End();
        _done();
    }

    private IEnumerator<Wait> Wait()
    {
        // The clock is asked each time, because the game may have been away. It waits at least once, so that the owner
        // holds the job before it ends.
        do
            yield return Engine.Wait.RealSeconds(Math.Min(1, Remaining));
        while (Remaining > 0);
        Finish();
    }
}
