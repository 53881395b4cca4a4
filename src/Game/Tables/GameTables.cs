using static Quillmere.Tables.TableShape;

namespace Quillmere.Tables;

/// <summary>All tables of the game. Each has a file of its name.</summary>
public static class GameTables
{
    /// <summary>The folder name of the one event island.</summary>
    private const string Holm = "TutorialIsland_event/TutorialIsland_event";

    // Pieces.
    public static readonly Table<PieceObject> Pieces = new("Pieces", List, row => row.Uid);
    public static readonly Table<PieceSpawnConfig> PiecesSpawn = new("piecesSpawn", List, row => $"{row.Uid}{row.Index}");
    public static readonly Table<CastleExchangeObject> CastleExchange = new("CastleExchange", List, row => $"{row.level}");
    public static readonly Table<ObstacleObject> Obstacles = new("Obstacles", List, row => row.Index > 0 ? $"{row.Uid}{row.Index}" : row.Uid);
    public static readonly Table<WeightObject> CharacterLoot = new("CharacterLoot", MapOfLists);
    public static readonly Table<CastleObject> Castle = new("Castle", List, row => row.Uid);
    public static readonly Table<EventItemTempObject> EventItemTemp = new("EventItemTemp", List, row => row.Template);
    public static readonly Table<ChestObject> Chests = new("Chests", List, row => $"{row.Uid} {row.Index}");
    public static readonly Table<ConformityObject> Conformity = new("Conformity", List, row => row.Uid);
    public static readonly Table<TemplateMapObj> TemplateMap = new("TemplateMap", List, row => row.template);
    public static readonly Table<MineObject> Mine = new("Mine", List, row => row.Uid);
    public static readonly Table<PiecesMakingObject> PiecesMaking = new("PiecesMaking", List, row => row.Uid);
    public static readonly Table<PiecesToUpgradeObject> PiecesToUpgradeMonument = new("PiecesToUpgradeMonument", List, row => row.Uid);
    public static readonly Table<PiecesReproductionObject> PiecesReproduction = new("PiecesReproduction", List, row => row.Uid);

    // The island and the codex.
    public static readonly Table<AreaObject> Areas = new("Areas", List, row => row.Uid);
    public static readonly Table<SeaAreaObject> SnAreas = new("SnAreas", List, row => row.Uid);
    public static readonly Table<LandObject> Land = new("Land_00001", One);
    public static readonly Table<CollectionObject> Collections = new("Collections", MapOfLists);
    public static readonly Table<ChestsDropCategoryObject> ChestsDropCategoryInfo = new("ChestsDropCategoryInfo", Map);

    // Levels, quests, people, lessons.
    public static readonly Table<LevelObject> Level = new("Level", List, row => $"{row.Index}");
    public static readonly Table<QuestObject> Quest = new("Quest", Map);
    public static readonly Table<QuestTemplateObject> QuestTemplate = new("QuestTemplate", List, row => row.Id);
    public static readonly Table<QuestConditionObject> QuestCondition = new("QuestCondition", List, row => row.Id);
    public static readonly Table<QuesStoryObject> EventStoryCondition = new("EventStoryCondition", List, row => row.Id);
    public static readonly Table<StoryObject> Story = new("Story", List, row => $"{row.Id}");
    public static readonly Table<WeeklyStep> WeeklyQuestReward = new("WeeklyQuestReward", MapOfLists);
    public static readonly Table<GameOrderObject> Orders = new("Orders", List, row => row.Uid);
    public static readonly Table<TipsObject> Tips = new("Tips", List, row => $"{row.Id}");
    public static readonly Table<GreetingObject> Greetings = new("Greetings", List, row => row.Name);
    public static readonly Table<PositionObject> Guide = new("Guide_001", MapOfLists);
    public static readonly Table<GuideStepObject> GuideStep = new("GuideStep", List, row => $"{row.Id}");
    public static readonly Table<GuideStepObject> GuideStepBoost = new("GuideStep_Boost", List, row => $"{row.Id}");

    // Events and event islands.
    public static readonly Table<FireflyObject> Firefly = new("Firefly", List, row => row.Uid);
    public static readonly Table<FireflyAdRewardObject> FireflyAdRewards = new("FireflyAdRewards", List);
    public static readonly Table<FestivalLimitObject> FestivalLimit = new("FestivalLimit", List, row => row.Key);
    public static readonly Table<RushObject> RushEvent = new("RushEvent", MapOfLists);
    public static readonly Table<RushObject> RushActivity = new("RushActivity", MapOfLists);
    public static readonly Table<RushRewardModel> RushReward = new("ActivityConfig/item_tbrushreward", List, row => row.Name);
    public static readonly Table<SeasonObject> Season = new("Season", List, row => $"{row.Step}");
    public static readonly Table<RushRewardObject> SeasonReward = new("SeasonReward", MapOfLists);
    public static readonly Table<ActivityModel> Activity = new("ActivityConfig/item_tbactivity", List, row => row.Name);
    public static readonly Table<ExchangeRuleModel> ExchangeRule = new("ActivityConfig/item_tbexchangerule", List, row => row.Name);
    public static readonly Table<ExchangeModel> Exchange = new("ActivityConfig/item_tbexchange", List, row => row.Name);
    public static readonly Table<EventItemGuideModel> EventItemGuide = new("ActivityConfig/item_tbeventitemguidemodel", List, row => row.Name);
    public static readonly Table<EventChestSpecialModel> EventChestSpecial = new("ActivityConfig/item_tbeventchestspecial", List, row => row.Name);
    public static readonly Table<EventFogRewardModel> EventFogReward = new("ActivityConfig/item_tbeventfogreward", List, row => row.Name);
    public static readonly Table<LandNewObject> HolmLand = new(Holm, One);
    public static readonly Table<AreaObject> HolmFogs = new(Holm + "_fogs", List, row => row.Uid);

    // Market and money.
    public static readonly Table<ShopObject> Shop = new("Shop", List, row => $"{row.Id}");
    public static readonly Table<LotteryObject> Lottery = new("Lottery", List, row => $"{row.Uid}");
    public static readonly Table<MarketObject> Market = new("Market", List, row => $"{row.Uid}");
    public static readonly Table<OfferObject> Offers = new("Offers", List, row => row.Uid);
    public static readonly Table<OfferSwitchObject> OfferSwitch = new("offerSwitch", List, row => row.Uid);
    public static readonly Table<SpecialOfferObject> SpecialOffer = new("SpecialOffer", List, row => row.Uid);

    // The program itself.
    public static readonly Table<NotificationControlObject> NotificationControl = new("NotificationControl", List, row => row.Uid);
    public static readonly Table<VideoAdDefaultObject> VideoAdDefault = new("VideoAdDefault", List, row => row.Uid);
    public static readonly Table<InsertVideoAdDefaultObject> InsertAdDefault = new("InsertAdDefault", One);
    public static readonly Table<IconObject> Icon = new("Icon", List, row => row.SpriteName);
    public static readonly Table<FlightTuning> AnimationData = new("AnimationData", One);
    public static readonly Table<ConstantsObject> Constants = new("Constants", List, row => row.Key);
    public static readonly Table<CloudSaveSwitchObject> CloudSaveSwitch = new("CloudSaveSwitch", List, row => row.Name);

    /// <summary>In the order in which they stand above.</summary>
    public static IReadOnlyList<Table> All { get; } =
        [.. typeof(GameTables).GetFields().Where(field => field.FieldType.IsAssignableTo(typeof(Table))).Select(field => (Table)field.GetValue(null)!)];
}
