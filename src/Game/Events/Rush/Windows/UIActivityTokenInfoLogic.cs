/*
 * Picks the content that matches the slot's event and, for an event other than the main one, adds
 * the island's own panel. Create stores the event name and the callback before OnCreate reads the
 * name, and a click closes the window and runs the callback.
 */
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Tells how the tokens of an event are earned.</summary>
public sealed class UIActivityTokenInfoLogic : UIActivityTokenInfo
{
    private string _event = "";
    private Action? _closed;

    /// <param name="slot">Whose event.</param>
    /// <param name="cb">Runs when the window closes.</param>
    public static UIActivityTokenInfoLogic Create(RushDataSave slot, Action? cb = null)
    {
        UIActivityTokenInfoLogic window = CreateUI<UIActivityTokenInfoLogic>(CoreUILayer.Guide);
        (window._event, window._closed) = (slot.currentRush, cb);
        return window;
    }

    public override void OnClose()
    {
        // Keeps a repeated close from running the callback twice.
        if (UIIsClose())
            return;
        // Closing comes first, so the callback starts once it is under way.
        base.OnClose();
        _closed?.Invoke();
    }

    /// <summary>Adds the panel of an island, if it has one.</summary>
    internal static void ShowPanelOf(ActivityModel island, Component panels)
    {
        // A blank prefab name adds nothing.
        if (!string.IsNullOrWhiteSpace(island.ActivityInfoPrefab))
            Templates.Make(ActivityModel.InfoFolder + island.ActivityInfoPrefab, panels.Host);
    }

    protected override void OnCreate()
    {
        // At most one of these matches if the names differ; an event that matches none leaves all
        // four hidden.
        m_ContentChest.Active = _event == RushNames.Chest;
        m_ContentOrder.Active = _event == RushNames.Order;
        m_ContentBuilding.Active = _event == RushNames.Gnome;
        m_ContentMerge.Active = _event == RushNames.Merge;
        if (GameManager.Instance.IsExistActivityNotMain(_event))
            ShowPanelOf(GameManager.Instance.GetActivityModel(_event), m_Panels);
    }

    protected override void OnClick(string name) => OnClose();
}
