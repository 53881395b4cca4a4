/*
 * Tests which exchange rule a host of the event gets, depending on cleared areas, weights, the
 * wishes of the other host and the pieces on the board. Use replaces the configuration with small
 * rules made by Swap, and Draw refreshes a list again and again and collects the ids saved as the
 * current rule. Tab 0 belongs to rule A and tab 1 to rule B, like the letter that an id starts
 * with. Use has to come before Draw, as it also reloads the configuration; the last test does
 * without both and damages a saved rule.
 */
using Engine.Assets;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class ExchangeRuleTests
{
    private const string Top = "E_SP_TA8";

    private HolmStage _holm = null!;

    private static EventChangeManager Rules => EventChangeManager.Instance;

    [SetUp]
    public void Begin()
    {
        _holm = new HolmStage();
        _holm.Stand("..........");
    }

    [TearDown]
    public void End() => _holm.Dispose();

    [TestCase("", "B1 B2", TestName = "the first area counts before it is cleared")]
    [TestCase("Fog 3", "B1 B2", TestName = "an area cleared ahead of its turn brings nothing")]
    [TestCase("Fog 2", "B2 B3", TestName = "a weight of 0 withdraws a rule")]
    [TestCase("Fog 3,Fog 2", "B2 B3 B4", TestName = "the earlier area lets the later one count")]
    public void Rules_come_with_the_areas_and_never_twice_in_a_row(string cleared, string drawn)
    {
        // The first area offers B1 and B2, the second withdraws B1 and adds B3, the third adds B4.
        // With the second and third cleared, B2, B3 and B4 are left.
        Use([.. "1234".Select(number => Swap($"B{number}", "E99_B2", "Soft2"))], "B1 B2", "B1=0 B3", "B4");
        // Takes the first area out of the save, as it has to count even when it is not cleared.
        Saved.DeleteFogArea("Fog 1");
        foreach (string area in cleared.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            Saved.ClearArea(area);
            CorvellGame.EventDefine.LAND_FOG_CLEARED.Send(area);
        }

        // Sixty draws give each allowed rule ample chance to appear: even with three of them, only
        // two can follow any draw.
        List<string?> ids = Draw(tab: 1, times: 60);

        Assert.That(ids.Distinct(), Is.EquivalentTo(drawn.Split(' ')));
        Assert.That(ids.Zip(ids.Skip(1)).Count(pair => pair.First == pair.Second), Is.Zero);
    }

    [TestCase("E_SP_TA3", "A1 A1 A1 A1", TestName = "the first host feeds the wish of the second")]
    [TestCase("E_SP_TA3 Soft4", "A1 A2 A1 A2", TestName = "he feeds two wishes in turn")]
    [TestCase("Hard2", "   ", TestName = "he wants nothing if he cannot")]
    public void Feeding(string wishes, string drawn)
    {
        // A1 gives E_SP_TA1, which leads to the wish E_SP_TA3, and A2 gives Soft2, which leads to
        // Soft4. Neither leads to Hard2.
        Use([Swap("A1", "E99_B2", "E_SP_TA1"), Swap("A2", "E99_B2", "Soft2"), Swap("B1", wishes, "Hard1")], "A1 A2 B1");

        // A missing rule is null and joins as nothing, so four of them leave just the three blanks
        // between.
        Assert.That(string.Join(' ', Draw(tab: 0, times: 4)), Is.EqualTo(drawn));
    }

    [TestCase(Top, Top, 7, true)]
    [TestCase(Top, Top, 6, false)]
    [TestCase("E99_B2", "E99_B2", 7, false)]
    [TestCase("E99_B2 " + Top, Top, 3, false)]
    [TestCase("E99_B2 " + Top, Top, 4, true)]
    [TestCase("E99_B2 " + Top, Top, 6, true)]
    [TestCase("E99_B2 " + Top, Top, 7, false)]
    public void A_rule_that_uses_up_a_heap_of_top_pieces_comes_whatever_its_weight(string needs, string heap, int count, bool isPreferred)
    {
        // B2 has the weight 0 and can come only through the heap. Needing top pieces alone, it
        // comes with 7 but not with 6; with a second need it comes with 4 and 6, but not with 3 or
        // 7.
        Use([Swap("B1", "E99_B3", "Soft2"), Swap("B2", needs, "Soft2")], "B1 B2=0");
        for (int x = 0; x < count; x++)
            Put(heap, x, 0);

        // The second draw is B1 either way. After B2 the other rule follows, and without B2 the
        // only rule with a weight may repeat.
        Assert.That(Draw(tab: 1, times: 2), Is.EqualTo([isPreferred ? "B2" : "B1", "B1"]));
    }

    [Test]
    public void A_weight_without_a_rule_is_skipped_with_one_line()
    {
        // B9 has a weight but no rule. Nine draws have to give B1 each time and log the gap once,
        // not nine times.
        Use([Swap("B1", "E99_B2", "Soft2")], "B9 B1");

        Assert.That((Draw(tab: 1, times: 9).Distinct().Single(), _holm.Events.Logged("\"B9\"")), Is.EqualTo(("B1", 1)));
    }

    [TestCase("Gone", 1, "Soft2")]
    [TestCase("E99_B2", 1, "Gone")]
    [TestCase("E99_B2", -3, "Soft2")]
    [TestCase("E99_B2 E99_B2", 1, "Soft2")]
    [TestCase("", 1, "Soft2")]
    public void A_damaged_saved_rule_is_drawn_anew_with_one_line(string needs, int amount, string result)
    {
        // An unknown piece in the host's loot goes into the save as well. It has to be replaced
        // after the restart without a line in the log.
        Put("NPC_R", 0, 0).data.loots["Gone"] = 1;
        Saved.UpdatePieces(Island.Pieces.Single());
        _holm.GoHome();
        Rule rule = Swap("A99", needs, result);
        // The amount is set on each need. An empty string gives a rule without needs, which is one
        // of the damaged cases.
        DataRush.Instance.SetRuleAData(rule with { Needs = [.. rule.Needs.Select(need => need with { Amount = amount })] });
        _holm.Stage.Frame();
        Preferences.Flush();

        _holm.Events.Restart();
        _holm.Stand("..........");

        Assert.That((_holm.Events.Logged("A99"), _holm.Events.Logged("Gone")), Is.EqualTo((1, 0)));
        Assert.That(Island.Pieces.Single().data.loots.Keys.Single(), Does.StartWith("E99_B"));
    }

    /// <summary>One of each piece; the id's letter is its side.</summary>
    internal static Rule Swap(string id, string needs, string results)
    {
        static RuleObject[] Pieces(string names) => [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => new RuleObject { Uid = name, Amount = 1 })];
        return new Rule { RuleId = id, RuleType = $"Character{id[0]}", Needs = Pieces(needs), Result = Pieces(results) };
    }

    /// <param name="rules">Of the event.</param>
    /// <param name="areas">For each area its rules, such as "B1=0 B3". A weight is 10 or 0.</param>
    private static void Use(Rule[] rules, params string[] areas)
    {
        Rules.ExchangeRules = [new() { Name = Name, Rules = rules }];
        // The position gives the area, so the first string is for "Fog 1". The first two
        // characters are the id, and anything after them means the weight 0, whatever the digit.
        FogRules[] weights = [.. areas.Select((ids, i) => new FogRules
        {
            FogUid = $"Fog {i + 1}",
            RulesWeights = [.. ids.Split(' ').Select(id => new RuleWeight { RuleId = id[..2], Weights = id.Length > 2 ? 0 : 10 })],
        })];
        Rules.ExchangeModels = [new() { Name = Name, AreaRules = weights }];
        Rules.ReLoadConfig();
    }

    /// <summary>
    /// Reads each result back from the save after the refresh, and gives null where no rule was
    /// drawn.
    /// </summary>
    private static List<string?> Draw(int tab, int times) => [.. Enumerable.Range(0, times).Select(_ =>
    {
        Rules.RefreshRuleList(tab);
        return (tab == 0 ? DataRush.Instance.GetRuleAData() : DataRush.Instance.GetRuleBData())?.RuleId;
    })];
}
