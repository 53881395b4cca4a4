using Engine.Testing;
using NVorbis;

namespace Game.Tests.Assets;

/// <summary>Writes down what a stage plays from now on, and mixes it as the loudspeakers would.</summary>
internal sealed class Recording
{
    private const int Rate = 44100;

    private static readonly Dictionary<string, float[]> Read = [];

    private readonly List<(int Frame, string File)> _heard = [];
    private readonly Stage _stage;
    private int _frames;

    public Recording(Stage stage)
    {
        _stage = stage;
        int known = stage.Backend.Sounds.Count;
        stage.AfterFrame = () =>
        {
            _heard.AddRange(stage.Backend.Sounds.Skip(known).Select(sound => (_frames, sound.File)));
            known = stage.Backend.Sounds.Count;
            _frames++;
        };
    }

    public IEnumerable<string> Files => _heard.Select(sound => sound.File).Distinct();

    /// <summary>The highest sample of a mix; loudspeakers can give 1.</summary>
    public static float Peak(float[] mix) => mix.Max(Math.Abs);

    /// <summary>The mean power of the loudest 0.4 s of a mix.</summary>
    public static float Loudest(float[] mix)
    {
        float[] tenths = [.. mix.Chunk(2 * Rate / 10).Select(static part => part.Sum(sample => sample * sample) / part.Length)];
        return Enumerable.Range(0, tenths.Length - 3).Max(i => tenths.AsSpan(i, 4).ToArray().Average());
    }

    public int Count(string name) => _heard.Count(sound => NameOf(sound.File) == name);

    /// <summary>Left and right in turn.</summary>
    /// <param name="name">Only sounds whose names begin so.</param>
    public float[] Mix(string name = "")
    {
        const int LongestSound = 4;
        float[] mix = new float[2 * Rate * ((_frames / _stage.FramesPerSecond) + LongestSound)];
        foreach ((int frame, string file) in _heard.Where(sound => NameOf(sound.File).StartsWith(name, StringComparison.Ordinal)))
        {
            int start = 2 * (frame * Rate / _stage.FramesPerSecond);
            float[] samples = Samples(file);
            for (int i = 0; i < samples.Length; i++)
                mix[start + i] += samples[i];
        }
        return mix;
    }

    /// <summary>Of a file; what has one channel comes from both loudspeakers.</summary>
    public static float[] Samples(string file)
    {
        if (Read.TryGetValue(file, out float[]? known))
            return known;
        using var reader = new VorbisReader(file);
        Assert.That(reader.SampleRate, Is.EqualTo(Rate));
        float[] samples = new float[reader.TotalSamples * reader.Channels];
        int count = 0;
        while (reader.ReadSamples(samples, count, samples.Length - count) is > 0 and var read)
            count += read;
        return Read[file] = reader.Channels == 2 ? samples : [.. samples.SelectMany(static sample => new[] { sample, sample })];
    }

    private static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);
}
