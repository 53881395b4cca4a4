using System.Diagnostics;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>A short sound, ready to be played. It is kept for a while, and so in two bytes a sample.</summary>
/// <param name="Samples">One for each channel in turn.</param>
internal sealed record DecodedSound(short[] Samples, int Rate, int Channels)
{
    /// <summary>The game has announced that it plays this often.</summary>
    public bool IsPrepared { get; set; }

    /// <summary>As <see cref="Stopwatch"/> tells the time.</summary>
    public long LastWanted { get; set; } = Stopwatch.GetTimestamp();

    public static DecodedSound Read(string file)
    {
        if (Path.GetExtension(file) == ".wav")
            return ReadWave(file);
        using var reader = new VorbisReader(file);
        short[] samples = new short[reader.TotalSamples * reader.Channels];
        float[] part = new float[4096 * reader.Channels];
        int count = 0;
        while (count < samples.Length)
        {
            int read = reader.ReadSamples(part, 0, Math.Min(part.Length, samples.Length - count));
            if (read == 0)
                break;
            // From -1 to 1; what a file has beyond that is cut off by the reader.
            foreach (float sample in part.AsSpan(0, read))
                samples[count++] = (short)MathF.Round(sample * short.MaxValue);
        }
        Array.Resize(ref samples, count);
        return new DecodedSound(samples, reader.SampleRate, reader.Channels);
    }

    private static unsafe DecodedSound ReadWave(string file)
    {
        SDL_AudioSpec found;
        byte* stored = null;
        byte* converted = null;
        uint storedLength;
        int length;
        try
        {
            if (!SDL_LoadWAV(file, &found, &stored, &storedLength))
                throw new InvalidDataException(SDL_GetError());
            var wanted = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = found.channels, freq = found.freq };
            if (!SDL_ConvertAudioSamples(&found, stored, (int)storedLength, &wanted, &converted, &length))
                throw new InvalidDataException(SDL_GetError());
            return new DecodedSound(new ReadOnlySpan<short>(converted, length / sizeof(short)).ToArray(), found.freq, found.channels);
        }
        finally
        {
            SDL_free(stored);
            SDL_free(converted);
        }
    }
}
