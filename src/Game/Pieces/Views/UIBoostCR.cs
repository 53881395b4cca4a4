using Engine;

namespace Quillmere;

/// <summary>A boost that becomes the magic ball at its top level. The ball counts as any piece, and glows so that the player sees it.</summary>
public sealed class UIBoostCR : UIPiece
{
    private SceneObject? _glow;

    private bool IsMagicBall => data is BoostCR ball && ball.IsMaxLevel();

    private string Glow => $"eff_{obid}_light";

    public override void Init()
    {
        base.Init();
        ShowLightEffect();
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        ShowLightEffect();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        if (isPurple)
            HideLightEffect();
        else
            ShowLightEffect();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (IsMagicBall)
            Offer(() => UIMagicUseTipsLogic.Create(this));
    }

    public override void Destory() => HideLightEffect();

    private void ShowLightEffect() => ShowLoop(ref _glow, Glow, IsMagicBall && IsInReach, Parts.uiImage.Transform);

    private void HideLightEffect() => ShowLoop(ref _glow, Glow, isShown: false, Transform);
}
