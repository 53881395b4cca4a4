using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>Its ways over the board.</content>
public partial class UIPiece
{
    private const float SecondsOfJump = 0.48f;
    private const float SecondsOfThrow = 0.7f;
    private const float DishLift = 80;
    private const string Landing = "effects_building_underglow";

    private Action? _whenThere;

    /// <summary>Its home, to which <see cref="OnPieceFlyToGrass"/> brings it.</summary>
    public Vector2 originalPos { get; private set; }

    /// <summary>It is on its way from one tile to another.</summary>
    public bool isJump { get; private set; }

    public void SetPosition(Vector2 pos) => Transform.Position = originalPos = pos;

    /// <summary>Puts it where its flight begins; its home stays.</summary>
    public void SetPositionToFlyer(Vector2 pos) => Transform.Position = pos;

    /// <summary>Slides to a place.</summary>
    public void MoveTo(Vector2 to, Action? cb = null) => Travel(Transform.MoveTo(to, 0.2f), cb);

    /// <summary>Fades in where it is and flies home in an arc.</summary>
    public void OnPieceFlyToGrass()
    {
        Transform.Position += new Vector2(0, data is Food ? DishLift : -50);
        CanvasGroup fade = Host.GetOrAdd<CanvasGroup>();
        fade.Alpha = 0;
        fade.FadeTo(1, 0.05f);
        Fly(JumpPath.Throw(Transform.Position, originalPos), SecondsOfThrow, curved: true, arrived: null);
    }

    /// <summary>Follows the finger.</summary>
    internal void FollowTo(Vector2 to) => Transform.MoveTo(to, 0.05f);

    /// <summary>Jumps from one tile to another, along the diagonals of the board.</summary>
    public void JumpTo(UIGrass start, UIGrass end, Action? cb = null)
    {
        SetPositionToFlyer(start.PiecePlace + new Vector2(0, data is Food ? DishLift : 0));
        isJump = true;
        Fly(JumpPath.Points(Transform.Position, end.PiecePlace), SecondsOfJump, curved: false, () =>
        {
            isJump = false;
            cb?.Invoke();
        });
    }

    /// <summary>It waits unseen on its locked tile, and then jumps there from another.</summary>
    internal void JumpLater(UIGrass start, float delay)
    {
        UIGrass home = Tile;
        CanvasGroup fade = Host.GetOrAdd<CanvasGroup>();
        (fade.Alpha, home.Locked) = (0, true);
        CloseLootsTips();
        After(delay, () =>
        {
            (fade.Alpha, home.Locked) = (1, false);
            NewAnimate(isFly: true);
            OpenLootsTips();
            if (!IsBigSize() && data is not Character)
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
