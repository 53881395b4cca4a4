namespace Quillmere;

/// <summary>The rows of the table "Tips", each with its id: why the player cannot do what he tried.</summary>
public enum Tip
{
    NoFreeWorker = 1,
    NotEnoughEnergy = 2,
    NotEnoughGems = 3,
    TooSmallToCollect = 4,
    NotEnoughCoins = 5,
    BoardIsFull = 7,
    PieceIsLocked = 8,
    NotEnoughMana = 9,
    CannotBeShovelled = 10,
    NoAd = 11,
    DailyGiftIsTaken = 12,
}
