/*
 * Kills a separate buying process again and again and then checks that the goods owned match the
 * orders made. The orders come from two sources, the "paid" lines the process prints and the
 * store's file of unfinished orders. At the end a run with the task "count" tells what is owned
 * and what each product gives.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json.Nodes;

namespace Quillmere.Tests;

/// <summary>Whenever the real process is killed, the player ends up with the goods of exactly those orders that the store has written.</summary>
[Parallelizable]
public sealed class KilledBuyerTests
{
    private const int Kills = 50;
    private const int Players = 2;

    [Test]
    public void Goods_and_orders_add_up_after_fifty_kills() => Parallel.For(0, Players, player =>
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-buyer-").FullName;
        // The player's number is the seed, so the random choices repeat from run to run, though
        // the moment of the kill still varies.
        var chance = new Random(player);
        var productsByOrder = new Dictionary<string, string>();
        Dictionary<string, long> expected = Owned(Count(folder));
        for (int i = 0; i < Kills / Players; i++)
        {
            using Process buyer = Start(folder, "buy");
            List<string> lines = [];
            for (int left = chance.Next(1, 60); left > 0; left--)
                lines.Add(buyer.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The buyer has ended by himself."));
            // Chance alone would hardly ever hit the moment in which the store has just forgotten an order.
            if (i % 3 == 0)
                WaitForReport(folder);
            else
                Thread.SpinWait(chance.Next(100_000));
            // Only now is the rest of the output read, since ReadToEnd would not return while the
            // buyer is alive.
            buyer.Kill();
            // The last line may be cut.
            lines.AddRange(buyer.StandardOutput.ReadToEnd().Split('\n')[..^1]);
            buyer.WaitForExit();
            foreach (string[] words in lines.Select(line => line.Trim().Split(' ')).Where(words => words[0] == "paid"))
                productsByOrder[words[1]] = words[2];
            // An order may be in the store's file without its "paid" line having been printed.
            // Orders are keyed by id, so one found in both places counts once.
            foreach (JsonNode? order in Unfinished(folder))
                productsByOrder[$"{order?["orderId"]}"] = $"{order?["productId"]}";
        }

        string[][] counted = Count(folder);
        // Three orders of a product that gives 5 of something add 15 to what was owned at the
        // start. An item missing from that first count would throw here.
        foreach (string[] words in counted.Where(words => words[0] == "gives"))
            expected[words[1]] += Number(words[2]) * productsByOrder.Values.Count(product => product == words[3]);
        Assert.That(productsByOrder, Has.Count.GreaterThan(Kills / Players));
        Assert.That(Owned(counted), Is.EqualTo(expected));
        // Nothing may be left over, or goods could still arrive after the count.
        Assert.That(Unfinished(folder), Is.Empty);
        Directory.Delete(folder, recursive: true);
    });

    private static Process Start(string folder, string task) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Trader.Program).Assembly.Location, folder, task]) { RedirectStandardOutput = true })
        ?? throw new InvalidOperationException("The buyer did not start.");

    /// <summary>
    /// Returns as soon as the file has held orders and then holds none. It polls without a pause
    /// because that moment is short, and gives up silently after five seconds.
    /// </summary>
    private static void WaitForReport(string folder)
    {
        // An empty list is the two characters "[]", so a longer file holds orders.
        bool HasOrders() => new FileInfo(StoreFile(folder)) is { Exists: true } file && file.Length > "[]".Length;
        var waited = Stopwatch.StartNew();
        bool hadOrders = false;
        while (waited.Elapsed < TimeSpan.FromSeconds(5))
        {
            if (HasOrders())
                hadOrders = true;
            else if (hadOrders)
                return;
        }
    }

    private static string StoreFile(string folder) => Path.Combine(folder, "teststore.json");

    private static string[][] Count(string folder)
    {
        using Process buyer = Start(folder, "count");
        return [.. buyer.StandardOutput.ReadToEnd().Split('\n').Select(line => line.Trim().Split(' '))];
    }

    private static Dictionary<string, long> Owned(string[][] counted) => counted.Where(words => words[0] == "owns").ToDictionary(words => words[1], words => Number(words[2]));

    private static long Number(string word) => long.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>
    /// A missing file, or one that holds no array, counts as no orders.
    /// </summary>
    private static JsonArray Unfinished(string folder) =>
        File.Exists(StoreFile(folder)) && JsonNode.Parse(File.ReadAllText(StoreFile(folder))) is JsonArray orders ? orders : [];
}
