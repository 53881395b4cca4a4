using CorvellGame;

namespace Quillmere;

/// <content>How many workers are busy on the main island, and for how long.</content>
public sealed partial class GameManager
{
    private const int WitheredLevel = 4;

    /// <summary>How many of the player's own workers are busy.</summary>
    public int GetWorkerWithWorking() => DataMap.Instance.GetDataMap().pieces.Values.Count(HasWorker);

    /// <summary>The seconds that they still need, all together.</summary>
    public int GetRemainTimeWithWorking()
    {
        return DataMap.Instance.GetDataMap().pieces.Values.Sum(piece =>
            StartOfWork(piece) is > 0 and var start ? Math.Max(0, Utils.SecondsUntil(start + piece.castTime)) : 0);
    }

    private static bool HasWorker(PieceSaveData piece) => piece.dataType switch
    {
        Define.PieceType.BUILDING or Define.PieceType.SN => !piece.isBuildingActive && !piece.isRedWorker && piece.startBuildingTime > 0,
        Define.PieceType.MINE => !piece.isRedWorker && (piece.startMineBuildingTime > 0 || piece.startUnearthTime > 0),
        Define.PieceType.CASTLE => !piece.isRedWorker && piece.startBuildingTime > 0,
        Define.PieceType.OBSTACLE or Define.PieceType.RESOURCE => piece.lastActiveTime > 0,
        Define.PieceType.PLANT => piece.level == WitheredLevel && piece.lastActiveTime > 0 && piece.curLimit <= 0,
        _ => false,
    };

    /// <summary>Special buildings are not counted, nor are digs in a mine.</summary>
    private static long StartOfWork(PieceSaveData piece) => piece.dataType switch
    {
        Define.PieceType.BUILDING when !piece.isBuildingActive && !piece.isRedWorker => piece.startBuildingTime,
        Define.PieceType.MINE when !piece.isRedWorker => piece.startMineBuildingTime,
        Define.PieceType.CASTLE => piece.startBuildingTime,
        Define.PieceType.OBSTACLE or Define.PieceType.RESOURCE => piece.lastActiveTime,
        Define.PieceType.PLANT when piece.level == WitheredLevel && piece.curLimit <= 0 => piece.lastActiveTime,
        _ => 0,
    };
}
