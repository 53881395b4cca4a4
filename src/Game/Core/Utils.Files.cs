using CorvellSDK;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace CorvellGame;

/// <content>Files, pictures from outside, and the computer.</content>
public static partial class Utils
{
    /// <summary>Where the game may write.</summary>
    public static string GetDataPath() => App.DataFolder;

    public static void CreateFolder(string path) => Directory.CreateDirectory(path);

    /// <summary>Writes a file in place of an older one, and makes its folder.</summary>
    public static void CreateFile(string filePath, byte[] content)
    {
        Log.Info($"CreateFile file path = {filePath}");
        Log.Info($"CreateFile folder = {Path.GetDirectoryName(filePath)}");
        CorvellUtils.CreateFile(filePath, content);
    }

    public static bool isFileExists(string path) => File.Exists(path);

    public static void DeleteFile(string fileName)
    {
        if (File.Exists(fileName))
            File.Delete(fileName);
    }

    /// <exception cref="IOException">There is such a file already.</exception>
    public static void CopyFile(string fromPath, string toPath) => File.Copy(fromPath, toPath);

    /// <inheritdoc cref="CorvellUtils.GetAllPackages"/>
    public static IReadOnlyList<string> GetAllPackages() => CorvellUtils.GetAllPackages();

    /// <inheritdoc cref="CorvellUtils.IsPackageInstalled"/>
    public static bool IsPackageInstalled(string packageName) => CorvellUtils.IsPackageInstalled(packageName);

    /// <summary>Shows a picture file of this computer, with or without "file:///" before its path; a bad one changes nothing.</summary>
    public static IEnumerator<Wait> SetTexture(Image uiImage, string textureLocalUrl)
    {
        const string Scheme = "file:///";
        bool isDone = false;
        Sprites.FromFile(textureLocalUrl.StartsWith(Scheme, StringComparison.Ordinal) ? new Uri(textureLocalUrl).LocalPath : textureLocalUrl, picture =>
        {
            isDone = true;
            Log.Info($"OnSetTexture www.error = {(picture is null ? "no picture" : "")}");
            if (picture is not null && uiImage != null)
                uiImage.Sprite = picture;
        });
        yield return Wait.Until(() => isDone);
    }

    /// <summary>Stands still at the beginning of a clip.</summary>
    public static void ShowFirstFrame(Animator anim, string clip)
    {
        anim.Speed = 0;
        anim.Play(clip);
    }

    /// <summary>The longer side of the window, in pixels.</summary>
    public static float GetScreenHeightSide() => MathF.Max(Screen.Size.X, Screen.Size.Y);

    /// <summary>The shorter side of the window, in pixels.</summary>
    public static float GetScreenWidthSide() => MathF.Min(Screen.Size.X, Screen.Size.Y);
}
