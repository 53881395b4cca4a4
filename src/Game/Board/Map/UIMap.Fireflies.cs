namespace Quillmere;

/// <content>What fireflies bring.</content>
public sealed partial class UIMap
{
    /// <summary>Puts a piece onto a free tile, ready for use; null if there is none of this name.</summary>
    public UIPiece? CreatePieceByFireFly(string obid, UIGrass grass, CreatePieceSource source)
    {
        grass.Locked = false;
        UIPiece? piece = PieceManager.Instance.CreatePieceById(obid, grass, start: null, source);
        if (piece != null)
            piece.FogUnLock(actualUnlock: true, isFly: false);
        return piece;
    }
}
