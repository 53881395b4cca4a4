using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Lets pictures circle its other children, on the ellipse that fills its rectangle: large in front, small behind.</summary>
public sealed class Carousel : Component
{
    private const float ScaleByDepth = 0.2f;

    private readonly List<Transform> _riders = [];
    private float _turns;

    /// <summary>The hidden sample that is copied for each picture.</summary>
    public required Image Item { get; init; }

    public float SecondsPerTurn { get; set; } = 10;

    public void Add(Sprite? picture)
    {
        SceneObject rider = Item.Host.Copy(Host);
        rider.Active = true;
        rider.Require<Image>().Sprite = picture;
        _riders.Add(rider.Transform);
    }

    protected override void OnLateFrame()
    {
        _turns += Time.Delta / SecondsPerTurn;
        for (int i = 0; i < _riders.Count; i++)
        {
            (float back, float right) = MathF.SinCos(MathF.Tau * (_turns + ((float)i / _riders.Count)));
            _riders[i].LocalPosition = new Vector2(right, back) * RectTransform.Size / 2;
            _riders[i].SetScale(1 - (back * ScaleByDepth));
            _riders[i].Order = back > 0 ? -1 : 1;
        }
    }
}
