namespace Pelmor;

/// <summary>The manifest: which assets there are, and in which bundles they lie. The names of its members are those of the file.</summary>
public sealed partial class Versions
{
    public string ver { get; init; } = "0.0.0";

    /// <summary>Each a base name and a variant, with a dot between them.</summary>
    public List<string> activeVariants { get; init; } = [];

    /// <summary>The folders of the assets.</summary>
    public List<string> dirs { get; init; } = [];

    public List<AssetRef> assets { get; init; } = [];

    public List<BundleRef> bundles { get; init; } = [];

    public List<Patch> patches { get; init; } = [];

    /// <summary>The bundles that come with the game.</summary>
    public IEnumerable<BundleRef> GetFilesInBuild() => bundles.Where(bundle => bundle.location == BundleRef.InBuild);

    public BundleRef? GetBundle(string name) => bundles.Find(bundle => bundle.name == name);

    /// <summary>It has the same file in the same place.</summary>
    public bool Contains(BundleRef bundle) => GetBundle(bundle.name) is { } own && own.Equals(bundle);

    /// <summary>The bundles of a patch, in its order; none if there is no such patch.</summary>
    public IReadOnlyList<BundleRef> GetFiles(string patchName) =>
        [.. (patches.Find(patch => patch.name == patchName)?.files ?? []).Select(file => bundles[file])];

    /// <summary>For the log.</summary>
    public override string ToString()
    {
        return string.Join(
            '\n',
            $"ver:\n{ver}",
            $"activeVariants:\n{string.Join(',', activeVariants)}",
            $"dirs:\n{string.Join('\n', dirs)}",
            $"assets:\n{string.Join('\n', assets)}",
            $"bundles:\n{string.Join('\n', bundles)}",
            $"patches:\n{string.Join('\n', patches)}");
    }
}

/// <summary>An asset. Its key is its folder, a slash and its name.</summary>
public sealed class AssetRef
{
    public string name { get; init; } = "";

    /// <summary>The index of its bundle in <see cref="Versions.bundles"/>.</summary>
    public int bundle { get; init; }

    /// <summary>The index of its folder in <see cref="Versions.dirs"/>.</summary>
    public int dir { get; init; }

    public override string ToString() => $"name={name}, bundle={bundle}, dir={dir}";
}

/// <summary>A file with assets.</summary>
public sealed class BundleRef
{
    public const int InBuild = 1;

    public string name { get; init; } = "";

    /// <summary>The indexes of the bundles that it needs.</summary>
    public List<int> children { get; init; } = [];

    /// <summary>Bytes.</summary>
    public long len { get; init; }

    public string hash { get; init; } = "";

    /// <summary>CRC-32 in 8 hexadecimal digits.</summary>
    public string crc { get; init; } = "";

    /// <summary>Its own place among the bundles.</summary>
    public int id { get; init; }

    /// <summary>1: it comes with the game.</summary>
    public int location { get; init; }

    /// <summary>The same file in the same place.</summary>
    public bool Equals(BundleRef other) => name == other.name && location == other.location && EqualsWithContent(other);

    /// <summary>The same file, perhaps under another name.</summary>
    public bool EqualsWithContent(BundleRef other) => len == other.len && Utility.IsSame(crc, other.crc);

    /// <summary>These are its bytes, as far as <see cref="Assets.verifyBy"/> asks.</summary>
    public bool Holds(ReadOnlySpan<byte> file) =>
        file.Length == len && (Assets.Instance.verifyBy == VerifyBy.Size || Utility.IsSame(Utility.GetCRC32Hash(file), crc));

    public override string ToString() =>
        $"id={id}, name={name}, len={len}, location={location}, hash={hash}, crc={crc}, children={string.Join(',', children)}";
}

/// <summary>Bundles that are downloaded together.</summary>
public sealed class Patch
{
    public string name { get; init; } = "";

    public List<int> files { get; init; } = [];

    public override string ToString() => $"name={name}, files={string.Join(',', files)}";
}
