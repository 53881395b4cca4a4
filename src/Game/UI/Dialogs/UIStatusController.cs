using System.Globalization;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace CorvellGame;

/// <summary>A thing with several states, one child object for each. Its state says how it looks and where a click leads.</summary>
public sealed class UIStatusController : Component, IPointerClick
{
    public bool interactable { get; set; } = true;

    /// <summary>Setting it changes nothing that is seen; <see cref="SetStatus"/> does.</summary>
    public int currentStatus { get; set; }

    /// <summary>The object with the label for its number in a list.</summary>
    public SceneObject? uiIndex { get; set; }

    public IReadOnlyList<UIStatusConfig> statusConfigs => this.Records<UIStatusConfig>();

    /// <summary>A status that it does not have changes nothing.</summary>
    public void SetStatus(int st)
    {
        UIStatusConfig? config = statusConfigs.ElementAtOrDefault(st);
        if (config == null)
            return;
        foreach (SceneObject shown in config.objShow.Where(shown => shown != null))
            shown.Active = true;
        foreach (SceneObject hidden in config.objHide.Where(hidden => hidden != null))
            hidden.Active = false;
        currentStatus = st;
    }

    public void SetIndexText(int index)
    {
        if (uiIndex != null)
            uiIndex.Require<Label>().Text = index.ToString(CultureInfo.InvariantCulture);
    }

    void IPointerClick.OnPointerClick(Touch touch)
    {
        UIStatusConfig? config = statusConfigs.ElementAtOrDefault(currentStatus);
        if (!interactable || config == null)
            return;
        UIActionManager queue = UIActionManager.Instance;
        queue.AppendSwap([config.from], config.loading, [config.to]);
        if (config.to != null && config.to.Host.Get<UIStatusController>() is { } opened)
            queue.AppendQueue(opened, UIAction.ActionType.STATUS_CHANGE, config.status);
        queue.RunQueue();
    }
}

/// <summary>One state of a <see cref="UIStatusController"/>.</summary>
public sealed class UIStatusConfig : Component
{
    public SceneObject[] objShow { get; set; } = [];

    public SceneObject[] objHide { get; set; } = [];

    /// <summary>A click closes it.</summary>
    public UIDialog? from { get; set; }

    /// <summary>Comes and goes in between.</summary>
    public UIDialog? loading { get; set; }

    /// <summary>A click opens it.</summary>
    public UIDialog? to { get; set; }

    /// <summary>What <see cref="to"/> gets once it is open, if it has states too.</summary>
    public int status { get; set; }
}
