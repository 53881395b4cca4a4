/*
 * Opens on the island being shown and closes on any click, sharing the panel builder of
 * UIActivityTokenInfoLogic.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Tells how the tokens of the island that is shown are earned.</summary>
public sealed class UIActivityDetailLogic : UIActivityDetail
{
    public static UIActivityDetailLogic Create() => CreateUI<UIActivityDetailLogic>(CoreUILayer.Normal);

    protected override void OnCreate()
    {
        ActivityModel island = GameManager.Instance.GetCurrentActivityModel();
        // A null, empty or blank EventChangeInfoDesc shows the order content, and then no island
        // panel is made.
        m_ContentOrder.Active = string.IsNullOrWhiteSpace(island.EventChangeInfoDesc);
        if (!m_ContentOrder.Active)
            UIActivityTokenInfoLogic.ShowPanelOf(island, m_Panels);
    }

    protected override void OnClick(string name) => OnClose();
}
