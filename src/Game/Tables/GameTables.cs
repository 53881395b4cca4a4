/*
 * Holds one handle for each table file, with the row class and, for lists, the function that makes
 * a row's key. The name in a handle is the file's path without ending: GameContent.Read adds
 * ".json", ResourceManager adds ".json.bytes". It must be unique, since it also keys the
 * dictionary in GameContent. All gathers the public fields by reflection, so a new field joins
 * both the content check and ReadAhead, and its file must exist. Initialisers run from top to
 * bottom: a handle declared below All would still be null there and be left out.
 */
namespace Quillmere.Tables;

/// <summary>All tables of the game, each with a file of its name. <c>GameTables.Level.Rows()</c> reads one.</summary>
public static class GameTables
{
    /// <summary>The folder name of the one event island.</summary>
    private const string EventIsland = "TutorialIsland_event/TutorialIsland_event";

    // Pieces.
    public static readonly ListTable<PieceObject> Pieces = new("Pieces", row => row.Uid);
    /// <summary>
    /// The key joins Uid and Index with nothing between them: "A" with 3 gives "A3". The file name
    /// begins with a small letter, unlike the field, which matters where file names are
    /// case-sensitive.
    /// </summary>
    public static readonly ListTable<PieceSpawnConfig> PiecesSpawn = new("piecesSpawn", row => $"{row.Uid}{row.Index}");
    public static readonly ListTable<CastleExchangeObject> CastleExchange = new("CastleExchange", row => $"{row.level}");
    /// <summary>
    /// Index goes into the key only above 0: "A" with 2 gives "A2", while "A" with 0 stays "A".
    /// </summary>
    public static readonly ListTable<ObstacleObject> Obstacles = new("Obstacles", row => row.Index > 0 ? $"{row.Uid}{row.Index}" : row.Uid);
    public static readonly GroupedTable<WeightObject> CharacterLoot = new("CharacterLoot");
    public static readonly ListTable<CastleObject> Castle = new("Castle", row => row.Uid);
    /// <summary>
    /// PieceAttribute and PieceFamilyAttribute look names up in these rows. With the Template
    /// "Ev_B", the name "Ev_B3" passes as a family member only if each entry of EventList has at
    /// least 3 pieces in its PieceList.
    /// </summary>
    public static readonly ListTable<EventItemTempObject> EventItemTemp = new("EventItemTemp", row => row.Template);
    /// <summary>
    /// The space keeps keys apart: "A1" with 2 gives "A1 2" and "A" with 12 gives "A 12", where
    /// both would otherwise be "A12".
    /// </summary>
    public static readonly ListTable<ChestObject> Chests = new("Chests", row => $"{row.Uid} {row.Index}");
    public static readonly ListTable<ConformityObject> Conformity = new("Conformity", row => row.Uid);
    public static readonly ListTable<TemplateMapObj> TemplateMap = new("TemplateMap", row => row.template);
    public static readonly ListTable<MineObject> Mine = new("Mine", row => row.Uid);
    public static readonly ListTable<PiecesMakingObject> PiecesMaking = new("PiecesMaking", row => row.Uid);
    public static readonly ListTable<PiecesToUpgradeObject> PiecesToUpgradeMonument = new("PiecesToUpgradeMonument", row => row.Uid);
    public static readonly ListTable<PiecesReproductionObject> PiecesReproduction = new("PiecesReproduction", row => row.Uid);

    // The island and the codex.
    public static readonly ListTable<AreaObject> Areas = new("Areas", row => row.Uid);
    public static readonly ListTable<SeaAreaObject> SnAreas = new("SnAreas", row => row.Uid);
    /// <summary>
    /// A single row needs no key, so only the file name is given; it carries a number that the
    /// field name lacks.
    /// </summary>
    public static readonly SingleRowTable<LandObject> Land = new("Land_00001");
    public static readonly GroupedTable<CollectionObject> Collections = new("Collections");
    public static readonly MapTable<ChestsDropCategoryObject> ChestsDropCategoryInfo = new("ChestsDropCategoryInfo");

    // Levels, quests, people, lessons.
    public static readonly ListTable<LevelObject> Level = new("Level", row => $"{row.Index}");
    public static readonly MapTable<QuestObject> Quest = new("Quest");
    public static readonly ListTable<QuestTemplateObject> QuestTemplate = new("QuestTemplate", row => row.Id);
    public static readonly ListTable<QuestConditionObject> QuestCondition = new("QuestCondition", row => row.Id);
    public static readonly ListTable<QuesStoryObject> EventStoryCondition = new("EventStoryCondition", row => row.Id);
    /// <summary>
    /// Keys are texts, so the Id is written out as one: 12 becomes "12". QuestTemplate and
    /// QuestCondition can use their Id as it stands.
    /// </summary>
    public static readonly ListTable<StoryObject> Story = new("Story", row => $"{row.Id}");
    public static readonly GroupedTable<WeeklyStep> WeeklyQuestReward = new("WeeklyQuestReward");
    public static readonly ListTable<GameOrderObject> Orders = new("Orders", row => row.Uid);
    public static readonly ListTable<TipsObject> Tips = new("Tips", row => $"{row.Id}");
    public static readonly ListTable<GreetingObject> Greetings = new("Greetings", row => row.Name);
    public static readonly GroupedTable<PositionObject> Guide = new("Guide_001");
    public static readonly ListTable<GuideStepObject> GuideStep = new("GuideStep", row => $"{row.Id}");
    /// <summary>
    /// Shares its row class with GuideStep, so a changed member of GuideStepObject must fit the
    /// rows of both files.
    /// </summary>
    public static readonly ListTable<GuideStepObject> GuideStepBoost = new("GuideStep_Boost", row => $"{row.Id}");

    // Events and event islands.
    public static readonly SingleRowTable<EventCalendarObject> EventCalendar = new("EventCalendar");
    public static readonly ListTable<FireflyObject> Firefly = new("Firefly", row => row.Uid);
    /// <summary>
    /// The only ListTable here without a key function, so there is no key to rely on when one of
    /// its rows is wanted.
    /// </summary>
    public static readonly ListTable<FireflyAdRewardObject> FireflyAdRewards = new("FireflyAdRewards");
    public static readonly ListTable<FestivalLimitObject> FestivalLimit = new("FestivalLimit", row => row.Key);
    public static readonly GroupedTable<RushObject> RushEvent = new("RushEvent");
    /// <summary>
    /// Reads the same row class as RushEvent from a file of its own; a change to RushObject touches
    /// both.
    /// </summary>
    public static readonly GroupedTable<RushObject> RushActivity = new("RushActivity");
    /// <summary>
    /// The slash leads into a subfolder: the content check reads
    /// "ActivityConfig/item_tbrushreward.json" below the table folder. Messages show this path too,
    /// not the field name.
    /// </summary>
    public static readonly ListTable<RushRewardModel> RushReward = new("ActivityConfig/item_tbrushreward", row => row.Name);
    public static readonly ListTable<SeasonObject> Season = new("Season", row => $"{row.Step}");
    public static readonly GroupedTable<RushRewardObject> SeasonReward = new("SeasonReward");
    public static readonly ListTable<ActivityModel> Activity = new("ActivityConfig/item_tbactivity", row => row.Name);
    public static readonly ListTable<ExchangeRuleModel> ExchangeRule = new("ActivityConfig/item_tbexchangerule", row => row.Name);
    public static readonly ListTable<ExchangeModel> Exchange = new("ActivityConfig/item_tbexchange", row => row.Name);
    public static readonly ListTable<EventItemGuideModel> EventItemGuide = new("ActivityConfig/item_tbeventitemguidemodel", row => row.Name);
    public static readonly ListTable<EventChestSpecialModel> EventChestSpecial = new("ActivityConfig/item_tbeventchestspecial", row => row.Name);
    public static readonly ListTable<EventFogRewardModel> EventFogReward = new("ActivityConfig/item_tbeventfogreward", row => row.Name);
    public static readonly SingleRowTable<LandNewObject> EventLand = new(EventIsland);
    /// <summary>
    /// Built from the same constant as EventLand, so the fogs lie beside the land as
    /// "TutorialIsland_event/TutorialIsland_event_fogs". Changing the constant moves both. The rows
    /// are of the class that Areas uses, and are keyed by Uid as there.
    /// </summary>
    public static readonly ListTable<AreaObject> EventFogs = new(EventIsland + "_fogs", row => row.Uid);

    // Market and money.
    public static readonly ListTable<ShopObject> Shop = new("Shop", row => $"{row.Id}");
    /// <summary>
    /// Lottery and Market write their Uid out as text for the key, 7 becoming "7"; the offer tables
    /// use theirs directly.
    /// </summary>
    public static readonly ListTable<LotteryObject> Lottery = new("Lottery", row => $"{row.Uid}");
    public static readonly ListTable<MarketObject> Market = new("Market", row => $"{row.Uid}");
    public static readonly ListTable<OfferObject> Offers = new("Offers", row => row.Uid);
    public static readonly ListTable<OfferSwitchObject> OfferSwitch = new("offerSwitch", row => row.Uid);
    public static readonly ListTable<SpecialOfferObject> SpecialOffer = new("SpecialOffer", row => row.Uid);

    // The program itself.
    public static readonly ListTable<NotificationControlObject> NotificationControl = new("NotificationControl", row => row.Uid);
    public static readonly ListTable<VideoAdDefaultObject> VideoAdDefault = new("VideoAdDefault", row => row.Uid);
    public static readonly SingleRowTable<InsertVideoAdDefaultObject> InsertAdDefault = new("InsertAdDefault");
    public static readonly ListTable<FilmObject> Films = new("Films", row => row.Uid);
    /// <summary>
    /// A row is found by the name of its sprite, so renaming a sprite in this table also changes
    /// the row's key.
    /// </summary>
    public static readonly ListTable<IconObject> Icon = new("Icon", row => row.SpriteName);
    public static readonly SingleRowTable<FlightTuning> AnimationData = new("AnimationData");
    public static readonly ListTable<ConstantsObject> Constants = new("Constants", row => row.Key);
    public static readonly ListTable<CloudSaveSwitchObject> CloudSaveSwitch = new("CloudSaveSwitch", row => row.Name);

    /// <summary>In the order in which they stand above.</summary>
    public static IReadOnlyList<Table> All { get; } = [.. typeof(GameTables).GetFields().Select(member => member.GetValue(null)).OfType<Table>()];
}
