using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>Throws its object through the air.</summary>
public sealed class PMove : Component
{
    /// <summary>Points of a prepared curve.</summary>
    private const int pointCount = 30;

    private Vector2 _start;
    private Vector2 _launch;
    private Vector2 _endPos;
    private Action? _onComplete;
    private float _gravity;
    private float _seconds;
    private float _flown;

    /// <summary>It is not in the air.</summary>
    public bool stop { get; private set; } = true;

    /// <summary>Throws the object from where it is. A newer throw takes over.</summary>
    /// <param name="pos">Where it comes down, in the world.</param>
    /// <param name="cb">Runs when it is there.</param>
    /// <param name="t">Seconds of the whole arc.</param>
    /// <param name="gravity">How much faster it falls each second, in board units; below 0 is down.</param>
    /// <param name="forceEnd">After this part of the time it is there at once.</param>
    public void Play(Vector2 pos, Action? cb, float t, float gravity, float forceEnd)
    {
        (_start, _endPos, _onComplete, _gravity, _seconds, _flown, stop) = (Transform.Position, pos, cb, gravity, t * forceEnd, 0, false);
        _launch = ((pos - _start) / t) - new Vector2(0, gravity * t / 2);
    }

    /// <summary>Works a curve out and moves nothing: the object can follow its points.</summary>
    /// <param name="endPos">The last point.</param>
    /// <param name="pathPos">Pulls the curve towards itself.</param>
    public List<Vector2> MoveToTargetByCurve(Vector2 endPos, Vector2 pathPos) => JumpPath.GetBeizerList(Transform.Position, pathPos, endPos, pointCount);

    protected override void OnFrame()
    {
        if (stop)
            return;
        _flown += Time.Delta;
        if (_flown < _seconds)
        {
            Transform.Position = _start + (_launch * _flown) + new Vector2(0, _gravity * _flown * _flown / 2);
            return;
        }
        Transform.Position = _endPos;
        stop = true;
        _onComplete?.Invoke();
    }
}
