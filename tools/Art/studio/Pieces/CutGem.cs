/*
 * Builds a gem from eight equal sectors and writes it as JSON. Each sector adds four triangles, so
 * 8 * 4 * 3 = 96 vertices come out, and the triangles merely count through them in order.
 */
using System.Numerics;
using System.Text.Json;

namespace Quillmere.Art;

/// <summary>A brilliant as a mesh, about two units wide. Facets share no vertices, so that each has a colour of its own.</summary>
static class CutGem
{
    const int Sides = 8;

    public static string Json()
    {
        List<Vector3> vertices = [];
        List<string> colors = [];
        for (int i = 0; i < Sides; i++)
        {
            // Neighbours alternate between two shades, which closes around the gem only while
            // Sides is even.
            bool isEven = i % 2 == 0;
            Facet("#c4f2ff", new(0, .7f, 0), Table(i), Table(i + 1));
            Facet(isEven ? "#7cdcff" : "#a0e8ff", Table(i), Table(i + 1), Girdle(i));
            Facet(isEven ? "#44c0ff" : "#30a8fc", Table(i), Girdle(i - 1), Girdle(i));
            Facet(isEven ? "#2490f4" : "#58ccff", Girdle(i - 1), Girdle(i), new(0, -.95f, 0));
        }
        // Rounding can leave -0, as for the cosine at a quarter turn; adding 0 makes it a plain 0.
        return $$"""
            {
            "vertices": {{JsonSerializer.Serialize(vertices.SelectMany(v => new[] { v.X, v.Y, v.Z }).Select(n => Math.Round(n, 3) + 0))}},
            "triangles": {{JsonSerializer.Serialize(Enumerable.Range(0, vertices.Count))}},
            "colors": {{JsonSerializer.Serialize(colors)}}
            }

            """;

        void Facet(string color, params Vector3[] corners)
        {
            vertices.AddRange(corners);
            colors.AddRange(corners.Select(_ => color));
        }
    }

    static Vector3 Table(int i) => OnRing(i, .58f, .7f);

    /// <summary>
    /// Half a step further on, so Girdle(0) is at 22.5 degrees, between Table(0) at 0 and Table(1)
    /// at 45.
    /// </summary>
    static Vector3 Girdle(int i) => OnRing(i + .5f, 1, .25f);

    static Vector3 OnRing(float i, float radius, float height) => new(radius * MathF.Cos(i * MathF.Tau / Sides), height, radius * MathF.Sin(i * MathF.Tau / Sides));
}
