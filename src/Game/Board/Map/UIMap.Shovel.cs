using System.Numerics;
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>Young pieces can be dug up.</content>
public sealed partial class UIMap
{
    private const float SecondsOfDigging = 1.7f;

    /// <param name="point">Where the shovel was let go.</param>
    public void ShovelPiece(Vector2 point)
    {
        // What a tap there would mean.
        UIPiece? seen = GetPieceByPicture(point);
        UIGrass? below = seen != null ? seen.AttachGrass : GetGrassByPoint(point);
        if (below is not { Locked: false, IsAvailable: true, FogStatus: TileFog.None } tile || tile.Piece == null)
            return;
        if (!CanBeDugUp(PieceGrammar.GetPieceInfo(tile.Piece.obid)))
        {
            GameManager.Instance.ShowTip(Tip.CannotBeShovelled);
            return;
        }
        MergeObject meant = tile.Piece.data;
        string question = Texts.Get("window.shove.content", PieceManager.Instance.GetPieceNameById(meant.obid));
        UIMessageBoxLogic.Create(question, MeessageType.YesAndNo, yes: () => DigUp(tile, meant));
    }

    internal static bool CanBeDugUp(PieceInfo piece) => piece.pieceType switch
    {
        Define.PieceType.BUILDING => piece.level < 3,
        Define.PieceType.PLANT => piece.level < 5,
        Define.PieceType.RESOURCE => piece.level % 2 == 1,
        _ => false,
    };

    private void DigUp(UIGrass tile, MergeObject meant)
    {
        UIPiece? piece = tile.Piece;
        // Work may have ended while the player thought about it, and left something else on the tile.
        if (piece == null || piece.data != meant || tile.Locked)
            return;
        AudioManager.PlaySound("dig");
        EffectPool.Instance.PlayEffect("effects_buildEradicate_1", tile.PiecePlace, UIControl.Shown.uiGameCanvas);
        piece.StopWork();
        piece.CloseOperation();
        piece.CloseLootsTips();
        tile.RemovePieceAfter(SecondsOfDigging);
    }
}
