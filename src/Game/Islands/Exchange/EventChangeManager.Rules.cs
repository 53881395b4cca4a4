using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <content>What the two characters ask for and give. Tab 0 is side A, the first of the island's "NPCList"; any other is side B.</content>
public sealed partial class EventChangeManager
{
    internal const string SideA = "CharacterA";
    internal const string SideB = "CharacterB";

    private const string FirstArea = "Fog 1";

    /// <summary>So many pieces at the top of their chain make a rule preferred that needs only them.</summary>
    private const int Heap = 7;

    /// <summary>From here up to a heap, they make a rule with two needs preferred.</summary>
    private const int SmallHeap = 4;

    private readonly List<ExchangeWeight> _exchangeWeights = [];
    private readonly OrderedDictionary<string, int> _activeExchangeAWeight = [];
    private readonly OrderedDictionary<string, int> _activeExchangeBWeight = [];
    private readonly List<string> _ruleAList = [];
    private readonly List<string> _ruleBList = [];
    private Dictionary<string, int> _exitMaxLevelItems = [];
    private List<EventItemGuideModel> _eventItemGuideModels = [];

    /// <summary>Lets side A serve the two needs of side B in turn.</summary>
    private int count;

    internal List<ExchangeRuleModel> ExchangeRules { get; set; } = [];

    internal List<ExchangeModel> ExchangeModels { get; set; } = [];

    private static DataRush Rush => DataRush.Instance;

    private static LandManager Land => LandManager.Instance;

    /// <summary>An area that was cleared ahead of its turn brings nothing yet.</summary>
    private IEnumerable<KeyValuePair<string, int>> UnlockedWeights =>
        _exchangeWeights.TakeWhile(area => area.FogUid == FirstArea || DataEventLand.Instance.IsClearArea(area.FogUid)).SelectMany(area => area.Weights);

    public void Init()
    {
        LoadRushRewardData();
        Listen(EventDefine.LAND_FOG_CLEARED, RefreshRuleList);
        Listen(EventDefine.REFRESH_EVENT_EXCHANGE_RULE_LIST, RefreshRuleList);
    }

    public void LoadRushRewardData()
    {
        ExchangeRules = GameTables.ExchangeRule.Rows();
        ExchangeModels = GameTables.Exchange.Rows();
        _eventItemGuideModels = GameTables.EventItemGuide.Rows();
        BuildWeights();
    }

    /// <summary>Another event has begun.</summary>
    public void ReLoadConfig()
    {
        BuildWeights();
        RefreshRuleList("");
        if (Land.currentLand == null || string.IsNullOrWhiteSpace(Land.Island.NPCIcon))
            return;
        foreach (NPCPiece character in Land.Island.NPCList.Select(NPCPiece.InReach).OfType<NPCPiece>())
            character.RefreshNeeds();
    }

    /// <summary>Works out the weights of the areas that are cleared. The saved rules stay.</summary>
    /// <param name="id">Not used; the messages carry an area.</param>
    public void RefreshRuleList(string id)
    {
        _activeExchangeAWeight.Clear();
        _activeExchangeBWeight.Clear();
        foreach ((string ruleId, int weight) in UnlockedWeights)
        {
            OrderedDictionary<string, int>? side = FindRule(ruleId)?.RuleType switch { SideA => _activeExchangeAWeight, SideB => _activeExchangeBWeight, _ => null };
            if (weight == 0)
                side?.Remove(ruleId);
            else
                side?[ruleId] = weight;
        }
    }

    /// <summary>Draws the next rule of a side and saves it. Rules that use up a heap come before all weights.</summary>
    public void RefreshRuleList(int tab)
    {
        RefreshValidRuleList();
        string? last = SavedRule(tab)?.RuleId;
        List<string> preferred = (tab == 0 ? _ruleAList : _ruleBList).FindAll(id => id != last);
        SaveRule(tab, FindRule(preferred.Count > 0 ? preferred[RandomUtils.Random(0, preferred.Count - 1)] : DrawByWeight(tab, last)));
    }

    /// <summary>Finds the rules that would use up a heap.</summary>
    public void RefreshValidRuleList()
    {
        _ruleAList.Clear();
        _ruleBList.Clear();
        _exitMaxLevelItems = Land.GetPieceList().Select(tile => tile.Occupant).OfType<PieceData>().CountBy(piece => piece.obid).ToDictionary();
        foreach (Rule rule in UnlockedWeights.Select(weight => weight.Key).Distinct().Select(FindRule).OfType<Rule>())
        {
            if (GetValidRules(rule, _exitMaxLevelItems) is { Length: > 0 } id)
                (rule.RuleType switch { SideA => _ruleAList, SideB => _ruleBList, _ => null })?.Add(id);
        }
    }

    /// <summary>The id of the rule if it would use up a heap, else an empty text.</summary>
    public static string GetValidRules(Rule rule, IReadOnlyDictionary<string, int> counts) =>
        (rule.Needs is [var only] ? counts.GetValueOrDefault(only.Uid) >= Heap : rule.Needs.Any(need => counts.GetValueOrDefault(need.Uid) is >= SmallHeap and < Heap)) ? rule.RuleId : "";

    /// <summary>What a side asks for. Without a saved rule one is drawn; null if there is none to draw.</summary>
    public IReadOnlyList<RuleObject>? GetNeedList(int tab)
    {
        if (SavedRule(tab) is { } broken && !broken.IsSound(obid => PieceDataFactory.Create(obid) is not null))
        {
            Log.Warn($"The saved exchange rule \"{broken.RuleId}\" has an unknown piece or an impossible amount. Another is drawn.");
            SaveRule(tab, null);
        }
        if (SavedRule(tab) is null)
            RefreshRuleList(tab);
        return SavedRule(tab)?.Needs;
    }

    /// <summary>What a side gives for its needs. This draws no rule.</summary>
    public IReadOnlyList<RuleObject>? GetResultList(int tab) => SavedRule(tab)?.Result;

    /// <summary>Whether the island holds all that a side asks for, and else the first piece that it lacks.</summary>
    public (bool ready, string missingId) CheckNeeds(int tab)
    {
        IReadOnlyList<RuleObject>? needs = GetNeedList(tab);
        RuleObject? missing = needs?.FirstOrDefault(need => Land.GetPieceNumByObid(need.Uid) < need.Amount);
        return (needs is not null && missing is null, missing?.Uid ?? "");
    }

    /// <summary>The character of this side is found, and the island holds all that it asks for.</summary>
    public bool CanExchange(int tab) =>
        Land.Island.NPCList.ElementAtOrDefault(tab) is { } character && NPCPiece.InReach(character) != null && CheckNeeds(tab).ready;

    /// <summary>The piece that leads to a wanted one: one that can be used, or else one under fog. Null if there is none.</summary>
    public Piece? FindObstacle(string obid)
    {
        IReadOnlyList<string> sources = GetGuideItemList()?.ExchangeGuide.FirstOrDefault(way => way.Itemid == obid)?.GuideItemList ?? [];
        return sources.Select(Land.GetPieceActiveByObid).Concat(sources.Select(Land.GetPieceByObid)).OfType<Piece>().FirstOrDefault();
    }

    /// <summary>The row of the running event; null if there is none.</summary>
    public EventItemGuideModel? GetGuideItemList() => _eventItemGuideModels.Find(row => row.Name == Rush.EventSlot.currentRush);

    private static Rule? SavedRule(int tab) => tab == 0 ? Rush.GetRuleAData() : Rush.GetRuleBData();

    private static void SaveRule(int tab, Rule? rule)
    {
        if (tab == 0)
            Rush.SetRuleAData(rule);
        else
            Rush.SetRuleBData(rule);
    }

    private Rule? FindRule(string? id) => ExchangeRules.Find(row => row.Name == Rush.EventSlot.currentRush)?.Rules.FirstOrDefault(rule => rule.RuleId == id);

    private void BuildWeights()
    {
        _exchangeWeights.Clear();
        foreach (FogRules area in ExchangeModels.Find(row => row.Name == Rush.EventSlot.currentRush)?.AreaRules ?? [])
        {
            var weights = new OrderedDictionary<string, int>();
            foreach (RuleWeight weight in area.RulesWeights)
            {
                if (FindRule(weight.RuleId) is null)
                    Log.Warn($"\"{area.FogUid}\" has a weight for the exchange rule \"{weight.RuleId}\", which does not exist. It is skipped.");
                else
                    weights[weight.RuleId] = weight.Weights;
            }
            _exchangeWeights.Add(new ExchangeWeight(area.FogUid, weights));
        }
    }

    /// <summary>Side A only offers what leads to the need of side B.</summary>
    private string? DrawByWeight(int tab, string? last)
    {
        List<KeyValuePair<string, int>> candidates = [.. tab == 0 ? _activeExchangeAWeight : _activeExchangeBWeight];
        if (tab == 0 && GetNeedList(1) is { Count: > 0 } needs)
        {
            string wanted = needs[needs.Count == 1 ? 0 : count++ % 2].Uid;
            candidates.RemoveAll(candidate => FindRule(candidate.Key)?.Feeds(wanted, PieceTypesManager.Instance) != true);
        }
        if (candidates.Count > 1)
            candidates.RemoveAll(candidate => candidate.Key == last);
        return RandomUtils.RandBound(string.Join(',', candidates.Select(rule => rule.Key)), string.Join(',', candidates.Select(rule => rule.Value)), ',');
    }

    private sealed record ExchangeWeight(string FogUid, OrderedDictionary<string, int> Weights);
}
