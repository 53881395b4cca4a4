/*
 * Drives an update from the question to the server up to the restart. Run asks for the versions,
 * Fetch takes the answer and either starts a Downloader or goes straight to Finish, which also
 * runs once the files are there. While the Downloader is listed in Assets, Run only switches
 * between pause and going on. Each step reports through Say.
 */
using Engine;

namespace Pelmor;

/// <summary>Fetches newer tables and starts the game anew with them.</summary>
public sealed class AssetUpdate : Singleton<AssetUpdate>
{
    private bool _isAsking;
    private bool _isPaused;

    /// <summary>How far it is, in one line.</summary>
    public string Progress { get; private set; } = "";

    /// <summary>There is another <see cref="Progress"/>.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Begins. While files are coming, it pauses or goes on.</summary>
    public void Run()
    {
        Assets assets = Assets.Instance;
        if (_isAsking || assets.HasUpdate)
            return;
        if (assets.Downloaders.Count > 0)
        {
            _isPaused = !_isPaused;
            if (_isPaused)
                assets.Pause();
            else
                assets.UnPause();
            Say(_isPaused ? "Paused" : "Goes on");
            return;
        }
        if (assets.downloadURL.Length == 0)
        {
            Say("The settings name no DownloadServer");
            return;
        }
        // Set before the request, because an answer that came at once would clear it first and Run
        // would then stay blocked.
        _isAsking = true;
        Say("Asks the server");
        assets.DownloadVersions(Fetch);
    }

    private void Fetch(string error)
    {
        _isAsking = false;
        if (error.Length > 0)
            Say(error);
        else if (Assets.Instance.DownloadAll(out Downloader? files) && files is not null)
            Start(files);
        else
            Finish();
    }

    private void Start(Downloader files)
    {
        files.onUpdate = (position, size, speed) => Say($"{Downloader.GetDisplaySize(position)} / {Downloader.GetDisplaySize(size)}, {Downloader.GetDisplaySpeed(speed)}");
        // Added, not assigned, so a listener that is already there keeps running, before this one.
        files.onFinished += Finish;
        files.Start();
    }

    private void Finish()
    {
        // Also reached with nothing fetched, so HasUpdate decides, not the way here.
        if (Assets.Instance.HasUpdate)
            App.Restart();
        else
            Say(Assets.Instance.HasOffer ? "The update cannot be kept" : "There is nothing newer");
    }

    private void Say(string text)
    {
        Progress = text;
        Changed.Send();
    }
}
