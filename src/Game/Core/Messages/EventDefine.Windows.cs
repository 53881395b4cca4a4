using Engine;

namespace CorvellGame;

/// <content>Windows, scenes and loading.</content>
public static partial class EventDefine
{
    /// <summary>All tables and saved data are read; the island comes next.</summary>
    public static readonly Message GAME_DATA_READY = new("game_data_ready");

    /// <summary>The main island stands and can be played.</summary>
    public static readonly Message GAME_START = new("game_start");

    /// <summary>The game was minimised or is being closed, after it had begun.</summary>
    public static readonly Message APPLICATION_PAUSE = new("APPLICATION_PAUSE");

    public static readonly Message APPLICATION_FOCUS = new("APPLICATION_FOCUS");
    public static readonly Message OPEN_WAIT_LOADING = new("open_wait_loading");
    public static readonly Message CLOSE_WAIT_LOADING = new("close_wait_loading");
    public static readonly Message REMOVE_LOADING_PAGE = new("remove_loading_page");
    public static readonly Message ON_CLOSE_MAINLOADING = new("on_close_mainloading");
    public static readonly Message FLOAT_DIALOG_SHOW = new("float_dialog_show");
    public static readonly Message FLOAT_DIALOG_HIDE = new("float_dialog_hide");
}
