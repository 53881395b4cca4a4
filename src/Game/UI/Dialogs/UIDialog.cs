using System.Numerics;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace CorvellGame;

/// <summary>Shows and hides its object with the clips "Open" and "Close". It is no window: it stays in its template, and closing only hides it.</summary>
public class UIDialog : Component
{
    public const string OPEN_ANIM_NAME = "Open";
    public const string CLOSE_ANIM_NAME = "Close";

    private Routine? _updating;

    public enum ReadyState
    {
        IDLE = 0,
        READY = 1,
        OPEN_ANIM_START = 2,
        OPEN_ANIM_PLAYING = 3,
        OPEN_ANIM_COMPLETE = 4,
        WILL_CLOSE = 5,
        CLOSE_ANIM_START = 6,
        CLOSE_ANIM_PLAYING = 7,
        CLOSE_ANIM_COMPLETE = 8,
        HIDDEN = 9,
    }

    /// <summary>Without one it comes and goes at once.</summary>
    public Animator? anim { get; set; }

    public ReadyState state { get; private set; }

    public bool isPlayAnim { get; private set; } = true;

    public Action? beforeShowCallback { get; set; }

    public Action? afterShowCallback { get; set; }

    public Action? beforeCloseCallback { get; set; }

    public Action? afterCloseCallback { get; set; }

    /// <param name="parent">What it fills.</param>
    /// <param name="template">Below Prefabs; empty: the one that is named like the class.</param>
    public static T Create<T>(Transform parent, string template = "")
        where T : UIDialog
    {
        T dialog = Templates.Make($"Prefabs/{(template.Length > 0 ? template : typeof(T).Name)}", parent.Host).Require<T>();
        dialog.RectTransform.SizeDelta = Vector2.Zero;
        dialog.Transform.LocalPosition = Vector2.Zero;
        dialog.Transform.SetScale(1);
        return dialog;
    }

    /// <summary>A sequence that still runs is dropped, with its callbacks.</summary>
    public void Show(bool playAnim) => Begin(ReadyState.READY, playAnim);

    /// <inheritdoc cref="Show"/>
    public void Close(bool playAnim) => Begin(ReadyState.WILL_CLOSE, playAnim);

    public bool GetDialogActiveSelf() => Active;

    public void PlayAnim(string st)
    {
        if (anim != null)
            anim.Play(st);
    }

    public void SetAnimTrigger(string tg)
    {
        if (anim != null)
            anim.Trigger(tg);
    }

    protected virtual void BeforeShow()
    {
    }

    protected virtual void AfterShow()
    {
    }

    protected virtual void BeforeClose()
    {
    }

    protected virtual void AfterClose()
    {
    }

    private void Begin(ReadyState first, bool playAnim)
    {
        isPlayAnim = playAnim && anim != null;
        if (anim != null)
        {
            anim.Enabled = false;
            // No clip follows that would undo the last one, and "Close" ends unseen.
            if (!playAnim)
                anim.PutBack();
        }
        try
        {
            ChangeReadyState(first, isUpdate: true);
        }
        finally
        {
            if (!IsDestroyed && _updating is not { IsRunning: true })
                _updating = Run(UpdateUntilIdle());
        }
    }

    // A routine, because it runs on while the object is hidden: closing a hidden dialog must come to an end too.
    private IEnumerator<Wait> UpdateUntilIdle()
    {
        while (state != ReadyState.IDLE)
        {
            yield return Wait.Frame;
            UpdateState();
        }
    }

    private void ChangeReadyState(ReadyState st, bool isUpdate)
    {
        Log.Info($"{Name}:{st}");
        if (st == state)
            return;
        state = st;
        if (isUpdate)
            UpdateState();
    }

    /// <summary>Goes on also after one of the two has thrown, because the queue may wait for this dialog.</summary>
    private void Prepare(Action? callback, Action ownStep, ReadyState next, bool isUpdate)
    {
        ReadyState before = state;
        try
        {
            callback?.Invoke();
            ownStep();
        }
        finally
        {
            // Unless they have begun another sequence or destroyed the dialog.
            if (state == before && !IsDestroyed)
                ChangeReadyState(next, isUpdate);
        }
    }

    private void UpdateState()
    {
        switch (state)
        {
            case ReadyState.READY:
                Active = true;
                Prepare(beforeShowCallback, BeforeShow, ReadyState.OPEN_ANIM_START, isUpdate: true);
                break;
            case ReadyState.OPEN_ANIM_START:
                StartClip(OPEN_ANIM_NAME, ReadyState.OPEN_ANIM_PLAYING, ReadyState.OPEN_ANIM_COMPLETE);
                break;
            case ReadyState.OPEN_ANIM_PLAYING when anim == null || !anim.IsPlaying(OPEN_ANIM_NAME):
                ChangeReadyState(ReadyState.OPEN_ANIM_COMPLETE, isUpdate: true);
                break;
            case ReadyState.OPEN_ANIM_COMPLETE:
                ChangeReadyState(ReadyState.IDLE, isUpdate: false);
                AfterShow();
                afterShowCallback?.Invoke();
                break;
            case ReadyState.WILL_CLOSE:
                Prepare(beforeCloseCallback, BeforeClose, ReadyState.CLOSE_ANIM_START, isUpdate: false);
                break;
            case ReadyState.CLOSE_ANIM_START:
                StartClip(CLOSE_ANIM_NAME, ReadyState.CLOSE_ANIM_PLAYING, ReadyState.CLOSE_ANIM_COMPLETE);
                break;
            case ReadyState.CLOSE_ANIM_PLAYING when anim == null || !anim.IsPlaying(CLOSE_ANIM_NAME):
                ChangeReadyState(ReadyState.CLOSE_ANIM_COMPLETE, isUpdate: true);
                break;
            case ReadyState.CLOSE_ANIM_COMPLETE:
                ChangeReadyState(ReadyState.HIDDEN, isUpdate: true);
                AfterClose();
                afterCloseCallback?.Invoke();
                break;
            case ReadyState.HIDDEN:
                Active = false;
                ChangeReadyState(ReadyState.IDLE, isUpdate: false);
                break;
        }
    }

    private void StartClip(string clip, ReadyState playing, ReadyState complete)
    {
        if (anim == null || !isPlayAnim)
        {
            ChangeReadyState(complete, isUpdate: true);
            return;
        }
        anim.Enabled = true;
        anim.Play(clip);
        ChangeReadyState(playing, isUpdate: false);
    }
}
