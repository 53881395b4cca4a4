using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Coins, crystals or mana on an event island. A tap picks them up, unless they are of the first level.</summary>
public sealed class CurrencyPiece : GlowingPiece
{
    private SceneObject? lightEffect;

    private Currency? AtHome => field ??= PieceFactory.Create(obid) as Currency;

    /// <summary>It belongs to the main codex.</summary>
    public override void ActualUnlockPiece()
    {
        if (AtHome is not null)
            EventDefine.ACTUAL_UNLOCK_PIECE.Send(AtHome);
    }

    public override void OpenUI()
    {
        if (data.pieceType.level <= 1)
            GameManager.Instance.ShowTip(Tip.TooSmallToCollect);
        else
            PickUp(AtHome?.objType ?? Define.Currency.MANA);
    }

    protected override void ShowLightEffect(bool isInReach) => ShowLoop(ref lightEffect, $"eff_{obid}_light", AtHome is { IsRich: true } && isInReach, Parts.uiImage.Transform);
}
