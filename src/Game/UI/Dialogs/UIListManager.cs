using Engine;

namespace CorvellGame;

/// <summary>Fills a list with numbered copies of a <see cref="UIStatusController"/>, each in a state of its own.</summary>
public sealed class UIListManager : Component
{
    public required Transform uiListParent { get; set; }

    /// <summary>Switched off in the template. It stands in the list itself, so that its paths to dialogs hold for the copies.</summary>
    public required UIStatusController item { get; set; }

    /// <summary>The status of each copy.</summary>
    public int[] statusConfig { get; set; } = [];

    protected override void OnFirstFrame()
    {
        for (int i = 0; i < statusConfig.Length; i++)
        {
            UIStatusController copy = item.Host.Copy(uiListParent.Host).Require<UIStatusController>();
            (copy.Name, copy.Active) = ($"{item.Name}{i + 1}", true);
            copy.SetStatus(statusConfig[i]);
            copy.SetIndexText(i + 1);
        }
    }
}
