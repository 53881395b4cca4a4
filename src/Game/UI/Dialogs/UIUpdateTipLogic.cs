using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>Tells that there is a newer version. One that the player must have leaves him no other way, if there is a page to get it from.</summary>
public sealed class UIUpdateTipLogic : UIUpdateTip
{
    private VersionUpdate _versionUpdate = new();
    private bool _isForceUpdate;

    public static UIUpdateTipLogic Create(VersionUpdate versionUpdate)
    {
        UIUpdateTipLogic notice = CreateUI<UIUpdateTipLogic>(CoreUILayer.Notice);
        notice._versionUpdate = versionUpdate;
        return notice;
    }

    protected override void OnCreate()
    {
        bool hasPage = Settings.StorePage.Length > 0;
        _isForceUpdate = hasPage && Version.TryParse(_versionUpdate.forceUpdateVersion, out Version? least) && least > Version.Parse(App.Version);
        m_UpdateBtn.Active = m_ButtonRow.Active = hasPage;
        m_CloseBtn.Active = !_isForceUpdate;
    }

    protected override void OnClick(string name)
    {
        App.OpenUrl(Settings.StorePage);
        if (!_isForceUpdate)
            OnClose();
    }
}
