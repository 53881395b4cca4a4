using Engine;
using Pelmor;

namespace Quillmere;

/// <content>What the debug panel does with copies.</content>
public sealed partial class StorageManager
{
    /// <summary>Writes the copy as an upload would, but sends nothing: with an account, the main screen offers that from the next start on.</summary>
    public void ForceStoreUserTestData()
    {
        if (!IsActive(nameof(StorageType.Force)))
            return;
        if (HasAccount)
        {
            State.SetWaitingResumeStorage(false, false);
            State.SetWaitingUploadStorage(true, false);
        }
        CopyRecords();
    }

    /// <summary>Starts the game anew with a save that lies among the tables. One that cannot be played changes nothing.</summary>
    /// <param name="account">Letters and digits: whose save it is, and nothing of this game's stays. Empty: the save of the settings; records that it lacks stay.</param>
    public void LoadTestSave(string account)
    {
        string name = account.Length > 0 ? "fb_" + account : Settings.TestSave;
        if (name.Length == 0 || !account.All(char.IsAsciiLetterOrDigit))
            return;
        try
        {
            File.WriteAllBytes(SaveCopy.ArrivingPath, ResourceManager.LoadUserData(name));
        }
        catch (Exception error) when (error is BrokenAssetException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The test save cannot be loaded: {error.Message}");
            return;
        }
        if (ReadWhole(SaveCopy.ArrivingPath) is not { } texts)
        {
            Log.Warn("The test save is damaged.");
            return;
        }
        texts[DataUser.DataUserSaveName] = DataUser.TestUserData(texts[DataUser.DataUserSaveName]);
        if (!Replace(texts, isWhole: account.Length > 0))
            Log.Warn("There is no room for the test save.");
    }
}
