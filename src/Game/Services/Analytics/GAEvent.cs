/*
 * Turns game happenings into single lines of text for the debug log. Callers pass a ready key, or
 * one of the patterns below with the parts that fill it, and nearly all methods end in Write,
 * which sets the log type and the number format. No state is kept between calls, so their order
 * does not matter.
 */
using System.Globalization;
using CorvellGame;

namespace Quillmere;

/// <summary>Writes flows, resources and purchases into the debug log. It sends nothing.</summary>
public sealed class GAEvent : Singleton<GAEvent>
{
    /// <summary>
    /// The {0} is filled only by SendFlow, from its first argument; SendSimple would log the braces
    /// as they stand.
    /// </summary>
    public const string AD_INTERSTITIAL_OPEN = "ADInterstitial:Open:{0}";
    public const string AD_INTERSTITIAL_FAIL = "ADInterstitial:Fail:{0}";
    public const string AD_INTERSTITIAL_LOADED = "ADInterstitial:Loaded:{0}";
    public const string AD_INTERSTITIAL_REQUEST = "ADInterstitial:Request:{0}";
    public const string AD_REWARDVIDEO_OPEN = "ADRewardVideo:Open:{0}";
    public const string AD_REWARDVIDEO_FAIL = "ADRewardVideo:Fail:{0}";
    public const string AD_REWARDVIDEO_FINISH = "ADRewardVideo:Finish:{0}";
    public const string AD_REWARDVIDEO_LOADED = "ADRewardVideo:Loaded:{0}";
    public const string AD_REWARDVIDEO_REQUEST = "ADRewardVideo:Request:{0}";
    public const string AD_BANNER_LOADED = "ADBanner:Loaded:{0}";
    public const string AD_BANNER_FAIL = "ADBanner:Fail:{0}";
    public const string AD_BANNER_REQUEST = "ADBanner:Request:{0}";
    public const string AD_ADMOB_BIDDING_NOT_READY = "ADAdmobBidding:NotReady:{0}";
    public const string AD_ADMOB_BIDDING_READY = "ADAdmobBidding:Ready:{0}";

    public void SendSimple(string key) => Write($"GA DesignEvent: key={key};");

    /// <summary>
    /// Unused parts default to "", so a pattern may use {0} to {2}; a {3} makes string.Format
    /// throw. SendFlow(AD_BANNER_FAIL, "x") logs a key of "ADBanner:Fail:x".
    /// </summary>
    public void SendFlow(string format, string first, string second = "", string third = "") =>
        Write($"GA DesignEvent: flow:key={string.Format(CultureInfo.InvariantCulture, format, first, second, third)}");

    public void SetTag(int index, string tag) => Utils.DebugLog(EventDefine.DebugType.GAMEPLAY_INFO, $"index: {index}, tag: {tag}");

    public void GetResource(string currency, int amount, string itemType, string itemId) =>
        Write($"GA ResourceEvent Get: currency={currency};amount={amount};itemtype={itemType};itemid={itemId}");

    public void CostResource(string currency, int amount, string itemType, string itemId) =>
        Write($"GA ResourceEvent Cost: currency={currency};amount={amount};itemtype={itemType};itemid={itemId}");

    public void SendPurchase(float amount, string productName, string itemId, string itemType) =>
        Write($"GA BusinessEvent amount={amount};itemType={itemId};itemId={productName};cartType={itemType}");

    /// <summary>
    /// Taking a FormattableString delays the formatting until here, where the invariant culture
    /// applies: 1.5 stays "1.5" on a computer that writes decimal commas. With a plain string
    /// parameter the caller's culture would already have been used.
    /// </summary>
    private static void Write(FormattableString line) => Utils.DebugLog(EventDefine.DebugType.STAT_INFO, FormattableString.Invariant(line));
}
