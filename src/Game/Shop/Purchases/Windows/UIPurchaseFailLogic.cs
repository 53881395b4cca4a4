using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Tells that gems or a worker were not bought after all.</summary>
public sealed class UIPurchaseFailLogic : UIPurchaseFail
{
    private string descKey = "";

    /// <param name="descKey">Its sentence; without one it says that the payment has failed.</param>
    public static UIPurchaseFailLogic Create([ContentName(ContentKind.Text)] string? descKey = null)
    {
        UIPurchaseFailLogic window = CreateUI<UIPurchaseFailLogic>(CoreUILayer.Guide);
        window.descKey = descKey ?? "";
        return window;
    }

    protected override void OnCreate()
    {
        if (descKey.Length > 0)
            m_Desc.Key = descKey;
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.OkBtn)
            OnClose();
    }
}
