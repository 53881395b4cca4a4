using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Where the fireflies of the main island set out.</summary>
internal static class FireflyStarts
{
    /// <summary>So many start points an ordinary wave has.</summary>
    public const int AtHome = 8;

    /// <summary>The same for a wave with energy.</summary>
    public const int WithEnergy = 10;

    /// <summary>The distances on the screen are pixels at so many lines.</summary>
    private const float Lines = 1080;

    private const float Jitter = 20;
    private const float EnergyScatter = 500;

    private static readonly Vector2[] Cluster = [new(60, 60), new(60, -60), new(-60, 60), new(-60, -60)];

    private static readonly Vector2[] bornPosList =
    [
        new(-2389, 2058), new(-2679, 2140), new(-2859, 2417), new(-2909, 2010), new(-3237, 2317),
        new(-3211, 1941), new(-3536, 2179), new(-3770, 1910), new(-3514, 1643), new(-3254, 1422),
    ];

    /// <summary>Two clusters of four beyond the upper left corner of the view.</summary>
    public static List<Vector2> BesideView()
    {
        float pixel = Screen.Size.Y / Lines;
        float width = Screen.Size.X / pixel;
        Vector2[] anchors = [new(-350, (width / 2) + 175), new((width - Lines - 350) / 2, Lines + 300)];
        return
        [
            .. from anchor in anchors
               from offset in Cluster
               select Camera.Main.ToWorld(anchor * pixel) + offset + (Jitter * new Vector2(RandomUtils.Random(-1, 1), RandomUtils.Random(-1, 1))),
        ];
    }

    /// <summary>Which of the points <see cref="BesideView"/> one firefly takes. Waves of five and six are shared out between the clusters.</summary>
    public static int PointOf(int index, int waveSize) => waveSize switch
    {
        6 when index >= 3 => 9 - index,
        5 when index >= RandomUtils.Random(2, 3) => 8 - index,
        _ => index,
    };

    /// <summary>Places over the north-west of the map, each near another of the fixed points.</summary>
    public static IEnumerable<Vector2> OverTheSea(int count)
    {
        List<Vector2> left = [.. bornPosList];
        for (int i = 0; i < Math.Min(count, WithEnergy); i++)
        {
            int drawn = RandomUtils.Random(0, left.Count - 1);
            yield return left[drawn] + (EnergyScatter * Utils.onUnitCircle());
            left.RemoveAt(drawn);
        }
    }
}
