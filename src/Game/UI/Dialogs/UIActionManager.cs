using Engine;
using Engine.Motion;
using static CorvellGame.UIAction;

namespace CorvellGame;

/// <summary>The one queue of steps of dialogs. Each begins when the one before is complete, and takes at least a frame.</summary>
public sealed class UIActionManager : Singleton<UIActionManager>
{
    private readonly List<QueueItem> _queue = [];
    private Action? _onQueueComplete;
    private QueueItem? _currentQueueItem;
    private int _startedInFrame;

    public enum ReadyState
    {
        ACTION_START = 0,
        ACTION_PLAYING = 1,

        /// <summary>Never seen from outside: the next step starts in the same call.</summary>
        ACTION_COMPLETE = 2,
        QUEUE_FINISHED = 3,
        IDLE = 4,
    }

    public ReadyState state { get; private set; } = ReadyState.IDLE;

    /// <param name="action">Joins the end, also of a queue that runs.</param>
    /// <param name="anim">Whether a dialog plays its clip.</param>
    public UIActionManager AppendQueue(UIAction action, bool anim)
    {
        _queue.Add(new QueueItem(action, anim));
        return this;
    }

    public UIActionManager AppendQueue(UIDialog? dialog, ActionType at, bool anim) => AppendQueue(new UIAction().SetActionObject(dialog, at), anim);

    public UIActionManager AppendQueue(Animator? animator, ActionType at, string statusName) =>
        AppendQueue(new UIAction().SetActionObject(animator, at, statusName), anim: true);

    public UIActionManager AppendQueue(UIStatusController? stController, ActionType at, int st) =>
        AppendQueue(new UIAction().SetActionObject(stController, at, st), anim: true);

    /// <summary>A wait of so many seconds; any other type adds nothing.</summary>
    public UIActionManager AppendQueue(ActionType at, float st) =>
        at == ActionType.WAIT_FOR_SECONDS ? AppendQueue(new UIAction().SetActionObject(at, st), anim: true) : this;

    /// <summary>Closes some dialogs, lets one come and go, and opens others; false if none of them is there.</summary>
    public bool AppendSwap(IEnumerable<UIDialog?> from, UIDialog? loading, IEnumerable<UIDialog?> to)
    {
        int before = _queue.Count;
        Append(from, ActionType.DIALOG_CLOSE);
        Append([loading], ActionType.DIALOG_OPEN);
        Append([loading], ActionType.DIALOG_CLOSE);
        Append(to, ActionType.DIALOG_OPEN);
        return _queue.Count > before;

        void Append(IEnumerable<UIDialog?> dialogs, ActionType at)
        {
            foreach (UIDialog? dialog in dialogs.Where(dialog => dialog != null))
                AppendQueue(dialog, at, anim: true);
        }
    }

    /// <summary>Does nothing while the queue runs.</summary>
    public UIActionManager RunQueue()
    {
        if (IsQueueRunning())
            return this;
        if (_queue is [QueueItem head, ..])
            Start(head);
        else
            Finish();
        return this;
    }

    /// <summary>A step that plays already is still waited for.</summary>
    public void RemoveQueue(UIAction action)
    {
        if (_queue.Find(item => item.action == action) is { } found)
            _queue.Remove(found);
    }

    public bool IsQueueRunning() => state != ReadyState.IDLE;

    /// <summary>Runs once, when the queue is empty. Steps that it adds are forgotten.</summary>
    public void OnQueueComplete(Action? cb) => _onQueueComplete = cb;

    public void ResetQueue()
    {
        _queue.Clear();
        (_onQueueComplete, _currentQueueItem, state) = (null, null, ReadyState.IDLE);
    }

    protected override void OnLateFrame()
    {
        if (_currentQueueItem is not { } current || Time.Frame == _startedInFrame || !current.action.CheckComplete())
            return;
        // Not simply the head: the step may have been removed while it played.
        _queue.Remove(current);
        (_currentQueueItem, state) = (null, ReadyState.IDLE);
        RunQueue();
    }

    private void Start(QueueItem item)
    {
        (_currentQueueItem, _startedInFrame, state) = (item, Time.Frame, ReadyState.ACTION_START);
        item.action.Play(item.playAnim);
        // A callback of its dialog may have reset the queue.
        if (_currentQueueItem == item)
            state = ReadyState.ACTION_PLAYING;
    }

    private void Finish()
    {
        state = ReadyState.QUEUE_FINISHED;
        try
        {
            _onQueueComplete?.Invoke();
        }
        finally
        {
            ResetQueue();
        }
    }

    private sealed class QueueItem(UIAction action, bool playAnim)
    {
        public UIAction action { get; } = action;

        public bool playAnim { get; } = playAnim;
    }
}
