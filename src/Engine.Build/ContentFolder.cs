using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Engine.Build;

/// <summary>The content files that the project hands to the compiler, by their path from the content folder on.</summary>
internal static class ContentFolder
{
    private const string Property = "build_property.ContentFolder";

    public static string Of(AnalyzerConfigOptions options) =>
        options.TryGetValue(Property, out string? folder) ? folder.Replace('\\', '/') : "";

    /// <summary>Empty for a project that only has its names checked.</summary>
    public static string OfViews(AnalyzerConfigOptions options) =>
        options.TryGetValue("build_property.WritesViews", out string? writes) && writes == "false" ? "" : Of(options);

    /// <summary>Null for files that do not belong to the content.</summary>
    public static string? PathIn(string folder, AdditionalText file)
    {
        string path = file.Path.Replace('\\', '/');
        return folder.Length > 0 && path.StartsWith(folder, StringComparison.Ordinal) ? path.Substring(folder.Length) : null;
    }

    /// <summary>The path without its ending, as code and templates write it.</summary>
    public static string NameOf(string path) => path.Substring(0, path.LastIndexOf('.'));
}
