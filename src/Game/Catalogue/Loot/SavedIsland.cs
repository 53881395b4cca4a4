using CorvellGame;

namespace Quillmere;

/// <summary>Tells from the codex who is home and what was found, and from the board what stands there.</summary>
internal sealed class SavedIsland : ILootIsland
{
    public Define.Character? NextCharacter =>
        CollectionManager.Instance.GetNextChracter() is { } friend ? PieceGrammar.GetPieceInfo(friend).characterType : null;

    public bool IsCollected(string keepsake) => DataCollection.Instance.GetDecorationById(keepsake) is not null;

    public bool HasMine(Define.BuildingType letter)
    {
        UIMap? board = UIMap.Current;
        return board != null && board.GetSpecifyMineByObid(Mine.GetObid(letter)) != null;
    }
}
