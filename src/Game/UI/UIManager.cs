using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// Opens windows by their number: at once, or one after the other as soon as no other is open. While somebody waits for a
/// window to appear, the player's touches are off.
/// </summary>
public sealed class UIManager : Singleton<UIManager>
{
    private const float SecondsWithoutTouch = 3;

    private static readonly ModuleEnum[] OpenToBoard =
    [
        ModuleEnum.UITaskCompleteTipsLogic, ModuleEnum.UIScaleTipsLogic,
        ModuleEnum.UIGuide4Logic, ModuleEnum.UIGuide5Logic, ModuleEnum.UIGuide8Logic, ModuleEnum.UIGuide9Logic,
    ];

    private readonly Dictionary<ModuleEnum, WindowClass> _classes = [];
    private readonly List<CallbackObejct> _queue = [];
    private readonly List<UIObject> _open = [];
    private float _untouchableFor;
    private double _heldUntil;

    /// <summary>The screen behind all windows, once it is there.</summary>
    public IMainScreen? MainScreen { get; set; }

    /// <summary>A window is open under which one cannot play on, as one can under the toast of a task or the hint of a lesson.</summary>
    public bool IsBoardCovered => HasWindowBesides(OpenToBoard);

    /// <summary>A window points at something with an arrow.</summary>
    public Signal ArrowShown { get; } = new();

    /// <summary>Finds the controllers of all numbers.</summary>
    public void Init()
    {
        var types = typeof(UIManager).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UIBase))).ToLookup(type => type.Name);
        foreach (ModuleEnum module in Enum.GetValues<ModuleEnum>().Where(module => module != ModuleEnum.None))
        {
            if (types[module.ToString()].FirstOrDefault() is { } controller)
                Register(module, controller);
            else
                Log.Error($"module load fail CorvellGame.{module}");
        }
    }

    /// <summary>Gives a number its controller. <see cref="Init"/> does this for all that are named like their number.</summary>
    public void Register(ModuleEnum module, Type controller) => _classes[module] = new WindowClass(controller);

    /// <summary>Opens a window at once. Callers write <c>Windows.Order(obid).Open()</c>, which is typed and ends here.</summary>
    /// <returns>Its controller; null if it is open already or could not be made.</returns>
    /// <param name="module">Its number.</param>
    /// <param name="args">For the controller's Create. What it has a default for may be left out at the end.</param>
    public UIBase? OpenUI(ModuleEnum module, params object?[] args)
    {
        try
        {
            // The main island asks for confirmation in the middle of a merge, and goes on with it afterwards.
            if (module != ModuleEnum.UIFrameLogic && !(module == ModuleEnum.UIConfirmPopupLogic && GameManager.Instance.currentLandName == "Main"))
                LetGoOfBoard();
            return IsExistAndOpenedUI(module) ? null : Make(module, args);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{error.Message} module = {module}");
            return null;
        }
        finally
        {
            SetUIEventSystem(true);
        }
    }

    /// <summary>Opens a window when its turn comes, with the usual options.</summary>
    public void PushUI(ModuleEnum module, params object?[] args) => PushUI(module, UIArgs.defaultValue(), args);

    /// <summary>Opens a window when no other is open, its delay is over and none of higher priority waits.</summary>
    public void PushUI(ModuleEnum module, UIArgs uIArgs, params object?[] args)
    {
        if (GetUICount() == 0)
        {
            SetUIEventSystem(false);
            LetGoOfBoard();
        }
        int place = _queue.FindIndex(waiting => waiting.priority > uIArgs.priority);
        _queue.Insert(place < 0 ? _queue.Count : place, new CallbackObejct(module, uIArgs, args));
    }

    /// <summary>No waiting window opens within so many seconds, so that something on the main screen can be seen to its end.</summary>
    public void HoldQueue(float seconds) => _heldUntil = Math.Max(_heldUntil, Time.Now + seconds);

    /// <summary>Closes a window as its own button does. Its number is free at once.</summary>
    public void CloseUI(ModuleEnum module)
    {
        int index = GetUIIndex(module);
        if (index < 0)
            return;
        UIBase window = _open[index].uiModule;
        _open.RemoveAt(index);
        if (window != null)
            window.OnClose();
    }

    /// <summary>The controller of an open window.</summary>
    public UIBase? GetOpenedUI(ModuleEnum module) => _open.Find(open => open.moduleEnum == module)?.uiModule;

    /// <summary>The next one of this number that waits.</summary>
    public CallbackObejct? GetQueueUI(ModuleEnum module) => _queue.Find(waiting => waiting.moduleName == module);

    /// <summary>Open or waiting.</summary>
    public bool IsExistUI(ModuleEnum module) => IsExistAndOpenedUI(module) || GetQueueUI(module) is not null;

    /// <summary>Open or waiting, with this among its arguments.</summary>
    public bool IsExistUIWith(ModuleEnum module, object argument) =>
        _open.Exists(open => open.moduleEnum == module && open.args.Contains(argument))
        || _queue.Exists(waiting => waiting.moduleName == module && waiting.args.Contains(argument));

    public bool IsExistAndOpenedUI(ModuleEnum module) => GetUIIndex(module) >= 0;

    /// <summary>Its place among the open windows, in the order of their opening; -1 if it is not open.</summary>
    public int GetUIIndex(ModuleEnum module) => _open.FindIndex(open => open.moduleEnum == module);

    /// <summary>How many windows are open. Main screen, debug panel and data recovery don't count, so the queue goes on over them.</summary>
    public int GetUICount()
    {
        int count = 0;
        foreach (UIObject open in _open)
        {
            if (open.moduleEnum is not (ModuleEnum.UIFrameLogic or ModuleEnum.UIGMDebugLogic or ModuleEnum.UIRecoveryDataLogic))
                count++;
        }
        return count;
    }

    /// <summary>One of the windows that <see cref="GetUICount"/> counts is none of these.</summary>
    public bool HasWindowBesides(ReadOnlySpan<ModuleEnum> modules)
    {
        int others = GetUICount();
        foreach (UIObject open in _open)
        {
            if (modules.Contains(open.moduleEnum))
                others--;
        }
        return others > 0;
    }

    public int WaitOpenUICount() => GetUICount() + _queue.Count;

    /// <summary>Switches all touches on or off. If nobody switches them on again, they come back after three seconds.</summary>
    public void SetUIEventSystem(bool bActive)
    {
        PointerEvents.Enabled = bActive;
        SetFingersScript(bActive);
    }

    public bool IsUIEventSystemActive() => PointerEvents.Enabled;

    /// <summary>The same for the boards alone.</summary>
    public void SetFingersScript(bool bActive) => Fingers.Enabled = bActive;

    /// <summary>Forgets a window that has closed; another one of the same number stays.</summary>
    internal void ClearUI(UIBase window) => _open.RemoveAll(open => ReferenceEquals(open.uiModule, window));

    // After the timers of the frame, so the next window comes in the very frame in which the last one goes.
    protected override void OnLateFrame()
    {
        if (!GameManager.Instance.enterGame)
            return;
        SafeSystemEvent();
        // Those that went down with an event island, for example.
        _open.RemoveAll(static open => open.uiModule.IsDestroyed);
        if (_queue.Count > 0)
            OpenNext();
        else
            Rest();
    }

    private void OpenNext()
    {
        foreach (CallbackObejct waiting in _queue)
        {
            if (waiting.delay > 0)
                waiting.delay -= Time.Delta;
        }
        if (GetUICount() > 0)
        {
            SetUIEventSystem(true);
            return;
        }
        CallbackObejct next = _queue[0];
        if (next.delay > 0 || Time.Now < _heldUntil)
            return;
        _queue.RemoveAt(0);
        // What is no longer due, or finds nothing to show, leaves the main screen as it is.
        if (next.TakeTurn() && (next.moduleName == ModuleEnum.None || OpenUI(next.moduleName, next.args) != null))
            ShowMainScreen(!next.isHideUI);
    }

    private void Rest()
    {
        if (GetUICount() == 0)
            ShowMainScreen(true);
        SetUIEventSystem(true);
    }

    private UIBase? Make(ModuleEnum module, object?[] args)
    {
        if (!_classes.TryGetValue(module, out WindowClass? controller))
        {
            Log.Error($"There is no such window. module = {module}");
            return null;
        }
        UIBase? window = controller.Create(args);
        // A Create may find that there is nothing to show.
        if (window != null)
            _open.Add(new UIObject(module, window, args));
        return window;
    }

    private void ShowMainScreen(bool isShown)
    {
        MainScreen?.HideOrShowBottom(isShown);
        MainScreen?.HideOrShowCeneter(isShown);
    }

    private void SafeSystemEvent()
    {
        if (_untouchableFor >= SecondsWithoutTouch)
            SetUIEventSystem(true);
        _untouchableFor = IsUIEventSystemActive() ? 0 : _untouchableFor + Time.RealDelta;
    }

    private static void LetGoOfBoard()
    {
        UIControl? scene = UIControl.instance;
        if (scene == null || scene.Board is not { } board)
            return;
        board.ResetPieceAndCamera();
        board.CloseOperation();
    }
}
