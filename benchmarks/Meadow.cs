using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Benchmarks;

/// <summary>What all trials stand on: tiles in the game's view, seen by the scene's camera, and widgets over them.</summary>
internal sealed class Meadow
{
    private readonly int _columns;
    private readonly int _rows;

    public Meadow(int columns, int rows)
    {
        (_columns, _rows) = (columns, rows);
        Sprite[] kinds = [Sprites.Get("main_tile_grass_1"), Sprites.Get("main_tile_grass_2")];
        var ground = new SceneObject("Ground");
        for (int i = 0; i < columns * rows; i++)
            Show(ground, kinds[(i + (i / columns)) % kinds.Length], Place(i));
    }

    /// <summary>Makes a picture that stands on a tile.</summary>
    public static void Show(SceneObject parent, Sprite sprite, Vector2 place)
    {
        Image image = new SceneObject(sprite.Name, parent).Add<Image>();
        image.Standing = true;
        image.Sprite = sprite;
        image.Transform.LocalPosition = place;
    }

    /// <summary>A window full of small buttons.</summary>
    public static void ShowWidgets(int count)
    {
        const int InRow = 20;
        var window = new SceneObject("Widgets");
        window.Add<Canvas>();
        for (int i = 0; i < count; i++)
        {
            Transform widget = Templates.Make("Parts/ConfirmBtn", window).Transform;
            widget.LocalPosition = new Vector2((i % InRow * 95) - 900, (i / InRow * 100) - 450);
            widget.SetScale(0.3f);
        }
    }

    /// <summary>The centre of a tile, counted from the far corner of the meadow to the near one; its middle is 0, 0. Parts of tiles lie between them.</summary>
    public Vector2 Place(float tile)
    {
        float x = (tile % _columns) - (_columns / 2);
        float y = MathF.Floor(tile / _columns) - (_rows / 2);
        return new Vector2((x - y) * 90.51f, -(x + y) * 50.69f);
    }
}
