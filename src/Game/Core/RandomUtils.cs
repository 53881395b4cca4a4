using Engine;

/// <summary>
/// The game's random numbers. A fixed list is drawn at the start of a run and then repeats.
/// </summary>
public sealed class RandomUtils : Singleton<RandomUtils>
{
    private const int Numbers = 5000;

    private readonly double[] _numbers = new double[Numbers];
    private int _last = -1;

    /// <summary>A whole number between two others. Both ends come half as often as the numbers between them.</summary>
    public static int Random(int nStart, int nEnd) =>
        (int)Math.Floor((Instance.Next() * (nEnd - nStart)) + nStart + 0.5);

    /// <summary>A whole number between two others, all equally often.</summary>
    public static int Range(int min, int max) => App.Random.Next(min, max + 1);

    /// <summary>Picks one value of a list by its weight; null if there is none to pick. The first and the last have half a unit less weight.</summary>
    /// <param name="randValue">The values.</param>
    /// <param name="randRate">Their weights as whole numbers; without a positive one a value never comes.</param>
    /// <param name="delimiter">Stands between the entries of both lists.</param>
    public static string? RandBound(string? randValue, string? randRate, char delimiter)
    {
        if (string.IsNullOrEmpty(randValue) || string.IsNullOrEmpty(randRate))
            return null;
        string[] values = randValue.Trim(' ').Split(delimiter);
        int[] weights = [.. randRate.Trim(' ').Split(delimiter).Select(rate => Math.Max(0, CorvellGame.Utils.ParserInt(rate, 0)))];
        int total = weights.Sum();
        if (values.Length != weights.Length || total == 0)
            return null;

        int left = Random(0, total - 1);
        int i = 0;
        for (; left >= weights[i]; i++)
            left -= weights[i];
        return values[i];
    }

    /// <summary>One of the items, the heavier the likelier; null if none has any weight.</summary>
    public static T? Pick<T>(IEnumerable<T> items, Func<T, int> weight)
        where T : class
    {
        T[] heavy = [.. items.Where(item => weight(item) > 0)];
        long drawn = (long)(App.Random.NextDouble() * heavy.Sum(item => (long)weight(item)));
        return Array.Find(heavy, item => (drawn -= weight(item)) < 0);
    }

    protected override void OnAdded()
    {
        for (int i = 0; i < Numbers; i++)
            _numbers[i] = App.Random.NextSingle();
    }

    private double Next()
    {
        _last = (_last + 1) % Numbers;
        return _numbers[_last];
    }
}
