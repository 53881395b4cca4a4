using System.Text.RegularExpressions;

namespace Quillmere.Tables;

/// <summary>The member names pieces.</summary>
public sealed class PieceAttribute : NamesAttribute
{
    /// <summary>A pattern for words that are no pieces and are understood here all the same.</summary>
    public string Also { get; init; } = "";

    /// <summary>On event islands a piece may be told by its family: "Ev_B3" is the third of "Ev_B".</summary>
    public bool Families { get; init; }

    public override string What => "piece";

    public override bool IsKnown(string name, GameContent content) =>
        content.HasPiece(name) || (Families && content.HasPieceOfFamily(name)) || (Also.Length > 0 && Regex.IsMatch(name, $"^({Also})$"));

    public override IEnumerable<string> Known(GameContent content) => content.PieceNames;
}

/// <summary>The member names a family of pieces that look different at each event.</summary>
public sealed class PieceFamilyAttribute : NamesAttribute
{
    public override string What => "family of pieces";

    public override bool IsKnown(string name, GameContent content) => Known(content).Contains(name);

    public override IEnumerable<string> Known(GameContent content) => content.Rows(GameTables.EventItemTemp).Select(row => row.Value.Template);
}
