using System.Numerics;
using System.Reflection;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;
using Quillmere;

namespace CorvellGame;

/// <summary>
/// Base of all windows. From the <c>view</c> of a window's template the build writes a class with its widgets; the
/// controller that derives from it says what they do. How to write one stands in docs/windows.md.
/// </summary>
public abstract partial class UIBase : Component, IAnimationEvents
{
    /// <summary>Controllers of any other name don't hold up a window.</summary>
    private const string AnimatingController = "Windows2";

    private const float AnimationSeconds = 0.5f;

    private readonly WindowTimers _timers = new();
    private readonly GuideArrow _guideArrow = new();
    private readonly GuideArrow _longGuideArrow = new();
    private UIView? _view;
    private bool _isBound;
    private int _openTimer = -1;
    private long _pausedAt;

    /// <summary>Escape passes it by, because the player goes on with what lies under it.</summary>
    public virtual bool IsOnlyWords => false;

    public static Color UIDISABLECOLOR { get; } = new(1, 1, 1, 0.78f);

    public static Color UIWHITECOLOR => Color.White;

    public static Color UNSELECTCOLOR { get; } = Color.Parse("#672520b2");

    public static Color SELECTCOLOR { get; } = Color.Parse("#672520");

    public static Color UIMASKTEXTCOLOR { get; } = new(1, 1, 1, 0.7f);

    public UIState uiState { get; private set; }

    /// <summary>How many seconds the game was away before <see cref="SyncSystemTime"/>.</summary>
    protected int delayTime { get; private set; }

    /// <summary>Makes a window from the template of its view, so large that it fills its layer. Its arguments may be set afterwards.</summary>
    public static T CreateUI<T>(CoreUILayer layerIndex)
        where T : UIBase, IWindowView, new() => CreateUI<T>(T.Template, layerIndex);

    /// <summary>Makes a window that belongs to something else, such as a board, from the template of its view.</summary>
    public static T CreateUI<T>(Transform parent)
        where T : UIBase, IWindowView, new() => CreateUI<T>(T.Template, parent);

    /// <summary>Fills a layer with another template than the view's own. It must list the same widgets.</summary>
    public static T CreateUI<T>([ContentName(ContentKind.Template)] string pathName, CoreUILayer layerIndex)
        where T : UIBase, new()
    {
        T window = Make<T>(pathName, LayerManager.Instance.GetLayer(layerIndex));
        window.RectTransform.Fill();
        window.Active = true;
        return window;
    }

    /// <summary>Puts another template than the view's own below a parent. It must list the same widgets.</summary>
    public static T CreateUI<T>([ContentName(ContentKind.Template)] string pathName, Transform parent)
        where T : UIBase, new()
    {
        T window = Make<T>(pathName, parent.Host);
        window.Transform.LocalPosition = Vector2.Zero;
        window.Transform.SetScale(1);
        return window;
    }

    /// <summary>Null once the game is ending.</summary>
    public static Transform? GetLayer(CoreUILayer layerIndex)
    {
        SceneObject layer = LayerManager.Instance.GetLayer(layerIndex);
        return layer == null ? null : layer.Transform;
    }

    /// <summary>It is closing or closed, so nothing that the player does reaches it any more.</summary>
    public bool UIIsClose() => uiState is UIState.Closing or UIState.Closed;

    /// <summary>Closes the window; overrides end with a call to <c>base</c>. Runs for "CloseBtn", "Mask" and <see cref="UIManager.CloseUI"/> alike.</summary>
    public virtual void OnClose() => AfterClose();

    /// <summary>Plays the opening animation, if there is one, and then calls <see cref="Opened"/>.</summary>
    public virtual void OpenAnimation()
    {
        uiState = UIState.Opening;
        _openTimer = Animate("Open", () =>
        {
            uiState = UIState.Opened;
            Opened();
        });
    }

    /// <summary>The way that every close takes in the end. From here on timers, clicks and changes are over.</summary>
    public virtual void CloseAnimation()
    {
        TimerManager.Delete(_openTimer);
        if (UIIsClose())
            return;
        uiState = UIState.Closing;
        _timers.End();
        HideGuideArrow();
        LiftVeil();
        CloseAnimator(Utils.ToEnum(GetType().Name, ModuleEnum.None));
    }

    /// <summary>Runs once after so many seconds of real time, unless the window closes before.</summary>
    /// <returns>The timer's id; -1 if the window is closing.</returns>
    /// <param name="delay">Seconds.</param>
    /// <param name="handler">Gets the timer's id.</param>
    /// <param name="timerTag">A newer timer with the same tag replaces this one. Without a tag there may be many.</param>
    public int AddTimer(float delay, Action<int> handler, string timerTag = WindowTimers.ForMany) =>
        _timers.Add(timerTag, isLoop: false, () => TimerManager.Add(delay, handler));

    /// <summary>Runs after <paramref name="delay"/> and then every <paramref name="cycle"/> seconds, as long as the handler returns true.</summary>
    /// <inheritdoc cref="AddTimer"/>
    public int AddLoopTimer(float delay, float cycle, Func<int, bool> handler, string timerTag = WindowTimers.ForMany) =>
        _timers.Add(timerTag, isLoop: true, () => TimerManager.Add(delay, cycle, handler));

    /// <summary>Ends all timers of the window. It gets no new ones afterwards.</summary>
    public void ClearAllTimer() => _timers.End();

    /// <summary>Shows the arrow of the lessons, in place of the one that this window shows already.</summary>
    /// <param name="startPos">From the parent's anchor.</param>
    /// <param name="parent">Null: the layer of the lessons.</param>
    /// <param name="angle">Degrees; at 0 it points down.</param>
    /// <returns>For whoever hides it after a time: does nothing once a newer arrow has taken its place.</returns>
    public Action ShowGuideArrow(Vector2 startPos, Transform? parent, int angle) => _guideArrow.Show(startPos, parent, angle);

    public void HideGuideArrow() => _guideArrow.Hide();

    /// <summary>A second arrow, which stays when the window closes. Whoever shows it hides it.</summary>
    /// <inheritdoc cref="ShowGuideArrow"/>
    public Action ShowGuideArrowLongTime(Vector2 startPos, Transform? parent, int angle) => _longGuideArrow.Show(startPos, parent, angle);

    public void HideGuideArrowLongTime() => _longGuideArrow.Hide();

    void IAnimationEvents.OnAnimationEvent(string name, string value)
    {
        // Before its first frame the controller runs already, but the window is opened only then.
        if (name == "PlaySoundEffect" && uiState != UIState.None)
            AudioManager.PlaySound(value);
    }

    /// <summary>The widget of the view at this place.</summary>
    internal Component WidgetAt(int index) =>
        _view == null ? throw new InvalidOperationException($"{GetType().Name} has no view, so there is no widget number {index}.") : _view.Get<Component>(index);

    /// <summary>Written by the build: puts the widgets of the view into their fields.</summary>
    protected virtual void BindUI(UIView view)
    {
    }

    /// <summary>First of all, on the first frame: opens the window, unless an override does it in another way.</summary>
    protected virtual void OnStart() => OpenAnimation();

    /// <summary>Sets the window up. Its arguments are there by now.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>A button of the view was clicked, other than "Mask" and "CloseBtn".</summary>
    protected virtual void OnClick(string name)
    {
    }

    protected virtual void OnToggleChanged(string name, bool isOn)
    {
    }

    protected virtual void OnSliderChanged(string name, float v)
    {
    }

    /// <summary>Another option was chosen; they count from 0.</summary>
    protected virtual void OnDropdownChanged(string name, int v)
    {
    }

    /// <summary>The player edits a text; at the end he leaves the field.</summary>
    protected virtual void OnInputFieldChanged(string name, string v, bool isEnd)
    {
    }

    /// <summary>The opening animation is over.</summary>
    protected virtual void Opened()
    {
    }

    /// <summary>The player closes the window with "Mask" or "CloseBtn"; <see cref="OnClose"/> follows.</summary>
    protected virtual void ActiveClose()
    {
    }

    protected virtual void AfterClose() => CloseAnimation();

    /// <summary>The closing animation. An override with one of its own calls <see cref="FinishClose"/> when it is over.</summary>
    protected virtual void CloseAnimator(ModuleEnum m) => Animate("Close", FinishClose);

    /// <summary>Lets the veil of a great moment go; only a window that leaves before it closes has to ask for it.</summary>
    protected void LiftVeil()
    {
        foreach (Veil veil in Host.GetAll<Veil>())
            veil.Leave(Transform);
    }

    /// <summary>The end of every closing animation.</summary>
    protected void FinishClose()
    {
        UIManager manager = UIManager.Instance;
        if (manager != null)
            manager.ClearUI(this);
        if (IsDestroyed)
            return;
        uiState = UIState.Closed;
        Closed();
    }

    protected virtual void Closed() => BeforeClose();

    /// <summary>Empties the fields of the view. Nothing but a window that is kept after its end needs it.</summary>
    public void UnBindUI()
    {
        foreach (FieldInfo field in GetType().GetFields().Where(static field => field.Name.StartsWith("m_", StringComparison.Ordinal)))
            field.SetValue(this, null);
    }

    protected virtual void BeforeClose() => RemoveFromScene(0.6f);

    /// <summary>Hides the window at once and destroys it so many seconds later.</summary>
    protected virtual void RemoveFromScene(float time)
    {
        Active = false;
        Host.Destroy(time);
    }

    protected virtual void ApplicationPause() => _pausedAt = Utils.GetTimeStamp();

    protected virtual void ApplicationFocus()
    {
        delayTime = Utils.SecondsSince(_pausedAt);
        SyncSystemTime();
    }

    /// <summary>The game was away for <see cref="delayTime"/> seconds. Countdowns take them off here.</summary>
    protected virtual void SyncSystemTime()
    {
    }

    protected sealed override void OnAdded()
    {
        Listen(EventDefine.APPLICATION_PAUSE, ApplicationPause);
        Listen(EventDefine.APPLICATION_FOCUS, ApplicationFocus);
    }

    protected sealed override void OnFirstFrame()
    {
        // Whoever made it has closed it in the same frame.
        if (UIIsClose())
            return;
        BindView();
        BindUIEvent();
        OnStart();
        if (!IsDestroyed)
            OnCreate();
    }

    protected sealed override void OnDestroy()
    {
        TimerManager.Delete(_openTimer);
        ClearAllTimer();
    }

    private static T Make<T>(string template, SceneObject parent)
        where T : UIBase, new()
    {
        SceneObject made = Templates.Make(template, parent);
        try
        {
            T window = made.GetOrAdd<T>();
            window.BindView();
            return window;
        }
        catch
        {
            // Half a window would lie over the game and answer to nothing.
            made.Destroy();
            throw;
        }
    }

    private void BindView()
    {
        if (_isBound)
            return;
        _isBound = true;
        _view = Host.Get<UIView>();
        if (_view != null)
            BindUI(_view);
    }

    /// <summary>Ends at once if there is no animation, or no timer: the title picture is up before the timers run.</summary>
    /// <returns>The timer's id; -1 if it has ended.</returns>
    private int Animate(string state, Action ended)
    {
        int timer = Plays(state) ? TimerManager.Add(AnimationSeconds, _ => ended()) : -1;
        if (timer < 0)
            ended();
        return timer;
    }

    private bool Plays(string state)
    {
        Animator? animator = Host.Get<Animator>();
        if (animator == null || animator.Controller != AnimatingController)
            return false;
        animator.Play(state);
        return true;
    }
}
