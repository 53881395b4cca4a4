using Engine;

namespace Quillmere;

/// <content>The mark on a piece that would pay tokens at the running rush, and the token sprite that it leaves.</content>
public partial class UIPiece
{
    private const string CrownMark = "effects_crown";

    private SceneObject? _crownMark;

    /// <summary>The running rush would pay for using it.</summary>
    protected virtual bool IsWantedByRush => false;

    /// <summary>Shows the mark if the piece is in reach and wanted, and otherwise takes it away.</summary>
    public virtual void ShowStarEffect() => ShowLoop(ref _crownMark, CrownMark, IsInReach && IsWantedByRush, Transform);

    public virtual void HideStarEffect() => ShowLoop(ref _crownMark, CrownMark, isShown: false, Transform);

    /// <summary>A merge has made it. Only the merge rush pays for that.</summary>
    public void CreateMergeTokenSprite() => RushManager.Instance.CreateMergeActivitySprite(obid, Tile.PiecePlace);

    /// <summary>It was opened, eaten or built, and still stands on its tile. A kind asks its own rush to pay for that.</summary>
    public virtual void CreateTokenSprite()
    {
    }
}
