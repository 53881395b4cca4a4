using Quillmere.Content;
using Quillmere.Content.Check;

namespace Content.Tests.Check;

/// <summary>The content of the game itself, as it lies in this checkout.</summary>
public sealed class GameContentTests
{
    private static readonly Checkout Checkout = Checkout.Around(AppContext.BaseDirectory)!;

    [Test]
    public void Has_no_mistakes()
    {
        StringWriter output = new();
        CheckCommand.Run(Checkout, output);

        Assert.That(output.ToString(), Is.Empty);
    }

    /// <summary>Changes one thing in the game's tables, and expects to be told about it.</summary>
    [TestCase("Obstacles", "\"Uid\": \"OB5_C\"", "\"Uid\": \"OB5_D\"", "There is no row \"OB5_C\"", TestName = "a missing cut")]
    [TestCase("Obstacles", "\"PieceAmount\": 1, \"PieceWeights\": [{\"Uid\": \"PR_C2\"", "\"PieceWeights\": [{\"Uid\": \"PR_C2\"", "would never leave the board", TestName = "a withered plant that gives nothing")]
    [TestCase("Obstacles", "\"ChestId\": \"CH1_A\"", "\"ChestId\": \"Ev_CHA1\"", "\"Ev_CHA1\" is only understood on event islands", TestName = "a word of event islands at home")]
    [TestCase("Pieces", "{\"Uid\": \"HL2_A\", \"UnlockBonus\": [{\"Currency\": \"Coins\"", "{\"Uid\": \"HL2_A\", \"UnlockBonus\": [{\"Currency\": \"Crystals\"", "The codex pays in Coins only", TestName = "a gift that is never paid")]
    [TestCase("Pieces", "{\"Uid\": \"A5\"", "{\"Uid\": \"A1Fake\"", "There is no row for \"A5\"", TestName = "a building without a row")]
    [TestCase("Conformity", "{\"Uid\": \"CH1_C\"", "{\"Uid\": \"SN_CH1_E\"", "Nothing is in \"CH1_C\"", TestName = "an empty chest")]
    [TestCase("Chests", "{\"Uid\": \"Main1\"", "{\"Uid\": \"A2\", \"Weight\": 1}, {\"Uid\": \"Main1\"", "In \"CH1_A\" this is \"A2\"", TestName = "two words for one piece")]
    [TestCase("Castle", "\"Uid\": \"AM_2\", \"Delay\": 86400", "\"Uid\": \"AM_2\"", "would never be finished", TestName = "a castle without an end")]
    [TestCase("Areas", "\"AMFake\": [{\"X\": 23, \"Y\": 14}]", "\"AMFake\": [{\"X\": 20, \"Y\": 14}]", "\"AMFake\" stands on a cell that is taken", TestName = "a castle on a thicket")]
    [TestCase("Areas", "\"PreviousFog\": \"Fog 2_1\"", "\"PreviousFog\": \"Fog 9_9\"", "There is no row of \"Areas\" named \"Fog 9_9\"", TestName = "an unknown area")]
    [TestCase("Land_00001", "0,0,0,0,4,4", "0,0,0,4,4,4", "every piece of every player would move", TestName = "another coast")]
    [TestCase("Orders", "\"Currency\": \"PR_B5\"", "\"Currency\": \"PR_K5\"", "does not grow yet", TestName = "a dish before its ingredients")]
    [TestCase("Level", "\"Uid\": \"RC_A\", \"Weight\": 1", "\"Uid\": \"RC_A\", \"Weight\": 2", "comes with weight 1", TestName = "a dish with another weight")]
    [TestCase("Collections", "window.codex.branch.building.B\"", "window.codex.branch.building.Barn\"", "cannot tell from this key", TestName = "a chain that the codex does not find")]
    public void Bad_content_is_told(string table, string right, string wrong, string told)
    {
        using TemporaryCheckout copy = new();
        foreach (string file in Directory.EnumerateFiles(Checkout.Content, "*", SearchOption.AllDirectories).Where(file => Path.GetExtension(file) is ".tsv" or ".json"))
            copy.Write(Path.GetRelativePath(Checkout.Root, file), File.ReadAllText(file));
        string path = $"content/tables/{table}.json";
        string before = copy.Read(path);
        int place = before.IndexOf(right, StringComparison.Ordinal);
        Assert.That(place, Is.GreaterThan(0), "the table no longer has what this test changes");
        copy.Write(path, before[..place] + wrong + before[(place + right.Length)..]);
        StringWriter output = new();

        CheckCommand.Run(copy.Folders, output);

        Assert.That(output.ToString(), Does.Contain(told));
    }
}
