namespace Quillmere;

/// <summary>What windows ask of the board that is shown, be it the main island or one of an event.</summary>
public interface IBoard
{
    /// <summary>Puts a piece that is being dragged back to where it was.</summary>
    void ResetPieceAndCamera();

    /// <summary>Closes the panels that belong to the selected piece.</summary>
    void CloseOperation();
}
