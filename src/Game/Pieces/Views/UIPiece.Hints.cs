/*
 * Shows and takes away the signs around a piece. Trail, worker, glow and arrow are borrowed from
 * pools: a filled field means that the sign is on show, and hiding gives it back under the name it
 * was taken by and empties the field, so repeated calls do no harm. The rings share one hint
 * picture, so a new ring replaces the old one, and StopHintAnimation clears whichever is shown.
 */
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <content>Rings, arrows and trails.</content>
public partial class UIPiece
{
    private const string Arrow = "effects_UI_Arrowtip";
    private const string TrailEffect = "effects_building_undertrail";

    private const string Worker = "char_worker1";

    private const string Splendour = "eff_buidinghighest_glow";

    private SceneObject? _worker;
    private SceneObject? _splendour;
    private SceneObject? _trail;
    private SceneObject? _arrow;
    private Routine? _arrowEnd;
    private Tween? _leaning;
    /// <summary>
    /// Holds the picture's resting place only while _leaning is set.
    /// </summary>
    private Vector2 _leaningFrom;

    /// <summary>A merge would begin here.</summary>
    public void Highlight()
    {
        ShowRing("tile_merge");
        Parts.uiHighlight.Active = true;
    }

    /// <summary>It leans towards the piece with which it would merge.</summary>
    public void ReadyForMerge(Vector2 pos)
    {
        // A second call during a lean is ignored, even with another target. Otherwise the resting
        // place would be read in mid-swing and the picture would end up displaced.
        if (_leaning is not null)
            return;
        Highlight();
        _leaningFrom = Parts.uiImageParent.LocalPosition;
        // Only the direction counts, not the distance: a partner 30 across and 40 along gives
        // (0.6, 0.8), and so a lean of (12, 16).
        Vector2 towards = Vector2.Normalize(pos - Transform.Position);
        _leaning = Parts.uiImageParent.LocalMoveTo(_leaningFrom + (20 * towards), 0.3f).Loop(back: true);
    }

    public void StopMergeEffect()
    {
        if (_leaning is not null)
        {
            // The swing may be stopped anywhere on its way, so the picture is put back by hand
            // afterwards.
            _leaning.Stop();
            _leaning = null;
            Parts.uiImageParent.LocalPosition = _leaningFrom;
        }
        StopHintAnimation();
    }

    /// <summary>It hangs where it cannot be dropped.</summary>
    public bool IsUnplacable { get; private set; }

    /// <summary>It may be dropped where it hangs.</summary>
    public void ShowPlacable() => ShowRing("ring_place");

    public void ShowUnplacable()
    {
        // The ring comes first, because ShowRing resets both the flag and the colour that are set
        // next.
        ShowRing("ring_blocked");
        IsUnplacable = true;
        Parts.uiImage.Color = UnplacableColor;
    }

    public void StopHintAnimation()
    {
        IsUnplacable = false;
        Parts.uiHint.Active = false;
        Parts.uiHighlight.Active = false;
        Parts.uiImage.Color = Color.White;
    }

    /// <summary>It is used up by a merge.</summary>
    public void MergeAlphaEffect() => Parts.uiImage.FadeTo(0.15f, 0.1f).Delay(0.1f);

    /// <summary>It leaves a trail while it is dragged.</summary>
    public void ShowEffects()
    {
        if (_trail != null)
            return;
        _trail = EffectPool.Instance.PlayLoopEffect(TrailEffect, parent: Transform);
        _trail.Transform.ToFirst(); // Behind the picture.
    }

    public void HideEffects()
    {
        if (_trail == null)
            return;
        EffectPool.Instance.PushLoopEffect(TrailEffect, _trail);
        _trail = null;
    }

    /// <summary>A worker hammers beside it.</summary>
    public void ShowWorker()
    {
        if (_worker != null)
            return;
        _worker = EffectPool.Instance.PlayLoopEffect(Worker, new Vector2(40, BoardGrid.Foot - 3), Transform);
        _worker.Transform.SetScale(0.65f);
        Animator? animator = _worker.Get<Animator>();
        if (animator != null)
            animator.Play("char_worker1_in");
    }

    public void HideWorker()
    {
        if (_worker == null)
            return;
        EffectPool.Instance.PushLoopEffect(Worker, _worker);
        _worker = null;
    }

    /// <summary>The finest of its kind shines where the player can use it.</summary>
    protected void ShowMaxHightEffect(bool isFinest)
    {
        // A piece without a tile counts as out of reach. Call this again when level, fog or
        // availability changes; only a change of the result does anything.
        bool isShown = isFinest && AttachGrass is { FogStatus: TileFog.None, IsAvailable: true };
        if (isShown && _splendour == null)
        {
            _splendour = EffectPool.Instance.PlayLoopEffect(Splendour, parent: Transform);
        }
        else if (!isShown && _splendour != null)
        {
            EffectPool.Instance.PushLoopEffect(Splendour, _splendour);
            _splendour = null;
        }
    }

    /// <summary>It points itself out to somebody who looks for it.</summary>
    /// <param name="delay">Seconds.</param>
    public virtual void ShowBaseDelay(float delay) => ShowArrowDelay(delay);

    /// <summary>An arrow points at it.</summary>
    /// <param name="delay">Seconds; 0: until it is hidden.</param>
    public virtual void ShowArrowDelay(float delay)
    {
        // An arrow already on show keeps its own end; the new delay is dropped. To renew it, call
        // HideArrowDelay first.
        if (_arrow != null)
            return;
        _arrow = PiecePool.Instance.GeneratePiece(Arrow, UIControl.Shown.uiGameCanvas, Transform.Position);
        _arrow.Transform.SetScale(0.5f);
        // A negative delay starts no timer either, so -1 also stays until hidden.
        if (delay > 0)
            _arrowEnd = After(delay, HideArrowDelay);
    }

    public void HideArrowDelay()
    {
        // Without this, an arrow of 5 seconds hidden after 2 would leave its timer running, and
        // one shown a second later would vanish after only 2.
        _arrowEnd?.Stop();
        if (_arrow == null)
            return;
        PiecePool.Instance.PushPiece(Arrow, _arrow);
        _arrow = null;
    }

    private void ShowRing([ContentName(ContentKind.Sprite)] string sprite)
    {
        IsUnplacable = false;
        // A big piece needs the wider ring, such as "tile_merge_big" for "tile_merge", so each
        // ring sprite has to exist in both sizes.
        Parts.uiHint.Sprite = Sprites.Find(IsBigSize() ? sprite + "_big" : sprite);
        Parts.uiHint.Active = true;
        Parts.uiImage.Color = Color.White;
    }
}
