using Quillmere.Art;

namespace Content.Tests.Sounds;

public sealed class MusicTests
{
    /// <summary>Players hear these tunes for hours.</summary>
    [Test]
    public void The_same_eight_bars_come_at_most_twice_in_two_minutes()
    {
        foreach (Music.Tune tune in Music.All())
        foreach (var same in tune.Score.Melodies.Distinct().GroupBy(melody => melody.Notes))
        {
            // After its end a tune begins again at once.
            double[] starts = [.. Enumerable.Range(0, 3).SelectMany(round => same.Select(melody => (round * tune.Beats + melody.At) * tune.Score.SecondsPerBeat)).Order()];
            for (int i = 2; i < starts.Length; i++)
                Assert.That(starts[i] - starts[i - 2], Is.GreaterThanOrEqualTo(120), $"{tune.Name}, {starts[i]} s: {same.Key}");
        }
    }
}
