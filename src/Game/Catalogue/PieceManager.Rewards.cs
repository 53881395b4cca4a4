using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>What new pieces and cuts pay. All of it is in the wallet at once, also where its flight and its label wait.</content>
public sealed partial class PieceManager
{
    private static readonly EarnedLabels OfMerge = new((Define.Currency.COIN, new(0, 30)), (Define.Currency.EXP, Vector2.Zero), (Define.Currency.CRYSTAL, new(0, 60)));

    private static readonly EarnedLabels OfCut = OfMerge with { Pause = 0.3f, LeadTheFlights = true };

    /// <summary>Pays for pieces that a merge has made, or a worker.</summary>
    /// <param name="objs">The pieces.</param>
    /// <param name="grass">The tile from which the rewards set off.</param>
    public void UpdateMergeRewards(IEnumerable<MergeObject> objs, UIGrass grass) => GameManager.Instance.PayWithLabels(
        objs.SelectMany(piece => GetCreateReward(piece.obid) ?? []),
        grass.Transform.Position - new Vector2(0, 64),
        grass.PiecePlace + new Vector2(0, 80),
        Define.CurrencyChangeType.MERGE,
        OfMerge);

    /// <summary>Pays for the latest cut. A resource pays what the obstacle of its letter does.</summary>
    /// <param name="obj">What was cut.</param>
    /// <param name="objPos">The place of its view.</param>
    public void UpdateRemoveObstacleReward(Obstacle obj, Vector2 objPos) => GameManager.Instance.PayWithLabels(
        GetRemoveObstacleReward(Obstacle.GetObid(obj.objType, obj.cutTimes), AnyLevel) ?? [],
        objPos,
        objPos + new Vector2(0, 120 - BoardGrid.Foot),
        Define.CurrencyChangeType.PIECE,
        OfCut);
}
