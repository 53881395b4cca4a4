namespace Quillmere;

/// <summary>Keeps how far the last exchange with the server has come. This record stays on this computer.</summary>
public sealed class DataStorage() : Keeper<DataStorage, DataStorage.DataStorageSave>(SaveName, isCopied: false)
{
    public const string SaveName = "DataStorageSave";

    /// <summary>The player has to choose between two islands, or one is being downloaded. Meanwhile nothing is uploaded automatically.</summary>
    /// <param name="waiting">Whether that is so.</param>
    /// <param name="fail">Something went wrong, so the main screen offers another try.</param>
    public void SetWaitingResumeStorage(bool waiting, bool fail)
    {
        _save.waitingResumeStorage = waiting;
        Save(fail);
    }

    /// <summary>A copy is on its way to the server.</summary>
    /// <inheritdoc cref="SetWaitingResumeStorage"/>
    public void SetWaitingUploadStorage(bool waiting, bool fail)
    {
        _save.waitingUploadStorage = waiting;
        Save(fail);
    }

    public bool GetWaitingResumeStorage() => _save.waitingResumeStorage;

    public bool GetWaitingUploadStorage() => _save.waitingUploadStorage;

    /// <summary>Where the player signed in; see <see cref="FacebookManager.Login"/>.</summary>
    public void SetResumeSource(int value)
    {
        _save.resumeSource = value;
        Save();
    }

    public int GetResumeSource() => _save.resumeSource;

    /// <summary>The same for what is sent.</summary>
    public void SetUploadSource(int value)
    {
        _save.uploadSource = value;
        Save();
    }

    public int GetUploadSource() => _save.uploadSource;

    private void Save(bool fail)
    {
        Save();
        UIManager.Instance.MainScreen?.HideOrStorageNormalBtn(fail);
    }

    public sealed class DataStorageSave
    {
        public bool waitingResumeStorage { get; set; }

        public bool waitingUploadStorage { get; set; }

        public int resumeSource { get; set; }

        public int uploadSource { get; set; }
    }
}
