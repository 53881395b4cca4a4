/*
 * Carries one step of a sequence from setup to completion: opening or closing a dialog, starting
 * or stopping an animator, setting a status, or waiting. One of the SetActionObject overloads
 * stores the type with its target or argument, then Play starts the step. After that the
 * UIActionManager polls CheckComplete, from a later frame on, and starts the next step once it
 * returns true. A missing target falls through to the default branch of Play and counts as
 * complete, so it cannot hold up the queue.
 */
using System.Globalization;
using Engine;
using Engine.Motion;

namespace CorvellGame;

/// <summary>One step of the <see cref="UIActionManager"/>. A step whose target is missing or gone is complete.</summary>
public sealed class UIAction
{
    private float _progress;

    public enum ActionType
    {
        DIALOG_OPEN = 0,
        DIALOG_CLOSE = 1,
        ANIMATOR_PLAY = 2,
        ANIMATOR_STOP = 3,
        STATUS_CHANGE = 4,
        WAIT_FOR_SECONDS = 5,
    }

    public enum ActionStatus
    {
        ACTION_IDLE = 0,
        ACTION_PLAYING = 1,
    }

    public ActionType type { get; private set; }

    public ActionStatus status { get; private set; }

    public UIDialog? dialog { get; private set; }

    public Animator? animator { get; private set; }

    public UIStatusController? stController { get; private set; }

    /// <summary>The name of a state, the number of a status, or seconds.</summary>
    public string arg { get; private set; } = "";

    /// <summary>The game time at which a wait began.</summary>
    public double startTime { get; private set; }

    public UIAction SetActionObject(UIDialog? target, ActionType at)
    {
        (dialog, type) = (target, at);
        return this;
    }

    /// <summary>
    /// The type is not checked against the target: with DIALOG_OPEN here, dialog would stay null
    /// and the step would do nothing.
    /// </summary>
    public UIAction SetActionObject(Animator? target, ActionType at, string statusName)
    {
        (animator, type, arg) = (target, at, statusName);
        return this;
    }

    /// <summary>
    /// The number travels as invariant text in arg, and Play parses it back.
    /// </summary>
    public UIAction SetActionObject(UIStatusController? target, ActionType at, int st)
    {
        (stController, type, arg) = (target, at, st.ToString(CultureInfo.InvariantCulture));
        return this;
    }

    /// <summary>Only for a wait; any other type changes nothing.</summary>
    public UIAction SetActionObject(ActionType at, float seconds)
    {
        if (at == ActionType.WAIT_FOR_SECONDS)
            (type, arg) = (at, seconds.ToString(CultureInfo.InvariantCulture));
        return this;
    }

    public void ChangeStatus(ActionStatus st) => status = st;

    /// <param name="anim">Whether a dialog plays its clip.</param>
    public void Play(bool anim)
    {
        ChangeStatus(ActionStatus.ACTION_PLAYING);
        switch (type)
        {
            case ActionType.DIALOG_OPEN when dialog != null:
                dialog.Show(anim);
                break;
            case ActionType.DIALOG_CLOSE when dialog != null:
                dialog.Close(anim);
                break;
            case ActionType.ANIMATOR_PLAY when animator != null:
                // A leftover from an earlier run, say 0.8, would make the first new reading of 0.1
                // look like a finished round.
                _progress = 0;
                animator.Enabled = true;
                animator.Play(arg);
                break;
            case ActionType.ANIMATOR_STOP when animator != null:
                ChangeStatus(ActionStatus.ACTION_IDLE);
                animator.Enabled = false;
                break;
            case ActionType.STATUS_CHANGE when stController != null:
                stController.SetStatus(arg.ToInt());
                if (stController.currentStatus != arg.ToInt())
                    Log.Warn($"\"{stController.Name}\" has no status {arg}; the queue goes on.");
                break;
            case ActionType.WAIT_FOR_SECONDS:
                startTime = Time.Now;
                break;
            default:
                ChangeStatus(ActionStatus.ACTION_IDLE);
                // Known types without a target also land here, but only an undefined type is
                // logged.
                if (!Enum.IsDefined(type))
                    Log.Warn($"There is no step of the type {type}; the queue goes on.");
                break;
        }
    }

    public bool CheckComplete()
    {
        // A dialog is done when its own state is back at IDLE, whether it opened or closed. A wait
        // of 2.5 that began at 10 ends at the first check at 12.5 or later.
        bool isComplete = type switch
        {
            ActionType.DIALOG_OPEN or ActionType.DIALOG_CLOSE => dialog == null || dialog.state == UIDialog.ReadyState.IDLE,
            ActionType.ANIMATOR_PLAY => animator == null || HasPlayedOnce(animator),
            ActionType.WAIT_FOR_SECONDS => arg.Length == 0 || arg.ToFloat() <= Time.Now - startTime,
            _ => true,
        };
        if (isComplete)
            ChangeStatus(ActionStatus.ACTION_IDLE);
        return isComplete;
    }

    private bool HasPlayedOnce(Animator playing)
    {
        // A loop has no end, but its progress falls back after each round.
        bool hasLooped = playing.Progress < _progress;
        // Must follow the comparison, which needs the previous reading: after 0.3 and 0.8, a
        // reading of 0.1 means that a round has ended.
        _progress = playing.Progress;
        return hasLooped || !playing.IsPlaying(arg);
    }
}
