using System.Numerics;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <content>Its ways over the board.</content>
public partial class UIPiece
{
    private const float SecondsOfJump = 0.48f;
    private const string Landing = "effects_building_underglow";

    private Action? _whenThere;

    public void SetPosition(Vector2 pos) => Transform.Position = pos;

    /// <summary>Slides to a place.</summary>
    public void MoveTo(Vector2 to, Action? cb = null) => Travel(Transform.MoveTo(to, 0.2f), cb);

    /// <summary>Flies to its tile from some other place.</summary>
    public void FlyFrom(Vector2 place)
    {
        Vector2 home = Transform.Position;
        SetPosition(place);
        Travel(Transform.MoveTo(home, SecondsOfJump).Ease(Eases.InOutSine), null);
    }

    /// <summary>Follows the finger.</summary>
    internal void FollowTo(Vector2 to) => Transform.MoveTo(to, 0.05f);

    /// <summary>Jumps from one tile to another, along the diagonals of the board.</summary>
    public void JumpTo(UIGrass start, UIGrass end, Action? cb = null)
    {
        Vector2 from = start.PiecePlace + (data is Food ? new Vector2(0, 80) : Vector2.Zero);
        SetPosition(from);
        List<Vector2> way = JumpPath.Points(from, end.PiecePlace);
        SceneObject trail = EffectPool.Instance.PlayEffect(TrailEffect, from, isPool: true, duration: 5);
        trail.Transform.PathTo(way, SecondsOfJump, curved: false).Ease(Eases.InOutSine);
        Travel(Transform.PathTo(way, SecondsOfJump, curved: false).Ease(Eases.InOutSine), () =>
        {
            EffectPool.Instance.PlayEffect(Landing, Transform.Position, isPool: true);
            cb?.Invoke();
        });
    }

    /// <summary>A newer way takes over. Whoever waits for the end of the older one hears of the end of this one.</summary>
    private void Travel(Tween way, Action? arrived)
    {
        _whenThere += arrived;
        way.Done(() =>
        {
            Action? waiting = _whenThere;
            _whenThere = null;
            waiting?.Invoke();
        });
    }
}
