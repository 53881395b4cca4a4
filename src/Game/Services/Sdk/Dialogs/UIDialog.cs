using CorvellGame;
using Engine;
using Engine.UI;
using Quillmere;

namespace CorvellSDK;

/// <summary>A window of the advert library. It has no number and no place in the queue, and closing only hides it. Escape closes it.</summary>
public abstract class UIDialog : UIPart, ITakesEscape
{
    public enum ReadyState
    {
        IDLE = 0,
        READY = 1,
        WILL_CLOSE = 2,
        HIDDEN = 3,
    }

    /// <summary>What is about to happen to it.</summary>
    public ReadyState state { get; set; }

    public Action? beforeShowCallback { get; set; }

    public Action? afterShowCallback { get; set; }

    public Action? beforeCloseCallback { get; set; }

    public Action? afterCloseCallback { get; set; }

    internal static SceneObject UsualParent => LayerManager.Instance.GetLayer(CoreUILayer.Notice);

    public static bool Exists(string template) => Templates.Has($"Prefabs/{template}");

    /// <summary>It is hidden until it is shown.</summary>
    /// <param name="parent">Null: the layer of notices.</param>
    /// <param name="template">Below Prefabs; empty: the one that is named like the class.</param>
    public static T Create<T>(SceneObject? parent, string template = "")
        where T : UIDialog
    {
        SceneObject made = Templates.Make($"Prefabs/{(template.Length > 0 ? template : typeof(T).Name)}", parent != null ? parent : UsualParent);
        made.Active = false;
        return made.Require<T>();
    }

    public void Show() => ChangeReadyState(ReadyState.READY, isUpdate: true);

    public void Close() => ChangeReadyState(ReadyState.WILL_CLOSE, isUpdate: true);

    /// <param name="isUpdate">False: it happens in the next frame.</param>
    public void ChangeReadyState(ReadyState st, bool isUpdate)
    {
        if (st == state)
            return;
        state = st;
        if (isUpdate)
            UpdateState();
        else
            Run(Utils.DoWaitForOneFrame(UpdateState));
    }

    public void UpdateState()
    {
        switch (state)
        {
            case ReadyState.READY:
                beforeShowCallback?.Invoke();
                BeforeShow();
                Settle(isShown: true);
                AfterShow();
                afterShowCallback?.Invoke();
                break;
            case ReadyState.WILL_CLOSE:
                beforeCloseCallback?.Invoke();
                BeforeClose();
                Settle(isShown: false);
                AfterClose();
                afterCloseCallback?.Invoke();
                break;
            case ReadyState.HIDDEN:
                Settle(isShown: false);
                break;
        }
    }

    public bool GetDialogActiveSelf() => Active;

    public virtual void OnEscape() => Close();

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

    private void Settle(bool isShown) => (Active, state) = (isShown, ReadyState.IDLE);
}
