/*
 * Writes the manifest as a bare sequence of values and reads it back. The stream holds no field
 * names or marks, so Serialize and Deserialize must name the same fields in the same order and
 * types; a change to one alone shifts all that follows. Both leave the stream open for the caller.
 */
using System.Text;

namespace Pelmor;

/// <content>The manifest's short form. Numbers have their lowest byte first.</content>
public sealed partial class Versions
{
    /// <summary>Replaces the file.</summary>
    public void Save(string path)
    {
        using FileStream file = File.Create(path);
        Serialize(file);
    }

    public void Serialize(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(ver);
        WriteAll(dirs, writer.Write);
        WriteAll(activeVariants, writer.Write);
        WriteAll(assets, asset =>
        {
            writer.Write(asset.name);
            writer.Write(asset.bundle);
            writer.Write(asset.dir);
        });
        // The id is not written: Deserialize takes it from the place in this list, so another
        // order gives the bundles other ids.
        WriteAll(bundles, bundle =>
        {
            writer.Write(bundle.location);
            writer.Write(bundle.len);
            writer.Write(bundle.name);
            writer.Write(bundle.hash);
            writer.Write(bundle.crc);
            WriteAll(bundle.children, writer.Write);
        });
        WriteAll(patches, patch =>
        {
            writer.Write(patch.name);
            WriteAll(patch.files, writer.Write);
        });

        // The count comes first, in four bytes, then the items. A list with only "ab" takes seven
        // bytes: 1 0 0 0 for the count, 2 for the length of the text, then its two letters.
        void WriteAll<T>(List<T> items, Action<T> write)
        {
            writer.Write(items.Count);
            items.ForEach(write);
        }
    }

    /// <summary>A torn file ends with an <see cref="IOException"/>.</summary>
    /// <param name="stream">Stands at its beginning.</param>
    /// <param name="outside">All of its bundles come with the game, whatever they say.</param>
    public static Versions Deserialize(Stream stream, bool outside = false)
    {
        // The stored location is read even if outside replaces it with InBuild; skipping it would
        // make len start four bytes too early.
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        // The order of the members is that of the file.
        return new Versions
        {
            ver = reader.ReadString(),
            dirs = ReadAll(_ => reader.ReadString()),
            activeVariants = ReadAll(_ => reader.ReadString()),
            assets = ReadAll(_ => new AssetRef { name = reader.ReadString(), bundle = reader.ReadInt32(), dir = reader.ReadInt32() }),
            bundles = ReadAll(id => new BundleRef
            {
                id = id,
                location = reader.ReadInt32() is int location && outside ? BundleRef.InBuild : location,
                len = reader.ReadInt64(),
                name = reader.ReadString(),
                hash = reader.ReadString(),
                crc = reader.ReadString(),
                children = ReadAll(_ => reader.ReadInt32()),
            }),
            patches = ReadAll(_ => new Patch { name = reader.ReadString(), files = ReadAll(_ => reader.ReadInt32()) }),
        };

        // Hands each item its index, from 0, which becomes the id of a bundle.
        List<T> ReadAll<T>(Func<int, T> read)
        {
            List<T> items = [];
            // The count is read once, before the first item. Zero or less gives an empty list.
            for (int i = 0, count = reader.ReadInt32(); i < count; i++)
                items.Add(read(i));
            return items;
        }
    }
}
