using System.Diagnostics;
using System.Globalization;

namespace Quillmere.Tests;

/// <summary>Whatever a player has paid, earned or got on a frame that he saw is there after a kill.</summary>
[Parallelizable]
public sealed class KilledGameTests
{
    private const int Kills = 100;
    private const int Players = 4;
    private const int Price = 10;

    /// <summary>What a player begins with: a thousand pieces and five hundred coins.</summary>
    private const int Wealth = (1000 * Price) + 500;

    [Test]
    public void Coins_and_pieces_add_up_after_a_hundred_kills() => Parallel.For(0, Players, player =>
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-killed-").FullName;
        var chance = new Random(player);
        (int Trades, int Coins, int Pieces) last = default;
        for (int i = 0; i <= Kills / Players; i++)
        {
            using Process trader = Process.Start(new ProcessStartInfo("dotnet", [typeof(Trader.Program).Assembly.Location, folder]) { RedirectStandardOutput = true })!; // Only a shell starts nothing.
            string receipt = trader.StandardOutput.ReadLine()!; // Without one it says why.
            (int Trades, int Coins, int Pieces) found = Read(receipt);
            Assert.That(found.Trades, Is.GreaterThanOrEqualTo(last.Trades), "Trades are missing.");
            Assert.That(found.Coins + (found.Pieces * Price), Is.EqualTo(Wealth), "Coins and pieces do not fit together.");

            for (int frames = chance.Next(60); frames > 0; frames--)
                receipt = trader.StandardOutput.ReadLine() ?? receipt;
            trader.Kill();
            // All that was drawn before the kill; the last line may be cut.
            string[] receipts = trader.StandardOutput.ReadToEnd().Split('\n');
            last = Read(receipts.Length > 1 ? receipts[^2] : receipt);
        }
        Assert.That(last.Trades, Is.GreaterThan(Kills));
        Directory.Delete(folder, recursive: true);
    });

    private static (int Trades, int Coins, int Pieces) Read(string receipt)
    {
        int[] numbers = [.. receipt.Split(' ').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
        return (numbers[0], numbers[1], numbers[2]);
    }
}
