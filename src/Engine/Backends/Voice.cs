using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>One sound on its way to the loudspeakers.</summary>
internal sealed unsafe class Voice : IDisposable
{
    /// <summary>A computer that is busy with something else can leave the sound thread waiting for almost as long.</summary>
    private const float SecondsAhead = 3;

    private readonly SDL_AudioStream* _stream;
    private readonly VorbisLoop? _loop;

    /// <summary>Only music needs it.</summary>
    private readonly float[] _part = [];
    private SDL_AudioDeviceID _device;
    private bool _isPaused;

    public Voice(DecodedSound sound, float volume, SDL_AudioDeviceID device)
    {
        _stream = Open(SDL_AUDIO_S16, sound.Rate, sound.Channels);
        Volume = volume;
        Put<short>(sound.Samples);
        SDL_FlushAudioStream(_stream);
        ConnectTo(device);
    }

    public Voice(VorbisLoop loop, float volume, SDL_AudioDeviceID device)
    {
        _loop = loop;
        _part = new float[8192];
        _stream = Open(SDL_AUDIO_F32, loop.Rate, loop.Channels);
        Volume = volume;
        try
        {
            Feed();
        }
        catch
        {
            // Nobody else holds the stream and the open file yet.
            Dispose();
            throw;
        }
        ConnectTo(device);
    }

    public float Volume
    {
        set => SDL_SetAudioStreamGain(_stream, value);
    }

    public bool IsPaused
    {
        set
        {
            if (_isPaused == value)
                return;
            _isPaused = value;
            if (_isPaused)
                SDL_UnbindAudioStream(_stream);
            else
                ConnectTo(_device);
        }
    }

    public void ConnectTo(SDL_AudioDeviceID device)
    {
        _device = device;
        if (_device != 0 && !_isPaused)
            SDL_BindAudioStream(_device, _stream);
    }

    /// <summary>Keeps music ahead of what is heard; false when a short sound is over.</summary>
    public bool Feed()
    {
        if (_loop is null)
            return SDL_GetAudioStreamAvailable(_stream) > 0;
        int enough = (int)(SecondsAhead * _loop.Rate) * _loop.Channels * sizeof(float);
        while (SDL_GetAudioStreamQueued(_stream) < enough)
            Put<float>(_part.AsSpan(0, _loop.Read(_part)));
        return true;
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        _loop?.Dispose();
    }

    private static SDL_AudioStream* Open(SDL_AudioFormat samples, int rate, int channels)
    {
        var format = new SDL_AudioSpec { format = samples, channels = channels, freq = rate };
        return SDL_CreateAudioStream(&format, &format);
    }

    private void Put<T>(ReadOnlySpan<T> samples)
        where T : unmanaged
    {
        fixed (T* first = samples)
            SDL_PutAudioStreamData(_stream, (nint)first, samples.Length * sizeof(T));
    }
}
