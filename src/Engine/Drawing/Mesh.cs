using System.Numerics;
using System.Text.Json;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>A solid made of triangles.</summary>
/// <param name="Vertices">y points up, z away from the player.</param>
/// <param name="Triangles">Three numbers of vertices for each.</param>
/// <param name="Uv">For each vertex its place on a picture, 0 to 1 from the lower left corner.</param>
/// <param name="Colors">For each vertex; a triangle has the mean of its three.</param>
public sealed record Mesh(IReadOnlyList<Vector3> Vertices, IReadOnlyList<int> Triangles, IReadOnlyList<Vector2> Uv, IReadOnlyList<Color> Colors)
{
    private const string Folder = "Models";
    private const string Ending = ".json";

    /// <summary>Reads a file of the folder "Models" of the content.</summary>
    /// <exception cref="FormatException">It does not exist, or something in it is wrong.</exception>
    public static Mesh Load(string name)
    {
        string path = $"{Folder}/{name}{Ending}";
        if (!ContentFiles.Has(path))
            throw new FormatException($"there is no model \"{name}\"; near it: {NearNames.To(name, ContentFiles.List(Folder, Ending).Select(file => file[(Folder.Length + 1)..^Ending.Length]))}");
        using var reader = new StreamReader(ContentFiles.Open(path));
        try
        {
            return Json.Read<MeshFile>(reader.ReadToEnd()).ToMesh();
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            throw new FormatException($"{path}: {error.Message}", error);
        }
    }

    public Mesh Scaled(float by) => this with { Vertices = [.. Vertices.Select(vertex => vertex * by)] };

    /// <summary>Flat lists of numbers, and colours as "#rrggbb". Places on the picture and colours may be left out.</summary>
    private sealed record MeshFile(float[]? Vertices, int[]? Triangles, float[]? Uv, string[]? Colors)
    {
        public Mesh ToMesh()
        {
            if (Vertices is null || Triangles is null || Vertices.Length % 3 != 0 || Triangles.Length % 3 != 0)
                throw new FormatException("\"vertices\" and \"triangles\" need three numbers for each");
            int count = Vertices.Length / 3;
            if (Array.Exists(Triangles, vertex => vertex < 0 || vertex >= count))
                throw new FormatException($"a triangle names a vertex outside 0 to {count - 1}");
            float[] uv = Uv ?? new float[2 * count];
            Color[] colors = [.. Colors?.Select(Color.Parse) ?? Enumerable.Repeat(Color.White, count)];
            if (uv.Length != 2 * count || colors.Length != count)
                throw new FormatException($"\"uv\" needs two numbers and \"colors\" a colour for each of the {count} vertices");
            return new Mesh([.. Vertices.Chunk(3).Select(numbers => new Vector3(numbers))], Triangles, [.. uv.Chunk(2).Select(numbers => new Vector2(numbers))], colors);
        }
    }
}
