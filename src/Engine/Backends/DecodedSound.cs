using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>A short sound, ready to be played.</summary>
/// <param name="Samples">From -1 to 1, one for each channel in turn.</param>
internal sealed record DecodedSound(float[] Samples, int Rate, int Channels)
{
    public static DecodedSound Read(string file)
    {
        if (Path.GetExtension(file) == ".wav")
            return ReadWave(file);
        using var reader = new VorbisReader(file);
        float[] samples = new float[reader.TotalSamples * reader.Channels];
        int count = 0;
        while (count < samples.Length)
        {
            int read = reader.ReadSamples(samples, count, samples.Length - count);
            if (read == 0)
                break;
            count += read;
        }
        return new DecodedSound(samples[..count], reader.SampleRate, reader.Channels);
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
            var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = found.channels, freq = found.freq };
            if (!SDL_ConvertAudioSamples(&found, stored, (int)storedLength, &wanted, &converted, &length))
                throw new InvalidDataException(SDL_GetError());
            return new DecodedSound(new ReadOnlySpan<float>(converted, length / sizeof(float)).ToArray(), found.freq, found.channels);
        }
        finally
        {
            SDL_free(stored);
            SDL_free(converted);
        }
    }
}
