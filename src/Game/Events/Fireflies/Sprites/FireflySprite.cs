using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A firefly of any island: it waits, drifts to the edge of its area, rests while a window is open, and can be tapped and dragged.</summary>
public abstract class FireflySprite : Component, IPointerDrag
{
    public const float SecondsToLand = 0.3f;

    private const float SecondsToShrink = 0.25f;

    /// <summary>Part of its size in flight.</summary>
    private const float SizeOnLanding = 0.35f;

    private readonly BoardCarry _carry = new();
    private string _effect = "";

    /// <summary>It ends when it is right of this or below it, in its parent.</summary>
    public Vector2 targetPos { get; protected set; }

    /// <summary>Units of its parent a second.</summary>
    public Vector2 speed { get; protected set; }

    public bool isMove { get; protected set; } = true;

    /// <summary>Seconds until it sets out.</summary>
    public float delaySpawn { get; set; }

    /// <summary>What it carries.</summary>
    public string obid { get; set; } = "";

    /// <summary>Its row in "Firefly".</summary>
    public string uid { get; set; } = "";

    /// <summary>Neither caught nor lost yet.</summary>
    public bool IsFlying { get; private set; }

    /// <summary>The island that it belongs to is the one shown.</summary>
    protected abstract bool IsAtHome { get; }

    /// <summary>Takes an effect from the pool and lets it fly. It goes back by <see cref="Land"/>, <see cref="Burst"/> or <see cref="Leave"/>.</summary>
    public static T Create<T>([ContentName(ContentKind.Template, Below = EffectPool.InUsualFolder)] string effect, Vector2 start, Transform parent)
        where T : FireflySprite, new()
    {
        SceneObject look = EffectPool.Instance.PlayLoopEffect(effect, start, parent);
        // A pooled effect may have flown over another island, whose sprite would refuse the drags.
        FireflySprite? former = look.Get<FireflySprite>();
        if (former != null && former is not T)
            former.Destroy();
        T sprite = look.GetOrAdd<T>();
        sprite._effect = effect;
        sprite.Init();
        return sprite;
    }

    public virtual void Init()
    {
        (isMove, delaySpawn, IsFlying) = (true, 0, true);
        Host.Require<FireflyLook>().Button.Clicked = OnPointerClick;
    }

    /// <summary>Shows another picture below it than its effect has.</summary>
    public void Carry(Sprite? load) => Host.Require<FireflyLook>().Load.Sprite = load;

    public void OnPointerClick()
    {
        if (IsFlying && !_carry.IsCarrying)
            OnTap();
    }

    /// <summary>Darts to a place of the world and bursts there.</summary>
    public void Land(Vector2 place, [ContentName(ContentKind.Template, Below = EffectPool.InUsualFolder)] string burst, float wait = 0)
    {
        Transform.ScaleTo(Transform.LocalScale.X * SizeOnLanding, SecondsToShrink).Delay(wait);
        Transform.MoveTo(place, SecondsToLand).Delay(wait).Done(() => Burst(burst));
    }

    /// <summary>Goes up in an effect where it is.</summary>
    public void Burst([ContentName(ContentKind.Template, Below = EffectPool.InUsualFolder)] string burst)
    {
        EffectPool.Instance.PlayEffect(burst, Transform.LocalPosition, Transform.Parent, isPool: true);
        GoBack();
    }

    /// <summary>Dwindles away, for the edge of its area may be in view.</summary>
    public void Leave() => Transform.ScaleTo(0, SecondsToShrink).Done(GoBack);

    bool IPointerDrag.TakesDrag(Vector2 direction) => IsFlying;

    void IPointerDrag.OnDragBegin(Touch touch) => _carry.Begin(touch, Transform);

    void IPointerDrag.OnDrag(Touch touch)
    {
        // It follows in every frame, because the island may move below a finger that rests.
    }

    void IPointerDrag.OnDragEnd(Touch touch)
    {
        if (_carry.EndsAsTap(touch))
            OnPointerClick();
    }

    protected abstract void OnTap();

    /// <summary>Runs once for each flight.</summary>
    protected abstract void OnEnd(bool isCaught);

    protected void End(bool isCaught)
    {
        if (!IsFlying)
            return;
        IsFlying = false;
        if (isCaught)
            AudioManager.PlaySound("pop");
        OnEnd(isCaught);
    }

    protected sealed override void OnFrame()
    {
        if (!IsFlying)
            return;
        if (!IsAtHome)
            End(isCaught: false);
        else if (delaySpawn > 0)
            delaySpawn -= Time.Delta;
        else if (isMove && !_carry.IsCarrying && UIManager.Instance.GetUICount() == 0)
            Drift();
    }

    protected sealed override void OnLateFrame() => _carry.Move(Transform);

    private void Drift()
    {
        Vector2 place = Transform.LocalPosition += speed * Time.Delta;
        if (place.X >= targetPos.X || place.Y <= targetPos.Y)
            End(isCaught: false);
    }

    private void GoBack() => EffectPool.Instance.PushLoopEffect(_effect, Host);
}
