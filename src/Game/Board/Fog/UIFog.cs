using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The fog on one tile. While it is thick, it belongs to the <see cref="FogBank"/> and shows only how that ends, or swells.</summary>
public class UIFog : Component
{
    public const float SecondsOfLifting = 2;

    private const float Drift = 90;

    private const int Shapes = 4;
    private const float LeastSize = 0.94f;
    private const float MoreSize = 0.3f;

    /// <summary>An edge with open land behind it grows no larger, or it would hide small pieces there. If it were much smaller, one would see where the bank ends.</summary>
    private const float MostSizeBeforeLand = 1.04f;

    /// <summary>The highest shape of an edge. With open land behind it, a low one takes its place.</summary>
    private const int HighShape = 3;

    private const int LowShape = 4;

    /// <summary>In units; so far from its place an edge may stand, so that a straight coast shows no rhythm.</summary>
    private const float Scatter = 12;

    private GridCell _cell;
    private int _shape;
    private bool _isMirrored;
    private float _size;
    private Vector2 _aside;
    private bool _isFading;

    /// <summary>Stands where thick fog borders on open land.</summary>
    public required Image Edge { get; init; }

    /// <summary>Rises out of the bank when somebody taps it in vain.</summary>
    public required Image Puff { get; init; }

    public required Image Thin { get; init; }

    private static FogBank Bank => UIGame.Instance.fogBank;

    public static UIFog Create(UIGrass tile) => Create<UIFog>("Prefabs/UI/UIFog", tile);

    /// <param name="isAlpha">Thin fog: one sees what stands there.</param>
    public void Show(bool isAlpha)
    {
        Thin.Active = isAlpha;
        if (!isAlpha)
        {
            Bank.Cover(_cell, this);
            return;
        }
        Bank.Uncover(_cell);
        if (Edge.Active)
            Edge.FadeTo(0, SecondsOfLifting).Done(() => Edge.Active = false);
        Transform.SetParent(UIGame.Instance.uiFogParent, keepPlace: true);
    }

    /// <summary>Lies over the piece that has this order. All that come after it lie over the fog, the next one because fog is older than pieces.</summary>
    public void Veil(int order) => Transform.Order = order + 1;

    /// <summary>Breathes, because it can be cleared now.</summary>
    public void PlayFade()
    {
        if (_isFading || !Thin.Active)
            return;
        _isFading = true;
        Thin.FadeTo(0.5f, 0.5f).Ease(Eases.InOutSine).Loop(back: true);
    }

    /// <summary>Swells when somebody taps it in vain.</summary>
    public void Refuse()
    {
        Transform.PunchScale(0.2f, 0.3f);
        Puff.Active = true;
        Puff.Transform.LocalScale = Facing(isMirrored: false);
        Puff.Color = Color.White.WithAlpha(0);
        Puff.FadeTo(1, 0.1f).Then(Puff.FadeTo(0, 0.6f)).Done(() => Puff.Active = false);
    }

    /// <summary>Drifts away and is gone. The tile below is free at once.</summary>
    public void Lift()
    {
        Bank.Uncover(_cell);
        float seconds = SecondsOfLifting * (0.6f + (0.4f * App.Random.NextSingle()));
        Host.GetOrAdd<CanvasGroup>().FadeTo(0, seconds).Ease(Eases.InQuad);
        Vector2 aside = new(Drift * (App.Random.NextSingle() - 0.5f), Drift * App.Random.NextSingle());
        Transform.MoveTo(Transform.Position + aside, seconds).Done(Host.Destroy);
    }

    /// <summary>Thick fog has another border now, on those sides of the tile.</summary>
    /// <param name="open">There the bank ends.</param>
    /// <param name="hasLandBehind">Pieces could stand behind it.</param>
    internal void ShowEdge(TileSides open, bool hasLandBehind)
    {
        (string? side, bool isMirrored) = open.Picture;
        bool wasThere = Edge.Active;
        Edge.Active = side is not null;
        if (side is null)
            return;
        int shape = hasLandBehind && _shape == HighShape ? LowShape : _shape;
        Edge.Sprite = Sprites.Get($"fog_{side}_{shape}");
        Edge.Transform.LocalScale = Facing(side is "back" or "front" ? _isMirrored : isMirrored);
        if (hasLandBehind)
            Edge.Transform.LocalScale *= MathF.Min(1, MostSizeBeforeLand / _size);
        Edge.Transform.LocalPosition = _aside;
        if (wasThere || GameBoard.Shown == null)
            return;
        Edge.Color = Color.White.WithAlpha(0);
        Edge.FadeTo(1, SecondsOfLifting / 2);
    }

    protected static T Create<T>([ContentName(ContentKind.Template)] string template, IPieceTile tile)
        where T : UIFog
    {
        T fog = Templates.Make(template, UIGame.Instance.uiPiecesParent.Host).Require<T>();
        fog.Settle(tile.Cell);
        fog.Transform.Position = BoardGrid.ToWorld(tile.Cell);
        fog.Veil(tile.Order);
        return fog;
    }

    /// <summary>Each tile has a look of its own, the same at every start.</summary>
    private void Settle(GridCell cell)
    {
        _cell = cell;
        // Numbers from seeds that lie side by side would be alike.
        var random = new Random((cell.x * 73856093) ^ (cell.y * 19349663));
        _shape = 1 + random.Next(Shapes);
        _isMirrored = random.Next(2) == 0;
        _size = LeastSize + (MoreSize * random.NextSingle());
        _aside = Scatter * new Vector2((2 * random.NextSingle()) - 1, (2 * random.NextSingle()) - 1);
    }

    private Vector2 Facing(bool isMirrored) => new(isMirrored ? -_size : _size, _size);
}
