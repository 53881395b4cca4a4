/*
 * Turns a file name without ending into a request to the asset manager, adding the ending and the
 * type that belong to the kind of file. LoadUserData alone goes through LoadBytes, which
 * initialises the asset manager if needed and throws BrokenAssetException when the file can't be
 * had. The others hand back the request itself, so its asset and error are for the caller to look
 * at.
 */
using Engine;
using Engine.Assets;
using Pelmor;

namespace Quillmere;

/// <content>Files of the asset manager by their kind. Who asks for one releases it.</content>
public sealed partial class ResourceManager
{
    /// <summary>The saved data of a player, as it stands in the file.</summary>
    public static byte[] LoadUserData(string fileName) => LoadBytes(fileName, ".bin.bytes");

    public static AssetRequest LoadJson(string fileName) => Load<TextAsset>(fileName + ".json");

    public static AssetRequest LoadJsonAsync(string fileName) => LoadAsync<TextAsset>(fileName + ".json");

    public static AssetRequest LoadCvs(string fileName) => Load<TextAsset>(fileName + ".cvs");

    public static AssetRequest LoadCvsAsync(string fileName) => LoadAsync<TextAsset>(fileName + ".cvs");

    public static AssetRequest LoadSpriteWithPNG(string fileName) => Load<Sprite>(fileName + ".png");

    public static AssetRequest LoadSpriteAsyncWithPNG(string fileName) => LoadAsync<Sprite>(fileName + ".png");

    public static AssetRequest LoadSpriteWithJPG(string fileName) => Load<Sprite>(fileName + ".jpg");

    public static AssetRequest LoadSpriteAsyncWithJPG(string fileName) => LoadAsync<Sprite>(fileName + ".jpg");

    /// <summary>
    /// Asks for a plain object, so the requested type says nothing about the sound's class.
    /// </summary>
    public static AssetRequest LoadSound(string fileName) => Load<object>(fileName + ".mp3");

    public static AssetRequest LoadSoundAsync(string fileName) => LoadAsync<object>(fileName + ".mp3");

    public static AssetRequest LoadTemplate(string fileName) => Load<SceneObject>(fileName + ".xml");

    public static AssetRequest LoadTemplateAsync(string fileName) => LoadAsync<SceneObject>(fileName + ".xml");

    private static AssetRequest Load<T>(string path) => Assets.Instance.LoadAsset(path, typeof(T));

    /// <summary>
    /// T only chooses the type asked for; the request is untyped, and its asset may not be there
    /// yet on return.
    /// </summary>
    private static AssetRequest LoadAsync<T>(string path) => Assets.Instance.LoadAssetAsync(path, typeof(T));
}
