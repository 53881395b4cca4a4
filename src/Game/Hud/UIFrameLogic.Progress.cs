using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>The button that tells how far an event island has been opened.</content>
public sealed partial class UIFrameLogic
{
    private void ListenToLandProgress()
    {
        Listen(EventDefine.LAND_FOG_CLEARED, _ => UpdateProgressButton());
        Listen(EventDefine.REFRESH_EVENT_PROGRESS, _ => UpdateProgressButton());
        Listen(Texts.LanguageChanged, UpdateProgressButton);
    }

    private void UpdateProgressButton()
    {
        LandProgress progress = LandProgress.OfButton;
        (m_LandBar.Fill, m_LandPercent.Text) = (progress.Fill, progress.Text);
    }
}
