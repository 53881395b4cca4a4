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
        ShowGlow();
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        base.FogUnLock(actualUnlock, isFly);
        ShowGlow();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowGlow();
    }

    public override void OpenUI()
    {
        base.OpenUI();
        if (IsMagicBall)
            Offer(() => UIMagicUseTipsLogic.Create(this));
    }

    protected override void OnDestroy()
    {
        HideGlow();
        base.OnDestroy();
    }

    private void ShowGlow()
    {
        if (!IsMagicBall || AttachGrass is not { FogStatus: TileFog.None, IsAvailable: true })
            HideGlow();
        else if (_glow == null)
            _glow = EffectPool.Instance.PlayLoopEffect(Glow, parent: Parts.uiImage.Transform);
    }

    private void HideGlow()
    {
        if (_glow == null)
            return;
        EffectPool.Instance.PushLoopEffect(Glow, _glow);
        _glow = null;
    }
}
