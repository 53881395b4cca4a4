/*
 * Checks the order in which FilmProgramme hands out films, with a fixed seed so that each run sees
 * the same sequence.
 */
using Quillmere;

namespace Game.Tests.Services.Ads;

public sealed class FilmProgrammeTests
{
    [Test]
    public void Each_film_comes_once_a_round_in_changing_order_and_never_twice_running()
    {
        string[] seen = Watch("ABCD", times: 400);

        // 400 films make 100 rounds of four, and sorting a round shows that none is missing. The
        // pairs below also span the border between rounds. Four films allow 24 orders, of which
        // more than 12 must occur.
        Assert.That(seen.Chunk(4).Select(round => string.Concat(round.Order())), Is.All.EqualTo("ABCD"));
        Assert.That(seen.Zip(seen.Skip(1)).Where(pair => pair.First == pair.Second), Is.Empty);
        Assert.That(seen.Chunk(4).Select(round => string.Concat(round)).Distinct().Count(), Is.GreaterThan(12));
    }

    [Test]
    public void A_single_film_is_repeated() => Assert.That(Watch("A", times: 3), Is.All.EqualTo("A"));

    private static string[] Watch(string uids, int times)
    {
        var programme = new FilmProgramme([.. uids.Select(uid => new FilmObject { Uid = $"{uid}" })], new Random(1));
        return [.. Enumerable.Range(0, times).Select(_ => programme.Next().Uid)];
    }
}
