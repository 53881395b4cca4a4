/*
 * Shows event energy on the board; GlowingPiece switches its light through ShowLightEffect, and a
 * tap hands it to PickUp.
 */
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Event energy on the ground. A tap picks it up.</summary>
public sealed class EnergyPiece : GlowingPiece
{
    private const int Collectable = 1;

    private SceneObject? eventBuildingStar;

    public override void ShowIdle() => PlayIdle("effects_building_harvesttips1");

    public override void OpenUI()
    {
        base.OpenUI();
        // Any other typeId gets only the base handling of a tap and is not collected here.
        if (data.pieceType.typeId == Collectable)
            PickUp(Define.Currency.EVENTENERGY);
    }

    protected override void ShowLightEffect(bool isInReach) => ShowLoop(ref eventBuildingStar, "Event/Event_building_star", isInReach, Transform);
}
