using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The two signs over a castle, of which one shows at most: what its site still needs, or what a tap would do.</summary>
public sealed class CastleSigns : Component
{
    /// <summary>Of a sign with its tip.</summary>
    public const float Height = 108;

    private Transform? _home;

    /// <summary>The sign of a site that needs buildings.</summary>
    public required RectTransform iconGo { get; init; }

    public required Image Building { get; init; }

    public required Label Count { get; init; }

    /// <summary>The sign of a full site, and of a gate that can be opened.</summary>
    public required RectTransform hammerIcon { get; init; }

    public required Image Deed { get; init; }

    public bool IsShown => iconGo.Host.Active || hammerIcon.Host.Active;

    public void ShowNeed(Sprite? building, int has, int needs)
    {
        (Building.Sprite, Count.Text) = (building, $"{has}/{needs}");
        Show(iconGo);
    }

    public void ShowDeed([ContentName(ContentKind.Sprite)] string picture)
    {
        Deed.Sprite = Sprites.Get(picture);
        Show(hammerIcon);
    }

    public void Hide() => Show(null);

    /// <summary>Keeps their tips so high over the castle's position: on the canvas, where neither fog nor a badge covers them.</summary>
    public void Lift(UIConstruction castle, float height)
    {
        bool isLifted = _home != null;
        if (!isLifted)
            _home = iconGo.Parent;
        foreach (RectTransform sign in (ReadOnlySpan<RectTransform>)[iconGo, hammerIcon])
        {
            if (!isLifted)
                sign.SetParent(UIControl.Shown.uiGameCanvas, keepPlace: false);
            sign.Order = castle.SignOrder;
            sign.Host.GetOrAdd<PieceFollower>().Follow(castle, new Vector2(0, height));
            sign.Host.GetOrAdd<PieceSign>().Piece = castle;
        }
    }

    /// <summary>They go into the pool with the castle's object, unless its scene ends.</summary>
    public void PutBack()
    {
        if (_home is { IsDestroyed: false } && !iconGo.IsDestroyed && !hammerIcon.IsDestroyed)
        {
            Hide();
            iconGo.SetParent(_home, keepPlace: false);
            hammerIcon.SetParent(_home, keepPlace: false);
        }
        _home = null;
    }

    private void Show(RectTransform? sign) => (iconGo.Host.Active, hammerIcon.Host.Active) = (sign == iconGo, sign == hammerIcon);
}
