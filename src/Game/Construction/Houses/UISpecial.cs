namespace Quillmere;

/// <summary>An animal of the seasons. It is built like a building, but no quest counts it as one.</summary>
public sealed class UISpecial : UISketch
{
    /// <summary>It is built and does not belong to the running season, so the player may give it away for tokens.</summary>
    public bool CanBeTraded => IsActive && !RunningSeason.Name.Contains(((Special)data).objType.ToString(), StringComparison.Ordinal);

    protected override bool IsGift => data.createPieceSource is CreatePieceSource.OpenChest or CreatePieceSource.OpenShip;

    protected override string RedWorkerReport => "special";

    public override void OpenUI()
    {
        base.OpenUI();
        CheckBuildingTips();
    }

    public override void CheckBuildingTips()
    {
        if (!CanBeTraded)
            base.CheckBuildingTips();
        else if (!IsOffering)
            Offer(() => UITradeTipsLogic.Create(this, Tile.PiecePlace, Trade));
    }

    /// <summary>A special asks for no arrow; <see cref="UIPiece.ShowBaseDelay"/> still points at it.</summary>
    public override void ShowArrowDelay(float delay)
    {
    }

    /// <summary>The special's side of a trade: it leaves board and save in this frame, in which the caller pays the tokens.</summary>
    /// <returns>False: it stays, and nothing is to be paid.</returns>
    public bool Trade()
    {
        if (AttachGrass == null || !CanBeTraded)
            return false;
        EffectPool.Instance.PlayEffect("effects_buildEradicate_2", Transform.Position);
        RemoveClickAnimate();
        DataMap.Instance.SaveNow();
        return true;
    }
}
