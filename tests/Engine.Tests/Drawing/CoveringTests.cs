/*
 * Checks that leaving out covered pictures saves work and does not change what is seen. Paint
 * builds the same random scene twice from one seed, once with patches wrapped in NeverSolid and
 * once with the sprites' own. The first gives the full picture and the second the one with covered
 * parts left out. Pixels and drawn layers of both are then compared.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;

namespace Engine.Tests.Drawing;

/// <summary>With the game's own pictures.</summary>
public sealed class CoveringTests
{
    [TestCase(1, 312)]
    [TestCase(2, 600)]
    [TestCase(3, 90, TestName = "Enlarged pictures hide no more than they cover")]
    [TestCase(4, 1200, TestName = "Small pictures hide no more than they cover")]
    public void Leaving_out_what_is_covered_changes_no_pixel(int seed, float cameraSize)
    {
        (byte[] all, double allLayers) = Paint(seed, cameraSize, sprite => new Sprite(sprite.Name, sprite.Pixels, sprite.Shown, [.. sprite.Patches.Select(patch => new NeverSolid(patch))]));
        (byte[] seen, double seenLayers) = Paint(seed, cameraSize, sprite => new Sprite(sprite.Name, sprite.Pixels, sprite.Shown, sprite.Patches));

        // Blending fewer layers may round differently, so a channel may be off by up to 4 of 255.
        Assert.That(seen.Zip(all, (left, right) => Math.Abs(left - right)).Max(), Is.LessThan(5));
        // Without this the test would also pass if nothing were ever left out.
        Assert.That(seenLayers, Is.LessThan(allLayers - 0.5));
    }

    /// <summary>Sea, ground, a carpet of fog and a heap of things: some mirrored, turned, fading, half filled or cut off.</summary>
    private static (byte[] Pixels, double Layers) Paint(int seed, float cameraSize, Func<Sprite, Sprite> copy)
    {
        using var stage = new Stage(645, 363);
        // Both runs must take the same numbers in the same order, so copy must not draw from this.
        var random = new Random(seed);
        Camera.Main.Size = cameraSize;
        Image sea = Show("sea_water", null);
        (sea.Tiled, sea.RectTransform.Size) = (true, new Vector2(8000, 8000));
        Show("island_ground_1_1", null).Transform.SetScale(cameraSize / 500);
        var clip = new SceneObject("Clip");
        clip.Add<ClipArea>().RectTransform.Size = new Vector2(cameraSize, cameraSize);
        string[] kinds = ["fog_thick_1", "fog_thick_3", "fog_thin", "AM", "A3"];
        for (int i = 0; i < 70; i++)
        {
            // The carpet comes in halfway, so 35 things are shown before it and 35 after.
            if (i == 35)
                LayCarpet();
            Image image = Show(kinds[i % kinds.Length], i % 9 == 0 ? clip : null);
            image.Transform.LocalPosition = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * cameraSize * 3;
            // Each third thing is mirrored across and each thirteenth upside down, at 0.4 to 1.4
            // times its size. Number 39 is both.
            image.Transform.LocalScale = new Vector2(i % 3 == 0 ? -1 : 1, i % 13 == 0 ? -1 : 1) * (0.4f + random.NextSingle());
            image.Transform.LocalRotation = i % 11 == 0 ? 30 : 0;
            image.Color = Color.White.WithAlpha(i % 7 == 0 ? 0.8f : 1);
            (image.Fill, image.FillFrom) = (i % 4 == 0 ? 0.6f : 1, (FillFrom)random.Next(5));
        }
        stage.Frame();
        return (stage.Backend.TakePicture().Rgba, stage.Backend.Layers);

        void LayCarpet()
        {
            Carpet carpet = new SceneObject("Carpet").Add<Carpet>();
            (carpet.Sprite, carpet.Start) = (copy(Sprites.Get("fog_bank")), new Vector2(13.25f, 7.5f));
            // For a camera size of 312 the areas span -312 to 0 across and -156 to 0 up, and 0 to
            // 78 across and -156 to 156 up. They share an edge but do not overlap.
            carpet.Areas = [new Rect(-cameraSize, -cameraSize / 2, cameraSize, cameraSize / 2), new Rect(0, -cameraSize / 2, cameraSize / 4, cameraSize)];
        }

        Image Show(string sprite, SceneObject? parent)
        {
            Image image = new SceneObject(sprite, parent).Add<Image>();
            image.Sprite = copy(Sprites.Get(sprite));
            return image;
        }
    }

    /// <summary>
    /// Passes on only what is needed to load and draw the wrapped patch. What that one knows about
    /// its solid parts stays behind, so it looks the same but hides nothing.
    /// </summary>
    private sealed class NeverSolid(Patch patch) : Patch(patch.Shown)
    {
        public override (int Texture, Rect Uv) Place() => patch.Place();

        public override void Await() => patch.Await();
    }
}
