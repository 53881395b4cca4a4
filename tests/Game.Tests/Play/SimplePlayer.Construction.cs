using CorvellGame;
using Quillmere;

namespace Game.Tests.Play;

/// <content>Buildings, sites, gates and mines.</content>
internal sealed partial class SimplePlayer
{
    /// <summary>He keeps so much energy for obstacles, which open the way.</summary>
    private const int EnergyToSpare = 30;

    /// <summary>Enough for any dig or gate of the first hours.</summary>
    private const int EnergyOfOneGo = 15;

    private static bool WaitsForWorker(UIPiece piece) => piece is UIConstruction { IsUnderConstruction: false } && piece.data.loots.Count == 0 && piece.data switch
    {
        Sketch sketch => !sketch.isBuildingActive,
        Castle castle => castle.isBase && castle.buildingIndexs.Count >= Castle.BuildingsOfSite,
        Mine mine => mine is { DigsLeft: 0, startUnearthTime: 0 },
        _ => false,
    };

    private bool StartBuilding()
    {
        UIPiece? waiting = User.curWorker == 0 ? null : Usable.FirstOrDefault(WaitsForWorker);
        return waiting != null && Watch("building", _ => false, () => _hand.Accept<UIBuildingTipsLogic>(waiting, bubble => bubble.m_BuidlingBtn));
    }

    private bool FillSites() => Tap("giving a building to a site", Usable.FirstOrDefault(piece =>
        piece.data is Building building && Usable.OfType<UICastle>().Any(site => site.NeedsBuildings && site.CanTake(building))));

    /// <summary>What the task list asks for comes before obstacles, which would take all his energy.</summary>
    private bool FollowTheList() =>
        (IsAskedFor(Define.QuestSubType.USE_MINE) && Dig(EnergyOfOneGo)) || (IsAskedFor(Define.QuestSubType.USE_MONUMENT) && OpenGates(EnergyOfOneGo));

    private bool OpenGates(int leastEnergy)
    {
        UIPiece? castle = Room < Crowded || User.curEnergy < leastEnergy
            ? null
            : Usable.FirstOrDefault(piece => piece.data is Castle { isBase: false, startUnearthTime: 0, loots.Count: 0 });
        return castle != null && Watch("opening a gate", _ => false, () =>
        {
            _hand.Tap(castle);
            if (UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICastleWaitCollectLogic))
                _hand.Click("UICastleWaitCollect/CollectBtn");
            _game.Stage.Run(2);
        });
    }

    private bool Dig(int leastEnergy)
    {
        UIPiece? mine = User.curWorker == 0 || Room < Crowded || User.curEnergy < leastEnergy
            ? null
            : Usable.FirstOrDefault(piece => piece.data is Mine { DigsLeft: > 0, startMineBuildingTime: 0, loots.Count: 0 });
        return mine != null && Watch("digging", _ => false, () =>
        {
            _hand.Accept<UIMineUnearthLogic>(mine, bubble => bubble.m_MineBtn);
            _game.Stage.Run(1);
        });
    }
}
