/*
 * Shows posters of the maker's other games when the mediation asks for an interstitial. SelfAd
 * fetches and draws the posters, a window made at the first showing displays them, and
 * SafeCallback reports opening and closing to the mediation.
 */
using Engine;
using Quillmere;

namespace CorvellSDK;

/// <summary>The posters of <see cref="SelfAd"/> as a provider of interstitials.</summary>
public sealed class SelfAdWrapper : AdBase
{
    public const string Name = "own";

    private SelfAdInterstitial? uiInterstitial;

    public override string ToString() => Name;

    public override void Init(SceneObject go, AdConfig conf, bool gdprState, Action<AdBase, AdEvent>? callback)
    {
        SdkMessages.SELFAD_CLOSED.Listen(() => SafeCallback(AdEvent.ad_closed));
        base.Init(go, conf, gdprState, callback);
        AdOptions own = conf.GetOwnOpts();
        // An option that is missing is passed on as an empty text, for which SelfAd takes its
        // usual path on the asset host.
        SelfAd.Instance.Init(own.LastOf("conf") ?? "", own.LastOf("icon_url") ?? "", own.LastOf("pic_url") ?? "");
    }

    public override bool IsInterstitalLoaded() => SelfAd.Instance.IsShowAd();

    public override void ShowInterstitial() => ShowInterstitial(SelfAd.Instance.GetAvaiableAd("interstitial"));

    /// <param name="unit">Null: nothing is shown.</param>
    public void ShowInterstitial(SelfAdUnit? unit)
    {
        if (unit is null)
            return;
        if (uiInterstitial == null)
            uiInterstitial = UIDialog.Create<SelfAdInterstitial>(goParent, "UIAdsWindow");
        uiInterstitial.SetAd(unit);
        SafeCallback(AdEvent.ad_will_open);
        uiInterstitial.ShowAdInterstitial();
    }
}
