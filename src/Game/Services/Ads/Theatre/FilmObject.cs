using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Films": what the theatre can show.</summary>
public sealed record FilmObject
{
    public const string Folder = "Prefabs/Films/";

    /// <summary>The length of every film, with its curtain and its last line.</summary>
    public const float Seconds = 12;

    /// <summary>The name of its template. Its controller is named the same, after "Film".</summary>
    [Template(Folder = Folder)]
    public string Uid { get; init; } = "";

    /// <summary>Who says the last line.</summary>
    [TextKey]
    public string Speaker { get; init; } = "";

    public string TitleKey() => $"film.{Uid}.title";

    public string LineKey() => $"film.{Uid}.line";
}
