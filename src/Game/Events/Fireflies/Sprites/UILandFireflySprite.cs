using System.Numerics;

namespace Quillmere;

/// <summary>A firefly of an event island, with one of the island's pieces.</summary>
public sealed class UILandFireflySprite : FireflySprite
{
    private const float Size = 0.75f;

    /// <summary>In the island's units a second.</summary>
    private const float Pace = 0.3f;

    /// <summary>Is told once whether it was caught.</summary>
    public Action<UILandFireflySprite, bool>? onComplete { get; set; }

    protected override bool IsAtHome => GameManager.Instance.currentLandName != GameManager.MainLand;

    public override void Init()
    {
        base.Init();
        Transform.SetScale(Size);
    }

    /// <param name="target">Where its flight ends, in its parent.</param>
    /// <param name="direction">Of length 1, pointing back to where it comes from.</param>
    public void SetTagrt(Vector2 target, Vector2 direction) => (targetPos, speed) = (target, direction * -LandUnits.ToBoard(Pace));

    protected override void OnTap()
    {
        // A tile that is kept for a piece has no room for another.
        if (LandManager.Instance.FindAllEmptyTileData().Count == 0)
            GameManager.Instance.ShowTip(Tip.BoardIsFull);
        else
            End(isCaught: true);
    }

    protected override void OnEnd(bool isCaught) => onComplete?.Invoke(this, isCaught);
}
