using System.Numerics;
using Engine.Assets;
using Engine.Motion;

namespace Engine.Drawing;

/// <summary>Shows a mesh around its pivot, from the front and without perspective. Far triangles are drawn first; none may pierce another.</summary>
public sealed class MeshView : Graphic, IAnimatedValues
{
    /// <summary>From the upper left and the front, as in all pictures.</summary>
    private static readonly Vector3 ToLight = Vector3.Normalize(new Vector3(-0.5f, 0.6f, -0.7f));

    private Vector3[] _turned = [];
    private float[] _nearness = [];
    private int[] _order = [];
    private float _radius;

    public Mesh? Mesh
    {
        get;
        set
        {
            MustLive();
            field = value;
            _turned = new Vector3[value?.Vertices.Count ?? 0];
            _order = new int[(value?.Triangles.Count ?? 0) / 3];
            _nearness = new float[_order.Length];
            _radius = _turned.Length == 0 || value is null ? 0 : value.Vertices.Max(vertex => vertex.Length());
        }
    }

    /// <summary>What covers it, without the empty rim of that picture; null: only its colours. Ground and sea do not suit.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Degrees around its upright axis.</summary>
    public float Spin { get; set; }

    /// <summary>Degrees by which its top then leans towards the player.</summary>
    public float Tilt { get; set; }

    /// <summary>How much darker a triangle is that the light misses, 0 to 1.</summary>
    public float Shade { get; set; }

    /// <summary>Spin, tilt and shade.</summary>
    Vector4 IAnimatedValues.Values
    {
        get => new(Spin, Tilt, Shade, 0);
        set => (Spin, Tilt, Shade) = (value.X, value.Y, value.Z);
    }

    internal override Rect Extent => new(-_radius, -_radius, 2 * _radius, 2 * _radius);

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        if (Mesh is not { } mesh || (Sprite ?? WhiteSprite.Get()).Patches is not [Patch patch, ..])
            return;
        TurnAndSort(mesh);
        Span<Vector2> pixels = stackalloc Vector2[3];
        Span<Vector2> places = stackalloc Vector2[3];
        foreach (int first in _order)
        {
            for (int i = 0; i < 3; i++)
            {
                int vertex = mesh.Triangles[first + i];
                pixels[i] = Vector2.Transform(new Vector2(_turned[vertex].X, _turned[vertex].Y), toPixels);
                places[i] = new Vector2(mesh.Uv[vertex].X, 1 - mesh.Uv[vertex].Y);
            }
            list.Triangle(patch, pixels, places, (ColorOf(mesh, first) * Tinted).Packed(alpha), PackedLook);
        }
    }

    private void TurnAndSort(Mesh mesh)
    {
        Matrix4x4 turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(Spin)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(-Tilt));
        for (int i = 0; i < _turned.Length; i++)
            _turned[i] = Vector3.Transform(mesh.Vertices[i], turn);
        for (int i = 0; i < _order.Length; i++)
        {
            int first = _order[i] = 3 * i;
            _nearness[i] = -(_turned[mesh.Triangles[first]].Z + _turned[mesh.Triangles[first + 1]].Z + _turned[mesh.Triangles[first + 2]].Z);
        }
        Array.Sort(_nearness, _order);
    }

    private Color ColorOf(Mesh mesh, int first)
    {
        (int a, int b, int c) = (mesh.Triangles[first], mesh.Triangles[first + 1], mesh.Triangles[first + 2]);
        Vector3 normal = Vector3.Cross(_turned[b] - _turned[a], _turned[c] - _turned[a]);
        // Both sides are drawn, so it is the side towards the player that is lit.
        float lit = normal == Vector3.Zero ? 0 : MathF.Max(0, Vector3.Dot(Vector3.Normalize(normal.Z > 0 ? -normal : normal), ToLight));
        float light = 1 - (Shade * (1 - lit));
        return Color.Mix(Color.Mix(mesh.Colors[a], mesh.Colors[b], 1 / 2f), mesh.Colors[c], 1 / 3f) * new Color(light, light, light);
    }
}
