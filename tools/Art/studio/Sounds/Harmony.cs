namespace Quillmere.Art;

/// <summary>Sets chords for a bass and three voices. Each voice goes on to a near note, and avoids running along with another in fifths or octaves.</summary>
sealed class Harmony
{
    const int LowestBass = 31,
        LowestVoice = 50;

    /// <param name="Second">What the bass plays when the chord lasts: its fifth.</param>
    /// <param name="Voices">From the lowest up, within an octave.</param>
    public sealed record Chord(int Bass, int Second, int[] Voices)
    {
        /// <summary>The voices, and the lowest once more on top.</summary>
        public int[] Broken => [.. Voices, Voices[0] + 12];
    }

    int[] _last = [41, 53, 57, 60];

    /// <summary>"F", "Dm" or "C7"; "F/A" has the A in the bass.</summary>
    public Chord Next(string name)
    {
        string[] parts = name.Split('/');
        int root = Score.Key(parts[0].TrimEnd('m', '7') + "0"),
            bass = Above(LowestBass, parts.Length > 1 ? Score.Key(parts[1] + "0") : root),
            third = root + (parts[0].Contains('m') ? 3 : 4),
            fifth = root + 7;
        // The bass has the root, so a seventh takes its place above.
        int[] tones = parts[0].EndsWith('7') ? [third, fifth, root + 10] : [root, third, fifth];
        _last = tones
            .Select(lowest => Above(LowestVoice, lowest))
            .Select(lowest => (int[])[bass, .. tones.Select(tone => Above(lowest, tone)).Order()])
            .OrderBy(Effort)
            .First();
        return new(bass, Above(bass, fifth), _last[1..]);
    }

    static int Above(int lowest, int key) => lowest + ((key - lowest) % 12 + 12) % 12;

    int Effort(int[] next)
    {
        int effort = 0;
        for (int i = 0; i < next.Length; i++)
        {
            effort += i == 0 ? 0 : Math.Abs(next[i] - _last[i]);
            for (int j = 0; j < i; j++)
                if (next[i] != _last[i] && (next[i] - next[j]) % 12 is 0 or 7 && (next[i] - next[j] - _last[i] + _last[j]) % 12 == 0)
                    effort += 24;
        }
        return effort;
    }
}
