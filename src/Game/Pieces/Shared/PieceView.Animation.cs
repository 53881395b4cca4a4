using Engine;

namespace Quillmere;

/// <content>The clips that a piece plays. Each short one ends in the idle clip of its kind.</content>
public abstract partial class PieceView
{
    private Routine? _clip;

    /// <summary>
    /// Starts the clip by which a kind shows that something can be fetched. It is called whenever the piece comes to rest
    /// within the player's reach.
    /// </summary>
    public virtual void ShowIdle()
    {
    }

    /// <summary>It appears, after a fall or out of a merge.</summary>
    public virtual void NewAnimate(bool isFly, Action? cb = null) => Play(isFly ? "effects_building_appear" : "effects_building_upgrade", cb);

    public virtual void ClickAnimate() => Play("effects_building_click1");

    /// <summary>A tap on a piece that holds loot.</summary>
    public void LooksClickAnimate() => Play("effects_building_click2");

    /// <summary>Goes up in nothing; afterwards <paramref name="onComplete"/> takes it off the board.</summary>
    public void ClearAnimate(Action onComplete) => Play("effects_building_clear", onComplete);

    /// <summary>It stands still.</summary>
    public void EmptyAnimate()
    {
        _clip?.Stop();
        _clip = null;
        Parts.animate.Play("Empty");
    }

    /// <summary>Plays a short clip.</summary>
    /// <param name="state">Of the controller "Piece".</param>
    /// <param name="done">Runs after the length of the clip, even if another has taken over.</param>
    protected void Play(string state, Action? done = null)
    {
        float seconds = Parts.animate.Length(state);
        Parts.animate.Play(state);
        _clip?.Stop();
        _clip = After(seconds, () =>
        {
            _clip = null;
            // A piece that was cleared away must not come back into view.
            if (AttachGrass != null)
                Rest();
        });
        if (done is not null)
            After(seconds, done);
    }

    /// <summary>Plays a looping clip, unless a short one or a merge preview has the picture; their ends call <see cref="ShowIdle"/> again.</summary>
    protected void PlayIdle(string state)
    {
        if (_clip is null && !_isHighlighted && IsInReach && Parts.animate.State != state)
            Parts.animate.Play(state);
    }

    private void Rest()
    {
        if (_clip is not null)
            return;
        if (IsInReach)
            ShowIdle();
        else
            EmptyAnimate();
    }
}
