using CorvellGame;
using Engine;

namespace CorvellSDK;

/// <summary>Small things that all of the advert library uses.</summary>
public static class CorvellUtils
{
    public static void Log(string text) => Engine.Log.Info($"[CorvellSDK]:{text}");

    public static int ParserInt(string? text, int defVal) => Utils.ParserInt(text, defVal);

    public static string Md5Sum(string text) => Pelmor.Utility.GetMD5Hash(text);

    /// <summary>The file is there whole, or as it was before.</summary>
    public static void CreateFile(string filePath, byte[] content)
    {
        new FileInfo(filePath).Directory?.Create();
        File.WriteAllBytes(filePath + ".new", content);
        File.Move(filePath + ".new", filePath, overwrite: true);
    }

    /// <summary>By the computer's clock, not the game's.</summary>
    public static int GetTimeStamp(bool isUtc) => (int)((isUtc ? Computer.UtcNow : Computer.Now) - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Asks the bridge anew which programs are installed.</summary>
    public static IReadOnlyList<string> GetAllPackages() => SdkState.Instance.allInstalledPackages = OrvikBase.Instance.InstalledPackages;

    /// <summary>As of the last <see cref="GetAllPackages"/>.</summary>
    public static bool IsPackageInstalled(string packageName) => SdkState.Instance.allInstalledPackages.Contains(packageName);
}
