using Engine;
using Engine.Motion;
using static CorvellGame.UIAction;

namespace CorvellGame;

/// <summary>Steps that a template lists, one child object for each. A clip plays them through its <see cref="UIAnimationHelper"/>.</summary>
public sealed class UIActionQueue : Component
{
    public IReadOnlyList<UIActionConfig> actions => this.Records<UIActionConfig>();

    public void Play()
    {
        // All are read first, so that a wrong number leaves no half sequence in the queue.
        foreach (UIAction action in actions.Select(config => config.ToAction()).OfType<UIAction>().ToArray())
            UIActionManager.Instance.AppendQueue(action, anim: true);
        UIActionManager.Instance.RunQueue();
    }
}

/// <summary>One step of a <see cref="UIActionQueue"/>; its type says which of the targets counts.</summary>
public sealed class UIActionConfig : Component
{
    public ActionType type { get; set; }

    public UIDialog? dialog { get; set; }

    public Animator? animator { get; set; }

    public UIStatusController? stController { get; set; }

    /// <inheritdoc cref="UIAction.arg"/>
    public string arg { get; set; } = "";

    internal UIAction? ToAction() => type switch
    {
        ActionType.DIALOG_OPEN or ActionType.DIALOG_CLOSE => new UIAction().SetActionObject(dialog, type),
        ActionType.ANIMATOR_PLAY or ActionType.ANIMATOR_STOP => new UIAction().SetActionObject(animator, type, arg),
        ActionType.STATUS_CHANGE => new UIAction().SetActionObject(stController, type, arg.ToInt()),
        ActionType.WAIT_FOR_SECONDS => new UIAction().SetActionObject(type, arg.ToFloat()),
        _ => null,
    };
}
