/*
 * Turns the buttons of the debug panel into changes to the player's data, the board and the
 * running event. OnClick picks the action by the button's name. Whole amounts pass through
 * WithNumber and speeds through WithSpeed; both parse the field and call the given change only
 * when the text is valid. Codes go to CheckRedeem, which waits for a server and may outlive the
 * panel. Switching the language and starting an event also close the panel.
 */
using System.Globalization;
using CorvellGame;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The debug panel: changes what the player has. An empty field, or one that is no number, changes nothing.</summary>
public sealed partial class UIGMDebugLogic : UIGMDebug
{
    /// <summary>
    /// These two names are compared with Music.Current and handed to PlayMusic, so they must match
    /// the names used there.
    /// </summary>
    private const string HomeMusic = "quillmere";
    private const string HolmMusic = "blossom_holm";
    private const float SecondsOfLoading = 5;

    public static UIGMDebugLogic Create() => CreateUI<UIGMDebugLogic>(CoreUILayer.Guide);

    /// <summary>It opens and closes at once, because developers open it all the time.</summary>
    protected override void OnStart()
    {
        Host.Require<Animator>().Controller = "";
        base.OnStart();
    }

    protected override void OnCreate() => m_swapMusicText.Text = Music.Current ?? "";

    /// <summary>
    /// The given time is not used, so closing does not wait for it.
    /// </summary>
    protected override void RemoveFromScene(float time) => Host.Destroy();

    protected override void OnToggleChanged(string name, bool isOn)
    {
        // Both pages follow the tools tab alone, whichever toggle reports, so one is shown and the
        // other hidden. That makes the order in which the toggles report irrelevant.
        m_PlayerPage.Active = !m_ToolsTab.IsOn;
        m_ToolsPage.Active = m_ToolsTab.IsOn;
    }

    protected override void OnClick(string name)
    {
        DataUser user = DataUser.Instance;
        switch (name)
        {
            // The guard trims the name and binds it to plant; a blank name fits no case, and the
            // click does nothing.
            case Buttons.plantAddBtn when m_plantNameInputField.Text.Trim() is { Length: > 0 } plant:
                WithNumber(m_plantInputField, amount => user.UpdateOrderPrices(plant, amount));
                break;
            case Buttons.expAddBtn:
                WithNumber(m_expInputField, amount => user.UpdateExp(amount, onlyData: false));
                break;
            case Buttons.crystalAddBtn:
                WithNumber(m_crystalInputField, amount => user.UpdateCrystal(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            case Buttons.coinAddBtn:
                WithNumber(m_coinInputField, amount => user.UpdateCoin(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            // One button serves two stores of energy. This guarded case has to stand before the
            // plain one, which would otherwise take the click on the rush island too and change
            // the user's energy, not the event's.
            case Buttons.energyAddBtn when RushIsland.IsShown:
                WithNumber(m_energyInputField, amount => DataEventLand.Instance.UpdateEnergy(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            case Buttons.energyAddBtn:
                WithNumber(m_energyInputField, amount => user.UpdateEnergy(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            case Buttons.manaAddBtn:
                WithNumber(m_manaInputField, amount => user.UpdateMana(amount, onlyData: false));
                break;
            case Buttons.tokenAddBtn:
                WithNumber(m_tokenInputField, amount => DataRush.Instance.UpdateToken(amount, DataRush.Instance.GetRushData(DataRush.ActivityType), onlyData: false));
                break;
            case Buttons.seasonAddBtn:
                WithNumber(m_seasonInputField, amount => DataSeason.Instance.UpdateToken(amount, onlyData: false));
                break;
            // Needs both a name and a main board; if either is missing, nothing is created.
            case Buttons.pieceAddBtn when m_pieceInputField.Text.Trim() is { Length: > 0 } obid && UIMap.Current != null:
                UIMap.Current.RandomCreatePiece(obid);
                break;
            // The piece data is created only to learn whether the obid is known, and the result is
            // dropped. One such piece is then handed out.
            case Buttons.eventPieceAddBtn when m_eventPieceInputField.Text.Trim() is { Length: > 0 } obid && PieceDataFactory.Create(obid) is not null:
                GameManager.Instance.LandLooksDrop(dropPos: null, new OrderedDictionary<string, int> { [obid] = 1 }, CreatePieceSource.Normal);
                break;
            case Buttons.copyChangeBtn:
                StartEventIsland(m_copyInputField.Text.Trim());
                break;
            case Buttons.dailyTaskAddBtn:
                DataQuestDaily.Instance.SetQuestState(m_dailyTaskInputField.Text.Trim(), QuestStatus.Claimable);
                break;
            case Buttons.zoomAddBtn:
                // The lambda captures nothing: WithSpeed finds the board and passes it in together
                // with the parsed speed.
                WithSpeed(m_zoomInputField, static (board, speed) => board.SetZoomSpeed(speed));
                break;
            case Buttons.zoom1AddBtn:
                WithSpeed(m_zoom1InputField, static (board, speed) => board.SetZoomSpeed1(speed));
                break;
            case Buttons.zoom2AddBtn:
                WithSpeed(m_zoom2InputField, static (board, speed) => board.SetZoomSpeed2(speed));
                break;
            case Buttons.shipAddBtn:
                // Empty entries are still in the array here; Send filters the obids.
                Send(m_shipInputField.Text.Split(',', StringSplitOptions.TrimEntries));
                break;
            case Buttons.swapMusicBtn:
                // Only these two tunes are swapped for one another. While something else or
                // nothing plays, the music is left as it is.
                if (Music.Current is HomeMusic or HolmMusic)
                    AudioManager.PlayMusic(Music.Current == HomeMusic ? HolmMusic : HomeMusic);
                // Read again after the swap, so the text shows what Music.Current holds and not
                // what was asked for.
                m_swapMusicText.Text = Music.Current ?? "";
                break;
            case Buttons.AdShow:
                CorvellSDK.AdSdk.Instance.ShowRewardedVideo(null);
                break;
            case Buttons.SaveBtn:
                StorageManager.Instance.ForceStoreUserTestData();
                break;
            case Buttons.userIdAddBtn:
                StorageManager.Instance.LoadTestSave(m_userIdInputField.Text.Trim());
                break;
            case Buttons.RedeemBtn:
                CheckRedeem(m_redeemInputField.Text);
                break;
            case Buttons.CompasationBtn:
                StorageManager.Instance.TestCompensationLogic();
                break;
            case Buttons.FlyBtn:
                FireflyManager.Instance.CreatetFirefly(1);
                break;
            case Buttons.timeBtn:
                TimeManager.Instance.MoveOn(TimeSpan.FromHours(2));
                break;
            // The three share a case because the button's name is itself passed on as the
            // language, so renaming one changes that argument.
            case Buttons.French or Buttons.German or Buttons.English:
                OnSwitchLanguage(name);
                break;
        }
    }

    /// <summary>Afterwards the main island starts once more, so that whatever was written in the old language is written anew.</summary>
    private void OnSwitchLanguage(string language)
    {
        OnClose();
        // The last argument depends on the island: ON_CLOSE_MAINLOADING while the rush island is
        // shown, GAME_START otherwise.
        UISettingLanguageLogic.OnSwitchLanguage(language, SecondsOfLoading, RushIsland.IsShown ? EventDefine.ON_CLOSE_MAINLOADING : EventDefine.GAME_START);
    }

    /// <summary>Begins the event of an island now, in place of the one that runs.</summary>
    /// <param name="island">Its id or its name.</param>
    private void StartEventIsland(string island)
    {
        // Ids are compared as text: "12" finds the row whose Id is 12 and takes its Name. Text
        // that fits no id is kept and tried as a name.
        string name = GameManager.Instance.activityModels.FirstOrDefault(row => $"{row.Id}" == island)?.Name ?? island;
        // Tested before the reset below, so a mistyped name leaves the running event as it was.
        if (!GameManager.Instance.IsExistActivityNotMain(name))
            return;
        // The old event is cleared before the new one is made; the other way round, the reset
        // would hit the event just created.
        DataRush.Instance.ResetData(clearActivity: false, clearEvent: true);
        DataRush.Instance.CreateNewActivityTest(name);
        OnClose();
        // The island's save is empty now, so the board that is shown must not be played on.
        if (RushIsland.IsShown)
            LandManager.Instance.SailTo(name);
    }

    private static void WithNumber(InputField field, Action<int> change)
    {
        // "-50" passes, so amounts can be taken away as well, and 0 is passed on too. "2.5",
        // "1,000" and numbers too large for an int fail, and change is not called.
        if (int.TryParse(field.Text.Trim(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int amount))
            change(amount);
    }

    /// <summary>Concerns the island that is shown, and only until it is left.</summary>
    private static void WithSpeed(InputField field, Action<GameBoard, float> change)
    {
        GameBoard? board = GameBoard.Shown;
        // "1.5", "-2" and "1e2" are accepted whatever the language of the device. "NaN" and
        // "Infinity" can be parsed as well, so IsFinite keeps them from reaching the board.
        if (board != null && float.TryParse(field.Text.Trim(), NumberStyles.Float, CultureInfo.InvariantCulture, out float speed) && float.IsFinite(speed))
            change(board, speed);
    }

    /// <summary>Sends a ship with one of each piece. Unknown obids are left out.</summary>
    private static void Send(string[] gifts)
    {
        // Distinct is needed because the dictionary throws on a repeated key: "a, b, a" loads one
        // a and one b, if both are known. If no obid is left, UpdateShip still runs, with an empty
        // cargo.
        int ship = DataShip.Instance.UpdateShip(new OrderedDictionary<string, int>(gifts.Where(obid => PieceFactory.Create(obid) is not null).Distinct().Select(obid => KeyValuePair.Create(obid, 1))));
        // The window finds its ship by index, so it is opened only if a ship is stored under the
        // one just returned.
        if (DataShip.Instance.GetShipDataByIndex(ship) is not null)
            Windows.ShipReward(ship, UIShipRewardLogic.MainStore).Open();
    }
}
