/*
 * Draws small meshes through a MeshView and compares single pixels, then feeds broken model files
 * to Mesh.Load. The drawing tests share one triangle that differs only in its depth.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Tests.Drawing;

public sealed class MeshTests : DrawingTests
{
    private static readonly Color Red = new(1, 0, 0);
    private static readonly Color Blue = new(0, 0, 1);

    [TestCase(0, "#ff0000")]
    [TestCase(180, "#0000ff")]
    public void The_nearer_triangle_hides_the_farther(float spin, string expected)
    {
        MeshView view = new SceneObject("Model", UI).Add<MeshView>();
        // Red has the smaller z and is nearer at first. Blue comes later in the indices, so
        // without a depth test it would cover red at spin 0.
        view.Mesh = new Mesh([.. Triangle(z: -50), .. Triangle(z: 50)], [0, 1, 2, 3, 4, 5], new Vector2[6], [Red, Red, Red, Blue, Blue, Blue]);
        view.Spin = spin;
        // At a height of 250 the triangle is only 25 units wide to each side, so the second point
        // shows the background.
        Assert.That((Seen(), Seen(250, 250)), Is.EqualTo((expected, "#000000")));
    }

    [Test]
    public void A_picture_lies_on_it_the_right_way_up()
    {
        MeshView view = new SceneObject("Model", UI).Add<MeshView>();
        view.Mesh = new Mesh(Triangle(z: 0), [0, 1, 2], [new(0, 0), new(1, 0), new(0.5f, 1)], [Color.White, Color.White, Color.White]);
        view.Sprite = PaintedSprite.Make(["rrrr", "rrrr", "ggbb", "ggbb"]);
        // The upper point is at three quarters of the picture's height, in the red rows. The lower
        // two are at a quarter of it, left and right.
        Assert.That((Seen(0, 150), Seen(-150, -150), Seen(150, -150)), Is.EqualTo(("#ff0000", "#00ff00", "#0000ff")));
    }

    private static Vector3[] Triangle(float z) => [new(-300, -300, z), new(300, -300, z), new(0, 300, z)];
}

public sealed class MeshFileTests
{
    /// <summary>
    /// With one vertex the only valid index is 0, so the 1 is refused.
    /// </summary>
    [TestCase("""{"vertices": [0,0,0], "triangles": [0,0,1]}""", "outside 0 to 0")]
    [TestCase("""{"vertices": [0,0], "triangles": []}""", "three numbers")]
    [TestCase("""{"vertices": [0,0,0], "triangles": [], "colors": []}""", "each of the 1 vertices")]
    [TestCase("[", "Models/Gem.json: ")]
    public void A_wrong_file_is_refused(string json, string message)
    {
        using var content = new TemplateFolder();
        content.Write("Models/Gem.json", json);
        Assert.That(() => Mesh.Load("Gem"), Throws.TypeOf<FormatException>().With.Message.Contains(message));
    }
}
