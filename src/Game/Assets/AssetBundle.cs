using System.Text;

namespace Pelmor;

/// <summary>A file that holds many assets: a list of names with lengths, then their bytes in the same order.</summary>
public sealed class AssetBundle
{
    private readonly byte[] _file;
    private readonly Dictionary<string, Range> _places = [];

    private AssetBundle(byte[] file) => _file = file;

    /// <summary>The names of its assets, without folders.</summary>
    public IReadOnlyCollection<string> Names => _places.Keys;

    /// <summary>Null if the file does not exist or is no whole bundle.</summary>
    public static AssetBundle? LoadFromFile(string path)
    {
        try
        {
            return Read(File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Null if these are not the bytes of a whole bundle.</summary>
    public static AssetBundle? Read(byte[] file)
    {
        AssetBundle bundle = new(file);
        using var reader = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
        try
        {
            List<(string Name, int Length)> list = [];
            for (int left = reader.ReadInt32(); left > 0; left--)
                list.Add((reader.ReadString(), reader.ReadInt32()));
            int at = (int)reader.BaseStream.Position;
            foreach ((string name, int length) in list)
            {
                if (length < 0 || length > file.Length - at)
                    return null;
                bundle._places.Add(name, at..(at + length));
                at += length;
            }
            return at == file.Length ? bundle : null;
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            // The list of names and lengths is damaged.
            return null;
        }
    }

    public static byte[] Write(IReadOnlyCollection<KeyValuePair<string, byte[]>> assets)
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(assets.Count);
        foreach ((string name, byte[] bytes) in assets)
        {
            writer.Write(name);
            writer.Write(bytes.Length);
        }
        foreach ((_, byte[] bytes) in assets)
            writer.Write(bytes);
        return memory.ToArray();
    }

    /// <summary>Null if there is no asset of that name and kind. Bundles hold texts only; pictures and sounds have files of their own.</summary>
    public object? LoadAsset(string name, Type type) =>
        type.IsAssignableFrom(typeof(TextAsset)) && _places.TryGetValue(name, out Range place) ? new TextAsset(_file[place]) : null;
}
