using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>Its ways over the board.</content>
public abstract partial class PieceView
{
    public const float SecondsOfJump = 0.48f;

    private const float SecondsOfThrow = 0.7f;
    private const string Landing = "effects_building_underglow";

    private Action? _whenThere;

    /// <summary>Its home, to which <see cref="OnPieceFlyToGrass"/> brings it.</summary>
    public Vector2 originalPos { get; private set; }

    /// <summary>It is on its way from one tile to another.</summary>
    public bool isJump { get; private set; }

    /// <summary>So far above the ground its flights begin.</summary>
    protected virtual float Lift => 0;

    /// <summary>False for one that only appears on its tile.</summary>
    protected virtual bool CanJump => !IsBigSize();

    public void SetPosition(Vector2 pos) => Transform.Position = originalPos = pos;

    /// <summary>Puts it where its flight begins; its home stays.</summary>
    public void SetPositionToFlyer(Vector2 pos) => Transform.Position = pos;

    /// <summary>Slides to a place.</summary>
    public void MoveTo(Vector2 to, Action? cb = null) => Travel(Transform.MoveTo(to, 0.2f), cb);

    /// <summary>Fades in where it is and flies home in an arc.</summary>
    public void OnPieceFlyToGrass()
    {
        Transform.Position += new Vector2(0, Lift > 0 ? Lift : -50);
        CanvasGroup fade = Host.GetOrAdd<CanvasGroup>();
        fade.Alpha = 0;
        fade.FadeTo(1, 0.05f);
        Fly(JumpPath.Throw(Transform.Position, originalPos), SecondsOfThrow, curved: true, arrived: null);
    }

    /// <summary>Follows the finger.</summary>
    internal void FollowTo(Vector2 to) => Transform.MoveTo(to, 0.05f);

    /// <summary>Jumps from one tile to another, along the diagonals of the board.</summary>
    public void JumpTo(IPieceTile start, IPieceTile end, Action? cb = null)
    {
        SetPositionToFlyer(start.PiecePlace + new Vector2(0, Lift));
        isJump = true;
        Fly(JumpPath.Points(Transform.Position, end.PiecePlace), SecondsOfJump, curved: false, () =>
        {
            isJump = false;
            cb?.Invoke();
        });
    }

    /// <summary>It waits unseen on its locked tile, and then jumps there from another.</summary>
    /// <param name="start">Null: it only appears.</param>
    /// <param name="delay">Seconds that it waits.</param>
    /// <param name="staysLocked">The caller unlocks the tile.</param>
    internal void JumpLater(IPieceTile? start, float delay, bool staysLocked = false)
    {
        IPieceTile home = Tile;
        CanvasGroup fade = Host.GetOrAdd<CanvasGroup>();
        (fade.Alpha, home.Locked) = (0, true);
        CloseLootsTips();
        After(delay, () =>
        {
            (fade.Alpha, home.Locked) = (1, staysLocked);
            NewAnimate(isFly: true);
            OpenLootsTips();
            if (start is not null && CanJump)
                JumpTo(start, Tile, AfterWithJumpTo);
        });
    }

    /// <summary>A trail takes the same way, and the ground glows where the piece comes down.</summary>
    private void Fly(List<Vector2> way, float seconds, bool curved, Action? arrived)
    {
        SceneObject trail = Trail.OfFlight(Transform.Position, seconds);
        trail.Transform.PathTo(way, seconds, curved).Ease(Eases.InOutSine);
        Travel(Transform.PathTo(way, seconds, curved).Ease(Eases.InOutSine), () =>
        {
            EffectPool.Instance.PlayEffect(Landing, Transform.Position, isPool: true);
            arrived?.Invoke();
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
