using System.Text.Json.Serialization;

namespace Quillmere.Content.Pictures;

/// <summary>
/// What the list of pictures knows of one finished picture. All measures are pixels of the picture from its upper left
/// corner; four numbers are left, top, right, bottom.
/// </summary>
public sealed record PictureRecord
{
    [JsonIgnore]
    public string Name { get; init; } = "";

    public required string Folder { get; init; }

    /// <summary>Of the whole picture: width and height.</summary>
    public required float[] Size { get; init; }

    /// <summary>The part in which anything can be seen.</summary>
    public required float[] Shown { get; init; }

    /// <summary>The point that belongs on a tile's centre; for the ground the one that belongs on the world's origin.</summary>
    public float[]? Foot { get; init; }

    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>The figure without its shadow.</summary>
    public float[]? Body { get; init; }

    /// <summary>Distances from the edges: what keeps its size when the picture is stretched in nine parts.</summary>
    public float[]? Border { get; init; }

    /// <summary>Distances from the edges: how far shadow and lip reach beyond the widget.</summary>
    public float[]? Outside { get; init; }

    /// <summary>Sources of the pictures that the studio drew into it by itself, so that its recipe does not name them.</summary>
    public IReadOnlyList<string>? Inside { get; init; }

    /// <summary>Made of everything the picture was painted from; another key means that it must be painted again.</summary>
    public string Key { get; init; } = "";
}
