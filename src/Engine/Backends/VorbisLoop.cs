using NVorbis;

namespace Engine.Backends;

/// <summary>A sound file that begins anew where it ends, without a gap.</summary>
internal sealed class VorbisLoop(string file) : IDisposable
{
    private VorbisReader _reader = new(file);

    public int Rate => _reader.SampleRate;

    public int Channels => _reader.Channels;

    /// <summary>Fills the array as far as whole samples of all channels fit, and returns how much that is.</summary>
    /// <exception cref="InvalidDataException">A file that broke off before its first sample would be begun anew for ever.</exception>
    public int Read(float[] samples)
    {
        int length = samples.Length - (samples.Length % Channels);
        int count = 0;
        while (count < length)
        {
            int read = _reader.ReadSamples(samples, count, length - count);
            count += read;
            if (read > 0)
                continue;
            if (_reader.SamplePosition == 0)
                throw new InvalidDataException("It holds no sound.");
            Rewind();
        }
        return count;
    }

    public void Dispose() => _reader.Dispose();

    /// <summary>Opens the file again, because the reader loses samples when it seeks to the start of a short file.</summary>
    private void Rewind()
    {
        _reader.Dispose();
        _reader = new VorbisReader(file);
    }
}
