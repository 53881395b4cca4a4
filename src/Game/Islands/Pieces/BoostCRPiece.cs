using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>A magic ball on an event island, or a part of one. The whole ball glows.</summary>
public sealed class BoostCRPiece : Piece
{
    private SceneObject? lightEffect;

    public override void Init()
    {
        base.Init();
        ShowLightEffect();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowLightEffect();
    }

    /// <summary>It belongs to the main codex.</summary>
    public override void ActualUnlockPiece()
    {
        if (PieceFactory.Create(obid) is { } atHome)
            EventDefine.ACTUAL_UNLOCK_PIECE.Send(atHome);
    }

    private void ShowLightEffect() => ShowLoop(ref lightEffect, "eff_Boost_CR_light", data.IsMaxLevel() && IsInReach, Parts.uiImage.Transform);
}
