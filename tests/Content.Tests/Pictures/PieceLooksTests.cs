/*
 * Two rules for the looks of pieces are checked on the game's real data. The first takes the
 * painted pictures, sorts them into chains by name and compares the measured size of neighbouring
 * levels. The second needs only the recipes: it strips colours and sizes from their sources and
 * looks for any that become the same.
 */
using System.Text.RegularExpressions;
using Quillmere.Art;
using Quillmere.Content.Pictures;

namespace Content.Tests.Pictures;

/// <summary>The part of the grey trial that needs no eyes, on the game's own pictures.</summary>
public sealed class PieceLooksTests
{
    /// <summary>
    /// The named groups do the sorting: "level" gives the order, and "chain" with the optional
    /// "place" gives the group. CH1_TR belongs to "CH_TR" at level 1, so chests of different places
    /// are not compared.
    /// </summary>
    [TestCase(@"^(?<chain>[A-M])(?<level>\d+)$", TestName = "houses")]
    [TestCase(@"^(?<chain>PR_.)(?<level>[1-4])$", TestName = "plants")]
    [TestCase(@"^(?<chain>(OB|NPC|SN|E99)_.)(?<level>\d+)$", TestName = "obstacles, keepsakes and the pieces of events")]
    [TestCase(@"^(?<chain>Mana|Soft|Hard)(?<level>\d)$", TestName = "currencies")]
    [TestCase(@"^(?<chain>HL|(\w+_)?CH)(?<level>\d)(?<place>_[A-Z]+)$", TestName = "pigments and chests")]
    public void Every_level_is_larger_than_the_one_below(string names)
    {
        // Levels are ordered as numbers, so 10 follows 9, and grouping keeps that order within
        // each chain.
        var chains = (
            from picture in PictureList.Load(TemporaryCheckout.Original.Pictures)
            let name = Regex.Match(picture.Name, names)
            where name.Success
            orderby int.Parse(name.Groups["level"].ValueSpan)
            group picture by name.Groups["chain"].Value + name.Groups["place"].Value).ToArray();

        // A pattern that matches nothing would otherwise pass unnoticed.
        Assert.That(chains, Is.Not.Empty);
        // Each level is paired with the next one present. Equal size counts as a failure too, and
        // the higher level is named.
        Assert.That(chains.SelectMany(chain => chain.Zip(chain.Skip(1))).Where(pair => SizeOf(pair.Second) <= SizeOf(pair.First)).Select(pair => pair.Second.Name), Is.Empty);
    }

    [Test]
    public void No_two_pieces_differ_only_in_colour_or_size()
    {
        // "clay:tent!tint:ff0000 + size:92" is reduced to "clay:tent", so it would clash with a
        // plain "clay:tent". Pictures of the folders UI and Order are left out, as are names such
        // as NPC_ followed by a capital and a small letter.
        IEnumerable<string> alike =
            from recipe in PictureRow.Load(ArtKit.In(TemporaryCheckout.Original.Root).Recipes).Values
            where recipe.Folder is not ("UI" or "Order") && !Regex.IsMatch(recipe.Name, "^NPC_[A-Z][a-z]")
            group recipe.Name by Regex.Replace(recipe.Source, @"(!tint)?:[0-9a-f]{6}\b| \+ size:\d+", "") into same
            where same.Count() > 1
            select string.Join(" = ", same);

        Assert.That(alike, Is.Empty);
    }

    /// <summary>
    /// Width plus height: a body of 0, 0, 4, 4 gives 8. Without a body of four numbers the size is
    /// 0, which fails against a measured level below.
    /// </summary>
    private static float SizeOf(PictureRecord picture) => picture.Body is [float left, float top, float right, float bottom] ? right - left + bottom - top : 0;
}
