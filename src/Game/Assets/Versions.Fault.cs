namespace Pelmor;

/// <content>What is asked of a manifest that comes from a server.</content>
public sealed partial class Versions
{
    private const long LargestBundle = 256 * 1024 * 1024;
    private const long LargestUpdate = 4 * LargestBundle;
    private const int CrcLength = 8;

    /// <summary>What makes it unusable; empty if nothing does. The names and sums of its bundles become paths, so one bad entry spoils it all.</summary>
    public string FindFault()
    {
        // A list or text that is null in the file is null here, whatever its type says.
        object?[] parts = [ver, activeVariants, dirs, assets, bundles, patches];
        if (parts.Contains(null) || dirs.Contains(null!) || !assets.TrueForAll(asset => asset is { name: not null }))
            return "lacks a part";
        if (activeVariants.Find(variant => !IsFileName(variant)) is { } nowhere)
            return $"names a bundle \"{nowhere}\"";
        if (bundles.Find(bundle => bundle is not null && !IsFileName(bundle.name)) is { } nameless)
            return $"names a bundle \"{nameless.name}\"";
        if (bundles.Find(bundle => bundle is { hash: null } or { children: null }) is { } torn)
            return $"lacks the {(torn.hash is null ? nameof(torn.hash) : nameof(torn.children))} of {torn.name}";
        if (activeVariants.Contains(null!) || bundles.Contains(null!) || !patches.TrueForAll(patch => patch is { name: not null, files: not null }))
            return "lacks a part";
        if (bundles.CountBy(bundle => bundle.name, StringComparer.OrdinalIgnoreCase).Any(count => count.Value > 1))
            return "names a bundle twice";
        if (bundles.Find(bundle => bundle.crc is not { Length: CrcLength } || !bundle.crc.All(char.IsAsciiHexDigit)) is { } unproved)
            return $"has the checksum \"{unproved.crc}\" for {unproved.name}";
        if (bundles.Find(bundle => bundle.len is < 1 or > LargestBundle) is { } odd)
            return $"says that {odd.name} has {odd.len} bytes";
        if (bundles.Sum(bundle => bundle.len) > LargestUpdate)
            return "says that it is larger than any update";
        bool pointsOutside = assets.Exists(asset => !IsIn(bundles, asset.bundle) || !IsIn(dirs, asset.dir))
            || bundles.Exists(bundle => bundle.children.Exists(child => !IsIn(bundles, child)))
            || patches.Exists(patch => patch.files.Exists(file => !IsIn(bundles, file)));
        return pointsOutside ? "points to something that it does not list" : "";
    }

    private static bool IsIn<T>(List<T> list, int index) => index >= 0 && index < list.Count;

    private static bool IsFileName(string? name) =>
        name is { Length: > 0 } && name[0] != '.' && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');
}
