/*
 * Answers loot questions from the running game: a friend counts as home once DataMap has a piece
 * under that character's obid, and mines are looked up on the current board.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Tells from the saved board which friends are home. The codex will know more.</summary>
internal sealed class SavedIsland : ILootIsland
{
    public Define.Character? NextFriend
    {
        get
        {
            // The order of the enum decides: with A and B home and C absent, C is the answer even
            // if D is home.
            for (Define.Character friend = Define.Character.A; friend <= Define.Character.M; friend++)
            {
                if (DataMap.Instance.GetPieceById(Character.GetObid(friend)) is null)
                    return friend;
            }
            return null;
        }
    }

    public bool IsCollected(string keepsake) => false;

    public bool HasMine(Define.BuildingType letter)
    {
        UIMap? board = UIMap.Current;
        return board != null && board.GetSpecifyMineByObid(Mine.GetObid(letter)) != null;
    }
}
