using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>The wallet, the profile and the settings.</content>
public static partial class EventDefine
{
    public static readonly Message DATAUSER_INIT_DONE = new("datauser_init_done");

    /// <summary>Coins to show: the new total, or the running value while a reward flies.</summary>
    public static readonly Message<int> COIN_UPDATED = new("coin_updated");

    public static readonly Message<int> CRYSTAL_UPDATED = new("crystal_updated");
    public static readonly Message<int> ENERGY_UPDATED = new("energy_updated");
    public static readonly Message<int> MANA_UPDATED = new("mana_updated");

    /// <summary>Experience gained.</summary>
    public static readonly Message<int> EXP_UPDATED = new("exp_updated");

    /// <summary>Free workers.</summary>
    public static readonly Message<int> WORKER_UPDATED = new("worker_updated");

    public static readonly Message ENERGY_TIME_UPDATE = new("energyTimeUpdate");

    /// <summary>Coins, energy or crystals that came into the wallet.</summary>
    public static readonly Message<int, Define.Currency> CURRENCY_ADD = new("Currency_Add");

    /// <summary>Coins, energy or crystals that left the wallet, as a positive number.</summary>
    public static readonly Message<int, Define.Currency> CURRENCY_SPEND = new("Currency_Spend");

    public static readonly Message SOUND_ON_OFF = new("Sound_On_Off");
    public static readonly Message MUSIC_ON_OFF = new("Music_On_Off");
    public static readonly Message FACEBOOK_LOGIN_SUCCESS = new("facebook_login_success");

    /// <summary>Asks for a copy of the save to be sent to the server.</summary>
    public static readonly Message<StorageType> STORE_USER_DATA = new("store_user_data");
}
