using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>Rings, arrows and trails.</content>
public abstract partial class PieceView
{
    private const string Arrow = "effects_UI_Arrowtip";

    private const string Worker = "char_worker1";

    private const string Splendour = "eff_buidinghighest_glow";

    private const float SecondsOfWorkerLeaving = 0.3f;

    private SceneObject? _worker;
    private Routine? _workerLeaving;
    private SceneObject? _splendour;
    private SceneObject? _trail;
    private SceneObject? _arrow;
    private Routine? _arrowEnd;
    private Tween? _leaning;
    private Vector2 _imageDefaultPos;
    private bool _isHighlighted;
    private bool _isSwitchedOff;

    public bool isShowArrow => _arrow != null;

    /// <summary>The arrow's tip touches the top of the picture.</summary>
    protected internal virtual float ArrowHeight => Parts.uiImage.Sprite is null ? BoardGrid.Foot : Parts.uiImage.FigureInWorld.Top - Transform.Position.Y - 10;

    /// <summary>A merge would take it. It stands still meanwhile, because a clip would win over its leaning.</summary>
    public virtual void Highlight()
    {
        _isHighlighted = true;
        EmptyAnimate();
        ShowRing(IsBigSize() ? "ring_select" : "tile_merge");
        Parts.uiHighlight.Active = true;
    }

    public virtual void StopHighlight()
    {
        Parts.uiHighlight.Active = false;
        if (!_isHighlighted)
            return;
        _isHighlighted = false;
        Rest();
    }

    /// <summary>It leans towards the piece with which it would merge.</summary>
    public void ReadyForMerge(Vector2 pos)
    {
        if (_leaning is not null)
            return;
        Highlight();
        Vector2 towards = Vector2.Normalize(pos - Transform.Position);
        _leaning = Parts.uiImageParent.LocalMoveTo(_imageDefaultPos + (20 * towards), 0.3f).Loop(back: true);
    }

    public virtual void StopMergeEffect() => StopHintAnimation();

    /// <summary>It hangs where it cannot be dropped.</summary>
    public bool IsUnplacable { get; private set; }

    /// <summary>It may be dropped where it hangs.</summary>
    public virtual void ShowPlacable() => ShowRing("ring_place");

    public void ShowUnplacable()
    {
        ShowRing("ring_blocked");
        IsUnplacable = true;
        Parts.uiImage.Color = UnplacableColor;
    }

    public virtual void StopHintAnimation()
    {
        if (_leaning is not null)
        {
            _leaning.Stop();
            _leaning = null;
            Parts.uiImageParent.LocalPosition = _imageDefaultPos;
        }
        IsUnplacable = false;
        Parts.uiHint.Active = false;
        Parts.uiImage.Color = Color.White;
        StopHighlight();
    }

    /// <summary>It is used up by a merge.</summary>
    public void MergeAlphaEffect() => Parts.uiImage.FadeTo(0.15f, 0.1f).Delay(0.1f);

    /// <summary>It leaves a trail while it is dragged.</summary>
    public void ShowEffects()
    {
        if (_trail != null)
            return;
        _trail = Trail.Behind(Transform);
        _trail.Transform.ToFirst(); // Behind the picture.
    }

    public void HideEffects()
    {
        if (_trail == null)
            return;
        Trail.End(_trail);
        _trail = null;
    }

    /// <summary>A worker hammers beside it.</summary>
    /// <param name="startPos">His place in the parent; null: at the right of a piece of one tile.</param>
    /// <param name="parent">Null: the piece.</param>
    public void ShowWorker(Vector2? startPos = null, Transform? parent = null)
    {
        if (_workerLeaving is not null)
            PutWorkerAway();
        if (_worker != null)
            return;
        _worker = EffectPool.Instance.PlayLoopEffect(Worker, startPos ?? new Vector2(40, BoardGrid.Foot - 3), parent == null ? Transform : parent);
        _worker.Transform.SetScale(0.65f);
        _worker.GetOrAdd<UIAnimationHelper>();
        _worker.Require<Animator>().Play("char_worker1_in");
    }

    public void HideWorker()
    {
        if (_worker == null || _workerLeaving is not null)
            return;
        if (_isSwitchedOff)
        {
            PutWorkerAway();
            return;
        }
        _worker.Require<Animator>().Play("char_worker1_out");
        _workerLeaving = After(SecondsOfWorkerLeaving, PutWorkerAway);
    }

    /// <summary>The finest of its kind shines. A kind that overrides this says which that is.</summary>
    public virtual void ShowMaxHightEffect() => ShowLoop(ref _splendour, Splendour, isShown: true, Transform);

    public void HideMaxHightEffect() => ShowLoop(ref _splendour, Splendour, isShown: false, Transform);

    /// <summary>An arrow points at it, if its kind wants one now.</summary>
    /// <param name="delay">Seconds; 0 or less: until it is hidden.</param>
    public virtual void ShowArrowDelay(float delay) => ShowBaseDelay(delay);

    /// <summary>An arrow points at it, whatever its kind.</summary>
    /// <inheritdoc cref="ShowArrowDelay"/>
    public virtual void ShowBaseDelay(float delay) => PointArrow(delay, new Vector2(0, ArrowHeight), degrees: 0);

    public void HideArrowDelay()
    {
        _arrowEnd?.Stop();
        if (_arrow == null)
            return;
        _arrow.Require<PieceFollower>().Destroy();
        PiecePool.Instance.PushPiece(Arrow, _arrow);
        _arrow = null;
    }

    /// <summary>Shows the arrow unless one is shown. It goes wherever the piece goes.</summary>
    /// <param name="delay">Seconds; 0 or less: until it is hidden.</param>
    /// <param name="offset">Of its tip, from the position of the piece.</param>
    /// <param name="degrees">0 points down.</param>
    protected void PointArrow(float delay, Vector2 offset, float degrees)
    {
        if (isShowArrow)
        {
            // Whoever asks again sees it as long as at first.
            if (delay > 0 && _arrowEnd is { IsRunning: true })
            {
                _arrowEnd.Stop();
                _arrowEnd = After(delay, HideArrowDelay);
            }
            return;
        }
        _arrow = PiecePool.Instance.GeneratePiece(Arrow, UIControl.Shown.uiGameCanvas);
        _arrow.Transform.SetScale(0.5f);
        _arrow.Transform.LocalRotation = degrees;
        _arrow.Add<PieceFollower>().Follow(this, offset);
        if (delay > 0)
            _arrowEnd = After(delay, HideArrowDelay);
    }

    /// <summary>Starts a looping effect that <paramref name="held"/> keeps, or gives it back; what is as it should be stays.</summary>
    protected static void ShowLoop(
        ref SceneObject? held, [ContentName(ContentKind.Template, Below = EffectPool.InUsualFolder)] string effect, bool isShown, Transform parent, Vector2 pos = default)
    {
        if (isShown && held == null)
        {
            held = EffectPool.Instance.PlayLoopEffect(effect, pos, parent);
        }
        else if (!isShown && held != null)
        {
            EffectPool.Instance.PushLoopEffect(effect, held);
            held = null;
        }
    }

    /// <summary>The finest of its kind shines only where the player can use it.</summary>
    protected void ShineIf(bool isFinest) => ShowLoop(ref _splendour, Splendour, isFinest && IsInReach, Transform);

    protected override void OnSwitchedOn() => _isSwitchedOff = false;

    // This comes before OnDestroy, from where no routine may be started any more.
    protected override void OnSwitchedOff() => _isSwitchedOff = true;

    private void PutWorkerAway()
    {
        _workerLeaving?.Stop();
        _workerLeaving = null;
        EffectPool.Instance.PushLoopEffect(Worker, _worker);
        _worker = null;
    }

    private void ShowRing([ContentName(ContentKind.Sprite)] string sprite)
    {
        IsUnplacable = false;
        Parts.uiHint.Sprite = Sprites.Find(IsBigSize() ? sprite + "_big" : sprite);
        Parts.uiHint.Active = true;
        Parts.uiImage.Color = Color.White;
    }
}
