using System.Numerics;

namespace Quillmere;

/// <summary>What windows ask of the board that is shown, be it the main island or one of an event.</summary>
public interface IBoard
{
    /// <summary>Puts a piece that is being dragged back to where it was.</summary>
    void ResetPieceAndCamera();

    /// <summary>Closes the panels that belong to the selected piece.</summary>
    void CloseOperation();

    /// <summary>Slides the view so far that a bubble fits onto the screen.</summary>
    /// <param name="uiSize">In units of the board's canvas.</param>
    /// <param name="uiPos">Its middle, in the world.</param>
    void CalCameraPosWithUI(Vector2 uiSize, Vector2 uiPos);
}
