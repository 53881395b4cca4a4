using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The fog on one tile.</summary>
public class UIFog : Component
{
    public const float SecondsOfLifting = 2;

    private const float Drift = 90;

    private bool _isFading;

    /// <summary>The shapes of thick fog; set in the template.</summary>
    public List<Image> Thick { get; } = [];

    public required Image Thin { get; init; }

    public static UIFog Create(UIGrass tile) => Create<UIFog>("Prefabs/UI/UIFog", tile);

    /// <param name="isAlpha">Thin fog: one sees what stands there.</param>
    public void Show(bool isAlpha)
    {
        int shape = App.Random.Next(Thick.Count);
        for (int i = 0; i < Thick.Count; i++)
            Thick[i].Active = !isAlpha && i == shape;
        Thin.Active = isAlpha;
        if (isAlpha)
            Transform.SetParent(UIGame.Instance.uiFogParent, keepPlace: true);
    }

    /// <summary>Breathes, because it can be cleared now.</summary>
    public void PlayFade()
    {
        if (_isFading || !Thin.Active)
            return;
        _isFading = true;
        Thin.FadeTo(0.5f, 0.5f).Ease(Eases.InOutSine).Loop(back: true);
    }

    /// <summary>Swells when somebody taps it in vain.</summary>
    public void Refuse() => Transform.PunchScale(0.2f, 0.3f);

    /// <summary>Drifts away and is gone. The tile below is free at once.</summary>
    public void Lift()
    {
        float seconds = SecondsOfLifting * (0.6f + (0.4f * App.Random.NextSingle()));
        Host.GetOrAdd<CanvasGroup>().FadeTo(0, seconds).Ease(Eases.InQuad);
        Vector2 aside = new(Drift * (App.Random.NextSingle() - 0.5f), Drift * App.Random.NextSingle());
        Transform.MoveTo(Transform.Position + aside, seconds).Done(Host.Destroy);
    }

    protected static T Create<T>([ContentName(ContentKind.Template)] string template, IPieceTile tile)
        where T : UIFog
    {
        T fog = Templates.Make(template, UIGame.Instance.uiPiecesParent.Host).Require<T>();
        fog.Transform.Position = BoardGrid.ToWorld(tile.Cell);
        // Among the pieces, so that a tree in front of it covers it.
        fog.Transform.Order = tile.Order;
        return fog;
    }
}
