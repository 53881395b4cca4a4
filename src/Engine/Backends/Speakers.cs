using System.Collections.Concurrent;
using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>
/// Plays many sounds at once and streams the endless ones. Files are read and decoded on a thread of its own, so that no
/// sound holds up a frame. Without a device the game is silent until one is plugged in.
/// </summary>
internal sealed unsafe class Speakers : IDisposable
{
    private const int MostAtOnce = 32;
    private const int SecondsKept = 60;

    private readonly BlockingCollection<Action> _work = [];
    private readonly Thread _thread;

    private readonly ConcurrentDictionary<string, DecodedSound> _known = [];

    // The fields below are used only by the sound thread.
    private readonly Dictionary<int, Voice> _playing = [];
    private readonly Queue<string> _toPrepare = [];
    private SDL_AudioDeviceID _device;
    private bool _isPaused;
    private bool _hasToldOfSilence;

    private int _lastNumber;

    public Speakers()
    {
        LinuxDesktop.SilenceSoundLibrary();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            TellOfSilence("has no sound system");
        _thread = new Thread(Run) { IsBackground = true, Name = "Sound" };
        _thread.Start();
        FindDevice();
    }

    /// <summary>While the game pauses, all sounds stand still.</summary>
    public bool IsPaused
    {
        set => _work.Add(() =>
        {
            _isPaused = value;
            if (_isPaused)
                CloseDevice();
            else
                OpenDevice();
        });
    }

    /// <summary>Opens the default device, unless one is open or the game pauses; the system switches it when the player chooses another.</summary>
    public void FindDevice() => _work.Add(OpenDevice);

    public int Play(string file, float volume, bool endless)
    {
        int number = ++_lastNumber;
        _work.Add(() => Start(number, file, volume, endless));
        return number;
    }

    /// <summary>Decodes a short sound before it is wanted, once there is nothing else to do.</summary>
    public void Prepare(string file) => _work.Add(() => _toPrepare.Enqueue(file));

    /// <summary>Lets go of the rarer sounds that nobody has heard for a minute. Decoding one anew takes some ten milliseconds.</summary>
    public void Forget()
    {
        foreach ((string file, DecodedSound sound) in _known)
        {
            if (!sound.IsPrepared && Stopwatch.GetElapsedTime(sound.LastWanted).TotalSeconds > SecondsKept)
                _known.TryRemove(file, out _);
        }
    }

    /// <summary>Volume 0 and paused together end it.</summary>
    public void Set(int playing, float volume, bool paused) => _work.Add(() =>
    {
        if (!_playing.TryGetValue(playing, out Voice? voice))
            return;
        if (volume == 0 && paused)
        {
            voice.Dispose();
            _playing.Remove(playing);
            return;
        }
        voice.Volume = volume;
        voice.IsPaused = paused;
    });

    public void Dispose()
    {
        _work.CompleteAdding();
        _thread.Join();
        _work.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>What is wrong with a file ends only its sound, for an error of this thread would end the game.</summary>
    private static void Try(string file, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Log.Warn($"The sound {file} cannot be played: {error.Message}");
        }
    }

    private void Run()
    {
        const int Interval = 200;
        while (!_work.IsCompleted)
        {
            int patience = _toPrepare.Count > 0 ? 0 : _playing.Count == 0 ? Timeout.Infinite : Interval;
            if (_work.TryTake(out Action? next, patience))
                next();
            else if (_toPrepare.TryDequeue(out string? file))
                Try(file, () => Decoded(file).IsPrepared = true);
            foreach ((int number, Voice voice) in _playing)
            {
                if (Feeds(voice))
                    continue;
                voice.Dispose();
                _playing.Remove(number);
            }
        }
        foreach (Voice voice in _playing.Values)
            voice.Dispose();
        SDL_CloseAudioDevice(_device);
    }

    /// <summary>False: the sound is over, or its file is damaged.</summary>
    private static bool Feeds(Voice voice)
    {
        try
        {
            return voice.Feed();
        }
        catch (Exception error)
        {
            Log.Warn($"A sound breaks off: {error.Message}");
            return false;
        }
    }

    private void Start(int number, string file, float volume, bool endless)
    {
        // A short sound that nobody can hear is over at once; music waits for a device.
        if (!endless && (_device == 0 || _playing.Count >= MostAtOnce))
            return;
        Try(file, () => _playing[number] = endless ? new Voice(new VorbisLoop(file), volume, _device) : new Voice(Decoded(file), volume, _device));
    }

    private DecodedSound Decoded(string file)
    {
        DecodedSound sound = _known.GetOrAdd(file, DecodedSound.Read);
        sound.LastWanted = Stopwatch.GetTimestamp();
        return sound;
    }

    private void TellOfSilence(string reason)
    {
        if (!_hasToldOfSilence)
            Log.Warn($"The game is silent, because this computer {reason} ({SDL_GetError()}).");
        _hasToldOfSilence = true;
    }

    private void OpenDevice()
    {
        if (_device != 0 || _isPaused)
            return;
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (_device == 0)
            TellOfSilence("has no sound device");
        ConnectVoices();
    }

    /// <summary>Windows does not fall asleep while a program has a device open, even if it plays silence.</summary>
    private void CloseDevice()
    {
        SDL_CloseAudioDevice(_device);
        _device = 0;
        ConnectVoices();
    }

    private void ConnectVoices()
    {
        foreach (Voice voice in _playing.Values)
            voice.ConnectTo(_device);
    }
}
