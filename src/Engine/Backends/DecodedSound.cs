using NVorbis;

namespace Engine.Backends;

/// <summary>A short sound, ready to be played.</summary>
/// <param name="Samples">From -1 to 1, one for each channel in turn.</param>
internal sealed record DecodedSound(float[] Samples, int Rate, int Channels)
{
    public static DecodedSound Read(string file)
    {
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
}
