using System.Text;
using Engine;
using Pelmor;
using Quillmere;

namespace Game.Tests.Boot;

/// <summary>The tables that the game comes with, copied so that a test can damage one and mend it again.</summary>
internal sealed class CopiedContent : IDisposable
{
    private const string Ending = ".json.bytes";

    private readonly string _original = Path.Combine(App.ContentFolder, Pelmor.Assets.Bundles);
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmere-bundles-").FullName;

    public CopiedContent() => Mend();

    public string Manifest => Path.Combine(_folder, Pelmor.Assets.Versions);

    public string Tables => Path.Combine(_folder, "tables.bundle");

    /// <summary>Lets the game that runs now read from here.</summary>
    public void Use() => Pelmor.Assets.Instance.basePath = _folder + "/";

    public void Mend()
    {
        foreach (string file in Directory.GetFiles(_original))
            File.Copy(file, Path.Combine(_folder, Path.GetFileName(file)), overwrite: true);
    }

    /// <param name="table">Its name.</param>
    /// <param name="change">Gets the text, returns another one; null takes the table away.</param>
    /// <param name="key">With which it is enciphered; null: the right one.</param>
    public void Change(string table, Func<string, string?> change, string? key = null)
    {
        string wanted = Path.GetFileName(table) + Ending;
        foreach (string file in Directory.GetFiles(_folder).Where(file => file != Manifest))
        {
            AssetBundle bundle = AssetBundle.LoadFromFile(file)!; // It was whole when it was copied.
            if (!bundle.Names.Contains(wanted))
                continue;
            var assets = bundle.Names.ToDictionary(name => name, name => ((TextAsset)bundle.LoadAsset(name, typeof(TextAsset))!).bytes); // Tables are texts.
            string text = Encoding.UTF8.GetString(Xxtea.Decrypt(assets[wanted], Pelmor.Assets.DecodeKey)!); // As above.
            if (change(text) is { } changed)
                assets[wanted] = Xxtea.Encrypt(Encoding.UTF8.GetBytes(changed), key ?? Pelmor.Assets.DecodeKey);
            else
                assets.Remove(wanted);
            File.WriteAllBytes(file, AssetBundle.Write(assets));
            return;
        }
        throw new KeyNotFoundException($"There is no table \"{table}\".");
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
