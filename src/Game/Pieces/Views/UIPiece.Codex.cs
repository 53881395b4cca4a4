using System.Text.RegularExpressions;
using CorvellGame;

namespace Quillmere;

/// <content>The first piece of its name flies to the codex button.</content>
public partial class UIPiece
{
    /// <summary>Before this level nearly everything is new, and the flights would distract from the lessons.</summary>
    private const int FirstLevelWithCodexFlights = 4;

    /// <summary>It flies to the codex when it is new, and a long press shows its chain.</summary>
    public bool IsPieceInCollection() =>
        dataType is not (Define.PieceType.UNKNOW or Define.PieceType.OBSTACLE or Define.PieceType.FOOD or Define.PieceType.CASTLE or Define.PieceType.MINE)
        && !GivenChest().IsMatch(obid);

    [GeneratedRegex(@"^CH_(NPC|Free)$|SN_CH_\w_(Free|Rich)|CH\d_GN")]
    private static partial Regex GivenChest();

    private void FlyToCollection()
    {
        if (AttachGrass == null || LevelManager.Instance.currentLevel < FirstLevelWithCodexFlights || !IsPieceInCollection())
            return;
        if (DataCollection.Instance.GetCollectionById(obid) is null)
            AnimateManager.Instance.CollectionAnimate(UIControl.GameToUiPosition(Tile.Transform.Position), obid);
    }
}
