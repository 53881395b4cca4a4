using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Coins, crystals or mana on the ground. A tap offers to pick them up.</summary>
public sealed class UICurrency : UIPiece
{
    public override void OpenUI()
    {
        if (data is Currency { objType: Define.Currency.COIN or Define.Currency.CRYSTAL, level: <= 1 })
        {
            GameManager.Instance.ShowTip(Tip.TooSmallToCollect);
            return;
        }
        base.OpenUI();
        Offer(() => UICollectPopupLogic.Create(this, Collect));
    }

    private void Collect()
    {
        UIGrass? tile = AttachGrass;
        if (tile == null || PieceManager.Instance.GetPieceById(obid) is not { } worth)
            return;
        Vector2 place = Transform.Position;
        EffectPool.Instance.PlayEffect("effects_harvestglow", place);
        AudioManager.PlaySound(((Currency)data).objType switch
        {
            Define.Currency.COIN => "CoinClick",
            Define.Currency.CRYSTAL => "DiamondClick",
            _ => "EnergyClick",
        });
        string name = obid;
        MergeObject piece = data;
        tile.RemovePiece(destroy: true);
        GameManager.Instance.PayAll(worth.spawnResources, place, Define.CurrencyChangeType.PIECE);
        EventDefine.CLICK_MAP_PIECE.Send(piece);
    }
}
