using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Event energy on the ground. A tap picks it up.</summary>
public sealed class EnergyPiece : Piece
{
    private const int Collectable = 1;

    private SceneObject? eventBuildingStar;

    public override void Init()
    {
        base.Init();
        ShowStar();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowStar();
    }

    public override void ShowIdle() => PlayIdle("effects_building_harvesttips1");

    public override void OpenUI()
    {
        base.OpenUI();
        if (data.pieceType.typeId == Collectable)
            PickUp(Define.Currency.EVENTENERGY);
    }

    private void ShowStar() => ShowLoop(ref eventBuildingStar, "Event/Event_building_star", IsInReach, Transform);
}
