/*
 * Names the remote configuration's entries and gives the shape in which one entry is read. The
 * constants are the keys to look up, and RemoteData holds what is found: the value as text, with a
 * description and a type name beside it. Parsing that text is left to whoever asks for the entry.
 */
namespace Quillmere;

/// <summary>The entries of the remote configuration.</summary>
public static class FireBaseDefine
{
    public const string RemoteConfigActivityOn = "fa_activity_on";
    public const string RemoteConfigFestivalLimitAddition = "fa_festival_limit_addition";
    public const string RemoteConfigVersion = "fa_version";
    public const string RemoteConfigADConfig = "fa_ad_config";
    public const string RemoteConfigInsertADConfig = "fa_insert_ad_config";
    public const string RemoteConfigNotificationConfig = "fa_notification_config";
    public const string RemoteConfigOfferSwitch = "fa_offer_switch";
    public const string RemoteConfigCloudSaveSwitch = "fa_cloud_save_switch";
    public const string RemoteConfigEventConfig = "fa_event_config";
    public const string RemoteConfigOpenUrlConfig = "fa_openurl_config";
    public const string RemoteConfigFireflyConfig = "fa_firefly_config";
    /// <summary>
    /// This key and the next lack the "fa_" prefix, so code that picks entries by prefix would miss
    /// them.
    /// </summary>
    public const string RemoteConfigSaveServer = "archive_address";
    public const string RemoteConfigCompensationServer = "user_compensate_url";
    public const string RemoteConfigSeasonConfig = "fa_season_config";
    public const string RemoteConfigRushActivityConfig = "fa_rush_activity_config";
    public const string RemoteConfigRushEventConfig = "fa_rush_event_config";
    public const string RemoteConfigTutorialEventConfig = "fa_tutorial_on_config";
    public const string RemoteConfigEnergyLottery = "fa_energy_lottery";
}

/// <summary>One entry as the file has it. The value is text, mostly with JSON in it.</summary>
public sealed record RemoteData
{
    /// <summary>The value stands under "value".</summary>
    public Dictionary<string, string> defaultValue { get; init; } = [];

    /// <summary>
    /// Starts as "" so that an entry created without it holds no null; it can be set only during
    /// creation.
    /// </summary>
    public string description { get; init; } = "";

    /// <summary>
    /// Plain text that nothing in this record checks against the value.
    /// </summary>
    public string valueType { get; init; } = "";
}
