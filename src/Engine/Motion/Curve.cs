using System.Globalization;

namespace Engine.Motion;

/// <summary>
/// A value over time, written as "0:0 0.3:1.2 1:1". It sets off briskly, runs smoothly through its keys, never beyond
/// them, and rests at each turning point and at the end. Before the first key and after the last it stands still.
/// </summary>
public sealed class Curve
{
    private readonly float[] _times;
    private readonly float[] _values;
    private readonly float[] _slopes;
    private readonly Ease? _ease;

    /// <param name="keys">In the order of their times.</param>
    /// <param name="isCircle">The end joins the start, so that repeating it shows no seam.</param>
    /// <param name="ease">Leads from each key to the next; null: as the summary says.</param>
    internal Curve(IReadOnlyList<(float Time, float Value)> keys, bool isCircle = false, Ease? ease = null)
    {
        _times = [.. keys.Select(key => key.Time)];
        _values = [.. keys.Select(key => key.Value)];
        _slopes = Slopes(isCircle);
        _ease = ease;
    }

    /// <summary>A curve from 0 to 1 can be an ease.</summary>
    public static implicit operator Ease(Curve curve) => curve.At;

    public static Curve Parse(string keys) => new([.. Keys(keys).Select(key => (key.Time, Number(key.Value)))]);

    public float At(float time)
    {
        int next = 0;
        while (next < _times.Length && _times[next] <= time)
            next++;
        if (next == 0)
            return _values[0];
        if (next == _times.Length)
            return _values[^1];

        float length = _times[next] - _times[next - 1];
        float part = (time - _times[next - 1]) / length;
        if (_ease is not null)
            return float.Lerp(_values[next - 1], _values[next], _ease(part));

        float square = part * part;
        float cube = square * part;
        return (((2 * cube) - (3 * square) + 1) * _values[next - 1]) + ((cube - (2 * square) + part) * length * _slopes[next - 1])
            + (((3 * square) - (2 * cube)) * _values[next]) + ((cube - square) * length * _slopes[next]);
    }

    /// <summary>Takes "0:0 0.3:1.2 1:1" apart; what stands behind the colons is up to the caller.</summary>
    internal static List<(float Time, string Value)> Keys(string keys)
    {
        var read = new List<(float Time, string Value)>();
        foreach (string key in keys.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (key.Split(':') is not [string time, string value])
                throw new FormatException($"\"{key}\" is no key; write seconds:value, such as 0.3:1.2");
            float at = Number(time);
            if (read.Count > 0 && at <= read[^1].Time)
                throw new FormatException($"the key \"{key}\" comes too late; the times must rise");
            read.Add((at, value));
        }
        return read.Count > 0 ? read : throw new FormatException("here a key is missing, such as 0:1");
    }

    internal static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    private float[] Slopes(bool isCircle)
    {
        int last = _times.Length - 1;
        var slopes = new float[_times.Length];
        if (last == 0)
            return slopes;
        for (int i = 1; i < last; i++)
            slopes[i] = Passing(i, i + 1);
        if (isCircle)
        {
            slopes[0] = slopes[last] = Passing(last, 1);
        }
        else
        {
            // This makes a parabola of the first piece.
            slopes[0] = (2 * Rise(1)) - slopes[1];
        }
        return slopes;
    }

    private float Rise(int to) => (_values[to] - _values[to - 1]) / (_times[to] - _times[to - 1]);

    /// <summary>The slope between two pieces: none at a turning point, else a mean that keeps the curve between its keys.</summary>
    private float Passing(int pieceBefore, int pieceAfter)
    {
        float before = Rise(pieceBefore);
        float after = Rise(pieceAfter);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
