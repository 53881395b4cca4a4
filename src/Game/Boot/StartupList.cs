/*
 * Lays out the start of the game as seven lists of named steps, each pairing a label with a
 * delegate that makes the call. Most delegates are lambdas that read Instance inside, so building
 * the lists wakes none of those managers; each is fetched only when its step runs. The labels
 * carry the list's number and the place within it, and these follow the order in which the lists
 * are declared, from the tables to the end of loading. A manager can come up twice: StoryManager
 * loads its data in the first list and gets its Init in the second, after DataQuest. A step
 * reports failure by throwing, as the opening of the main screen does.
 */
using CorvellGame;
using Pelmor;

namespace Quillmere;

/// <summary>
/// What the start of the game calls, in this order: tables first, then saved records, the profile last of them.
/// </summary>
public static class StartupList
{
    /// <summary>Managers that know their tables.</summary>
    public static IReadOnlyList<Step> Managers { get; } =
    [
        Step.Do("1.01 RandomUtils.Init", Begin<RandomUtils>),
        Step.Do("1.02 PieceTypesManager.Init", () => PieceTypesManager.Instance.Init()),
        Step.Do("1.03 TimerManager.Init", () => TimerManager.Instance.Init()),
        Step.Do("1.04 GameManager.Init", () => GameManager.Instance.Init()),
        Step.Do("1.05 ResourceManager.Init", () => ResourceManager.Instance.Init()),
        Step.Do("1.06 PieceManager.LoadData", () => PieceManager.Instance.LoadData()),
        Step.Do("1.07 LevelManager.LoadLevelData", () => LevelManager.Instance.LoadLevelData()),
        Step.Do("1.08 ShopManager.LoadData", () => ShopManager.Instance.LoadData()),
        Step.Do("1.09 GameOrderManager.LoadData", () => GameOrderManager.Instance.LoadData()),
        Step.Do("1.10 ConstantsManager.LoadData", () => ConstantsManager.Instance.LoadData()),
        Step.Do("1.11 AnimateManager.Init", () => AnimateManager.Instance.Init()),
        Step.Do("1.12 FireflyManager.Init", () => FireflyManager.Instance.Init()),
        Step.Do("1.13 CollectionManager.LoadData", () => CollectionManager.Instance.LoadData()),
        Step.Do("1.14 PiecesMakingManager.Init", () => PiecesMakingManager.Instance.Init()),
        Step.Do("1.15 MineManager.Init", () => MineManager.Instance.Init()),
        Step.Do("1.16 ChestsManager.Init", () => ChestsManager.Instance.Init()),
        Step.Do("1.17 PiecesReproductionManager.Init", () => PiecesReproductionManager.Instance.Init()),
        Step.Do("1.18 QuestManager.LoadData", () => QuestManager.Instance.LoadData()),
        Step.Do("1.19 StoryManager.LoadData", () => StoryManager.Instance.LoadData()),
        Step.Do("1.20 UIManager.Init", () => UIManager.Instance.Init()),
        Step.Do("1.21 TipsManager.LoadData", () => TipsManager.Instance.LoadData()),
        Step.Do("1.22 MarketManager.LoadData", () => MarketManager.Instance.LoadData()),
        Step.Do("1.23 IconsManager.Init", () => IconsManager.Instance.Init()),
        Step.Do("1.24 ObstacleManager.Init", () => ObstacleManager.Instance.Init()),
        Step.Do("1.25 NotificationManager.Init", () => NotificationManager.Instance.Init()),
        Step.Do("1.26 FestivalLimitManager.Init", () => FestivalLimitManager.Instance.Init()),
        Step.Do("1.27 ADManager.Init", () => ADManager.Instance.Init()),
        Step.Do("1.28 GreetingManager.Init", () => GreetingManager.Instance.Init()),
        Step.Do("1.29 OfferManager.Init", () => OfferManager.Instance.Init()),
        Step.Do("1.30 StorageManager.Init", () => StorageManager.Instance.Init()),
        Step.Do("1.31 FacebookManager.Init", Begin<FacebookManager>),
        Step.Do("1.32 MapManager.Init", () => MapManager.Instance.Init()),
        Step.Do("1.33 LandManager.Init", () => LandManager.Instance.Init()),
        Step.Do("1.34 GamingData.Init", () => GamingData.Instance.Init()),
        Step.Do("1.35 SpecialOfferManager.Init", () => SpecialOfferManager.Instance.Init()),
    ];

    /// <summary>Saved records, and those who watch them.</summary>
    public static IReadOnlyList<Step> Records { get; } =
    [
        Step.Do("2.01 DataCollection.Init", () => DataCollection.Instance.Init()),
        Step.Do("2.02 DataMap.Init", () => DataMap.Instance.Init()),
        Step.Do("2.03 DataGuide.Init", () => DataGuide.Instance.Init()),
        Step.Do("2.04 DataQuest.Init", () => DataQuest.Instance.Init()),
        Step.Do("2.05 DataQuestDaily.Init", () => DataQuestDaily.Instance.Init()),
        Step.Do("2.06 DataQuestWeekly.Init", () => DataQuestWeekly.Instance.Init()),
        Step.Do("2.07 DataGameOrder.Init", () => DataGameOrder.Instance.Init()),
        Step.Do("2.08 DataShop.Init", () => DataShop.Instance.Init()),
        Step.Do("2.09 DataShip.Init", () => DataShip.Instance.Init()),
        Step.Do("2.10 DataMapFull.Init", () => DataMapFull.Instance.Init()),
        Step.Do("2.11 DataOrder.Init", () => DataOrder.Instance.Init()),
        Step.Do("2.12 DataSetting.Init", () => DataSetting.Instance.Init()),
        Step.Do("2.13 StoryManager.Init", () => StoryManager.Instance.Init()),
        Step.Do("2.14 QuestDailyManager.Init", () => QuestDailyManager.Instance.Init()),
        Step.Do("2.15 QuestWeeklyManager.Init", () => QuestWeeklyManager.Instance.Init()),
        Step.Do("2.16 AudioManager.Init", () => AudioManager.Instance.Init()),
        Step.Do("2.17 GamingNotificationManager.Init", () => GamingNotificationManager.Instance.Init()),
        Step.Do("2.18 DataRush.Init", () => DataRush.Instance.Init()),
        Step.Do("2.19 RushManager.Init", () => RushManager.Instance.Init()),
        Step.Do("2.20 DataSeason.Init", () => DataSeason.Instance.Init()),
        Step.Do("2.21 SeasonManager.Init", () => SeasonManager.Instance.Init()),
        Step.Do("2.22 DataFestivalLimit.Init", () => DataFestivalLimit.Instance.Init()),
        Step.Do("2.23 DataVideo.Init", () => DataVideo.Instance.Init()),
        Step.Do("2.24 DataFirefly.Init", () => DataFirefly.Instance.Init()),
        Step.Do("2.25 DataGreeting.Init", () => DataGreeting.Instance.Init()),
        Step.Do("2.26 DataOffer.Init", () => DataOffer.Instance.Init()),
        Step.Do("2.27 DataSpecialOffer.Init", () => DataSpecialOffer.Instance.Init()),
        Step.Do("2.28 DataExtraWorker.Init", () => DataExtraWorker.Instance.Init()),
        Step.Do("2.29 DataStorage.Init", () => DataStorage.Instance.Init()),
        Step.Do("2.30 DataCompensation.Init", () => DataCompensation.Instance.Init()),
        Step.Do("2.31 DataEventLandMapFull.Init", () => DataEventLandMapFull.Instance.Init()),
        Step.Do("2.32 DataEventLand.Init", () => DataEventLand.Instance.Init()),
        Step.Do("2.33 DataUser.Init", () => DataUser.Instance.Init()),
    ];

    /// <summary>
    /// Numbered 3, so it belongs after all tables and saved records. A single step still gets a
    /// list, which gives it the same shape as the longer ones: another step is added here as 3.02
    /// and needs no new property.
    /// </summary>
    public static IReadOnlyList<Step> Pictures { get; } =
        [Step.Do("3.01 SpritesManager.Init", () => SpritesManager.Instance.Init())];

    /// <summary>
    /// Numbered 4: by then DataUser, the last of the records, has had its Init, and the main screen
    /// is not open yet. Keep it between the two when steps are moved.
    /// </summary>
    public static IReadOnlyList<Step> Exchanges { get; } =
        [Step.Do("4.01 EventChangeManager.Init", () => EventChangeManager.Instance.Init())];

    /// <summary>
    /// Passes the method itself instead of a lambda, because opening the window needs a check of
    /// its result. It stands before the island's list, so the main screen is there when the island
    /// gets built.
    /// </summary>
    public static IReadOnlyList<Step> MainScreen { get; } =
        [Step.Do("5.01 UIManager.OpenUI(UIFrameLogic)", OpenMainScreen)];

    /// <summary>
    /// The event goes out before CreateMainLand is called, so whoever waits for the data is told
    /// before the main island is made; swapping the two would turn that round. Send is handed over
    /// as a method, not in a lambda, so the event object is looked up when this list is built and
    /// not when the step runs.
    /// </summary>
    public static IReadOnlyList<Step> Island { get; } =
    [
        Step.Do("6.01 send \"game_data_ready\"", EventDefine.GAME_DATA_READY.Send),
        Step.Do("6.02 MapManager.CreateMainLand", () => MapManager.Instance.CreateMainLand()),
    ];

    /// <summary>
    /// EndLoad has to stay the last step of the last list, since it closes the loading: a step
    /// placed after it would run when loading has already been declared over. Anything that must be
    /// ready by then, as IAPManager is, goes before it.
    /// </summary>
    public static IReadOnlyList<Step> End { get; } =
    [
        Step.Do("7.01 IAPManager.Init", () => IAPManager.Instance.Init()),
        Step.Do("7.02 EndLoad", UILoadingScene.EndLoad),
    ];

    /// <summary>
    /// Turns a window that did not open into an exception, so that the step cannot pass for done.
    /// The exception carries "UIFrame" as its asset, and StartFailure.Show puts that name into the
    /// sentence for the player, ahead of any page name given by its caller.
    /// </summary>
    private static void OpenMainScreen()
    {
        // Open answers null instead of throwing when there is no window. Without this test the
        // start would go on to build the island with no main screen over it.
        if (Windows.Frame().Open() == null)
            throw new BrokenAssetException(nameof(UIFrame), "cannot be opened");
    }

    /// <summary>For a manager that is ready as soon as somebody asks for it.</summary>
    private static void Begin<T>()
        where T : Singleton<T>, new() => _ = Singleton<T>.Instance;
}
