using CorvellGame;

namespace Quillmere;

/// <summary>Tells from the codex who is home and what was found, and from the saved pieces which mines are open.</summary>
internal sealed class SavedIsland : ILootIsland
{
    public Define.Character? NextCharacter =>
        CollectionManager.Instance.GetNextChracter() is { } friend ? PieceGrammar.GetPieceInfo(friend).characterType : null;

    public bool IsCollected(string keepsake) => DataCollection.Instance.GetDecorationById(keepsake) is not null;

    // Not from the board: a cut that ended while the game was closed gives its loot while that is still being built.
    public bool HasMine(Define.BuildingType letter) => DataMap.Instance.GetAllMinePiece().Exists(mine => mine.obid == Mine.GetObid(letter) && mine.level > 0);
}
