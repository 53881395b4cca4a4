namespace Quillmere;

/// <summary>How a piece came onto the board. Saved games hold the numbers.</summary>
public enum CreatePieceSource
{
    Normal = 0,
    UnlockFog = 1,
    Merge = 2,
    CutObstacle = 3,
    RemoveObstacle = 4,
    CutRes = 5,
    RemoveRes = 6,
    OpenChest = 7,
    OpenShip = 8,
    FireFly = 9,
    Character = 10,
    LoadData = 11,
}
