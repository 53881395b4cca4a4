using Engine;
using Engine.Assets;
using Quillmere;

/// <summary>Plays short sounds by their files, for those that have no name in the game.</summary>
public sealed class AudioSourcePool : Singleton<AudioSourcePool>
{
    /// <summary>Below the content folder.</summary>
    public string defaultPath { get; set; } = "sounds/";

    /// <param name="fileName">With its ending.</param>
    public void PlaySound(string fileName)
    {
        if (fileName.Length == 0 || !DataSetting.Instance.GetGameSound())
            return;
        string file = Path.Combine(App.ContentFolder, defaultPath + fileName);
        if (File.Exists(file))
            Sounds.PlayFile(file);
        else
            Log.Error($"There is no sound file \"{defaultPath}{fileName}\".");
    }
}
