using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The pale copy of a piece that the guide's hand carries. It is a picture only: the board knows nothing of it.</summary>
public sealed class UIGuidePiece : Component
{
    private const float SecondsOfFade = 0.2f;

    public required CanvasGroup canvasGroup { get; init; }

    public required Image Picture { get; init; }

    /// <summary>It begins unseen.</summary>
    public static UIGuidePiece Create(Transform parent, string obid, Vector2 pos)
    {
        UIGuidePiece copy = Templates.Make("Prefabs/UI/UIGuidePiece", parent.Host).Require<UIGuidePiece>();
        copy.Host.Require<Canvas>().Camera = Camera.Main;
        copy.Transform.Position = pos;
        copy.Picture.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        return copy;
    }

    public void Show() => canvasGroup.FadeTo(1, SecondsOfFade);

    public void Hide() => canvasGroup.FadeTo(0, SecondsOfFade);

    public void Destory() => Host.Destroy();
}
