/*
 * Shows the poster of the ad unit given through SetAd, sends a click to listeners before the base
 * opens the link, and announces its closing before its host is destroyed.
 */
namespace CorvellSDK;

/// <summary>The poster of a promoted game, over everything else.</summary>
public sealed partial class SelfAdInterstitial : PosterDialog
{
    public void ShowAdInterstitial() => ShowWithPoster(m_Poster);

    public override void OnAdClick()
    {
        if (adUnit is not null)
            SdkMessages.EVENT_ICON_CLICK.Send(adUnit);
        base.OnAdClick();
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.AdBtn)
            OnAdClick();
        else
            Close();
    }

    protected override void AfterClose()
    {
        SdkMessages.SELFAD_CLOSED.Send();
        Host.Destroy();
    }
}
