using Engine;

namespace Quillmere;

/// <content>A merge that leaves four of a kind may bring a balloon with the fifth.</content>
public sealed partial class UIMap
{
    private const int FirstLevelWithFifthPiece = 6;
    private const int OneShortOfFive = 4;

    /// <param name="obid">The highest result of the merge.</param>
    /// <param name="tile">Where that stands.</param>
    private void OfferFifthPiece(string obid, UIGrass tile)
    {
        // The constant is searched as one text, so "A10" lists "A1" too.
        if (LevelManager.Instance.currentLevel < FirstLevelWithFifthPiece || !ConstantsManager.Instance.GetConstantsData("4Plus1Item").Contains(obid, StringComparison.Ordinal))
            return;
        List<UIPiece> pieces = GetAllPiecesByObid(obid);
        if (pieces.Count != OneShortOfFive || !ADManager.Instance.IsShowAD(AdPlaces.FourPlusOne))
            return;
        UIHotAirBalloonAdLogic.Create(obid, tile);
        Run(LightUp(pieces));
        ADManager.ReportVideo(AdPlaces.FourPlusOne, "show", 1);
    }

    private static IEnumerator<Wait> LightUp(List<UIPiece> pieces)
    {
        const float SecondsBefore = 1;
        const float SecondsLit = 5;
        yield return Wait.Seconds(SecondsBefore);
        foreach (UIPiece piece in pieces.Where(piece => piece != null && piece.AttachGrass != null))
        {
            piece.Highlight();
            piece.ShowPlacable();
        }
        yield return Wait.Seconds(SecondsLit);
        foreach (UIPiece piece in pieces.Where(piece => piece != null && piece.AttachGrass != null))
        {
            piece.StopHighlight();
            piece.StopHintAnimation();
            piece.Init();
        }
    }
}
