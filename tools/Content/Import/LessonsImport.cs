/*
 * Makes the steps of the lessons from tables/tutorial, and the places of their pieces from
 * tables/tutorial_places. Each step is first rid of a surplus empty cell, then its cells are
 * turned into lists, tiles and the way of the hand.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The first lessons: their steps, and where their pieces are laid out.</summary>
internal sealed partial class LessonsImport : IImport
{
    private const string Popups = "Prefabs/UI/";

    public void Run(DesignFolder design, ImportedContent content)
    {
        // The surplus cell has to go before any column is read, since it pushes the cells after it
        // one column to the right.
        content.Add(GameTables.GuideStep, design.Rows("tables/tutorial").Select(row => row.WithoutSurplus("ends_on")).Select(row =>
        {
            (Vector2 from, Vector2 to) = Hand(row["hand"]);
            return new GuideStepObject
            {
                Id = row["step"].Number,
                PieceList = row["pieces"].Words,
                HandStartPos = from,
                HandEndPos = to,
                QuestId = row["quest"].Text,
                ShowModule = row["shows"].Words,
                PieceId = new PieceIdObject(),
                PopupName = row["popup"].IsEmpty ? "" : Popups + row["popup"].Text,
                Content = content.AddText("lessons", $"guide.{row["step"].Text}", row["text"].Text),
                CompleteCondition = Events(row["ends_on"]),
                isWaiting = row["waits"].Flag,
                isLockMap = row["map_held"].Flag,
                MaskTile = Tiles(row["raised_tiles"]),
                TileLight = Tiles(row["lit_tiles"]),
            };
        }));
        content.Add(GameTables.GuideStepBoost, Array.Empty<GuideStepObject>());
        // A row with three tiles gives three entries, each with the piece as its key.
        content.Add(GameTables.Guide, design.Rows("tables/tutorial_places").SelectMany(row => row["tiles"].Cells.Select(tile => (row["piece"].Text, tile))));
    }

    /// <summary>"24,9 > 26,9".</summary>
    private static (Vector2 From, Vector2 To) Hand(DesignCell hand)
    {
        // An empty cell is no mistake: both ends then stay at 0,0.
        if (hand.IsEmpty)
            return default;
        // The blanks around the sign are part of the separator, so 24,9>26,9 stays in one piece
        // and is reported.
        if (hand.Text.Split(" > ") is [string from, string to])
            return (Tile(new DesignCell(from, hand.Report).Cell), Tile(new DesignCell(to, hand.Report).Cell));
        hand.Report($"Here the way of the hand such as 24,9 > 26,9 is expected, not \"{hand.Text}\".");
        return default;
    }

    /// <summary>Pieces, quests and areas; these have a blank in their names.</summary>
    private static string[] Events(DesignCell events) => [.. Event().Matches(events.Text).Select(name => name.Value)];

    private static Vector2[] Tiles(DesignCell tiles) => [.. tiles.Cells.Select(Tile)];

    private static Vector2 Tile(PositionObject cell) => new(cell.X, cell.Y);

    /// <summary>
    /// The longer form must come first, as the alternatives are tried from the left: "Fog 3 Bench"
    /// gives "Fog 3" and "Bench", while the other order would part "Fog" from "3".
    /// </summary>
    [GeneratedRegex(@"Fog \S+|\S+")]
    private static partial Regex Event();
}
