using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>A magic ball on an event island, or a part of one. The whole ball glows.</summary>
public sealed class BoostCRPiece : GlowingPiece
{
    private SceneObject? lightEffect;

    /// <summary>It belongs to the main codex.</summary>
    public override void ActualUnlockPiece()
    {
        if (PieceFactory.Create(obid) is { } atHome)
            EventDefine.ACTUAL_UNLOCK_PIECE.Send(atHome);
    }

    protected override void ShowLightEffect(bool isInReach) => ShowLoop(ref lightEffect, "eff_Boost_CR_light", data.IsMaxLevel() && isInReach, Parts.uiImage.Transform);
}
