/*
 * Checks the tables behind the lessons and reports each row that would break them. Check first
 * tests the numbering of the steps and the words in their columns, against names gathered from
 * other tables. It then calls CheckTiles, which compares the tiles with the first land, and
 * CheckFirstPrices, which reckons whether the first harvest and dishes can pay for what the
 * lessons ask. Problems are reported, not thrown, so one run can list many.
 */
using System.Numerics;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The lessons can be played from the first step to the last, and leave nothing of the main screen hidden.</summary>
internal sealed class GuideStepCheck : ContentCheck
{
    /// <summary>The code refers to steps by their numbers, so none may be added or left out.</summary>
    private const int Steps = 29;

    /// <summary>
    /// These must match the Uid of a row. If a row is missing, the price checks that rest on it are
    /// passed over without a report.
    /// </summary>
    private const string FirstPlant = "PR_C4";
    private const string FirstDish = "RC_A";
    private const string FirstArea = "Fog 2_1";
    private const string SecondArea = "Fog 3_1";

    /// <summary>Hidden when the lessons begin. Codex and market come with a quest.</summary>
    private static readonly string[] HiddenParts =
    [
        "UserLevel", "Left", "Worker", "Energy", "Mana", "Coins", "Crystals", "Options", "Task", "Daily", "Order", "Remove", "AddEnergy", "AddCoins", "AddCrystals",
    ];

    public override void Check(GameContent content)
    {
        TableRow<GuideStepObject>[] steps = [.. content.Rows(GameTables.GuideStep)];
        // The order of the rows counts too: 1, 3, 2 fails just as a gap, a double or a step 30
        // does.
        if (!steps.Select(step => step.Value.Id).SequenceEqual(Enumerable.Range(1, Steps)))
            content.Report(GameTables.GuideStep, $"The steps 1 to {Steps} are needed, one after the other.");
        foreach (string hidden in HiddenParts.Except(steps.SelectMany(step => step.Value.ShowModule)))
            content.Report(GameTables.GuideStep, $"No step shows \"{hidden}\" of the main screen.");

        IReadOnlyCollection<string> places = content.Keys(GameTables.Guide.Name);
        // Whatever may end a step. A story counts by its group, so group 5 is written Story_5.
        HashSet<string> events =
        [
            .. content.PieceNames, .. content.Keys(GameTables.Areas.Name), .. content.Keys(GameTables.Quest.Name),
            .. content.Rows(GameTables.Story).Select(line => $"Story_{line.Value.Group}"),
        ];
        foreach (TableRow<GuideStepObject> row in steps)
        {
            GuideStepObject step = row.Value;
            foreach (string piece in step.PieceList.Where(piece => !places.Contains(piece)))
                row.Report($"\"{GameTables.Guide.Name}\" has no place for \"{piece}\".", nameof(GuideStepObject.PieceList), piece);
            foreach (string part in step.ShowModule)
                row.ExpectWord(nameof(GuideStepObject.ShowModule), part, HiddenParts);
            foreach (string moment in step.CompleteCondition)
                row.ExpectWord(nameof(GuideStepObject.CompleteCondition), moment, events);
            // A waiting step needs a condition, unless it is the moving step or its popup is of
            // kind 2, 3, 6 or 7. A step with the popup UIGuide4 and no condition is reported.
            if (step.isWaiting && step.CompleteCondition.Count == 0 && step.Id != GuideManager.MovingStep && step.PopupKind is not (2 or 3 or 6 or 7))
                row.Report("This step waits for ever: nothing ends it.", nameof(GuideStepObject.isWaiting));
        }
        CheckTiles(content, steps);
        CheckFirstPrices(content);
    }

    /// <summary>The lessons lead from one harvest to one dish, from that dish straight to the first fog area, and from one more dish to the second. Nobody asks for a third before that.</summary>
    private static void CheckFirstPrices(GameContent content)
    {
        if (content.Rows(GameTables.Orders).FirstOrDefault(row => row.Value.Uid == FirstDish) is not { } dish)
            return;
        // Reckons with the poorest harvest: if the plant yields at least 3, a price of 3 passes
        // and 4 is reported, as is a price in anything the plant does not yield.
        if (content.Rows(GameTables.PiecesReproduction).FirstOrDefault(row => row.Value.Uid == FirstPlant)?.Value is { } plant
            && dish.Value.Prices.Any(price => price.Currency != plant.ReproductionId || price.Amount > plant.ReproductionRange.Min))
        {
            dish.Report($"The lessons cook this dish from one harvest, which may be only {plant.ReproductionRange.Min} of \"{plant.ReproductionId}\".", nameof(GameOrderObject.Prices));
        }
        int mana = ManaIn(dish.Value);
        // An area without a price passes, because comparing null with a number is false.
        foreach (TableRow<AreaObject> area in content.Rows(GameTables.Areas).Where(row => row.Value.Uid == FirstArea && row.Value.Price?.Amount > mana))
            area.Report($"The lessons pay for this area with the dish \"{FirstDish}\", which holds only {mana} Mana.", nameof(AreaObject.Price));

        // The second dish may be any of those that the second area's level knows.
        if (content.Rows(GameTables.Areas).FirstOrDefault(row => row.Value.Uid == SecondArea) is not { } second)
            return;
        // Gathers the dishes from as many rows of the level table as the second area's level says,
        // counted from the top, so those rows must stand in order of level.
        HashSet<string> known = [.. content.Rows(GameTables.Level).Take(second.Value.Level).SelectMany(level => level.Value.OrdersWeights).Select(weight => weight.Uid)];
        // Takes the poorest known dish, or 0 if none is known. If the first dish holds 10 Mana and
        // the others 8 and 12, both is 18, and areas for 12 and 7 are reported.
        int both = mana + content.Rows(GameTables.Orders).Where(row => known.Contains(row.Value.Uid)).Select(row => ManaIn(row.Value)).DefaultIfEmpty().Min();
        int price = content.Rows(GameTables.Areas).Where(row => row.Value.Uid is FirstArea or SecondArea).Sum(row => row.Value.Price?.Amount ?? 0);
        if (price > both)
            second.Report($"The first two areas cost {price} Mana, and the two dishes of the lessons may hold only {both}.", nameof(AreaObject.Price));

        // Two pieces that give 5 Mana each make 10. A piece that is unknown or gives another
        // currency adds nothing.
        int ManaIn(GameOrderObject order) => order.Rewards.Sum(inside => inside.Amount * ManaOf(inside.Currency));

        int ManaOf(string piece) =>
            content.Rows(GameTables.Pieces).FirstOrDefault(row => row.Value.Uid == piece)?.Value.SpawnResources is { Currency: "Mana" } collected ? collected.Amount : 0;
    }

    private static void CheckTiles(GameContent content, TableRow<GuideStepObject>[] steps)
    {
        if (content.Rows(GameTables.Land).FirstOrDefault() is not { } land)
            return;
        foreach (TableRow<PositionObject> place in content.Rows(GameTables.Guide).Where(place => !LandCheck.IsGround(land.Value, place.Value)))
            place.Report($"{place.Value.X},{place.Value.Y} is no ground.");
        foreach (TableRow<GuideStepObject> step in steps)
        {
            Vector2[] tiles = [step.Value.HandStartPos, step.Value.HandEndPos, .. step.Value.MaskTile, .. step.Value.TileLight];
            // A tile of 0, 0 means that none is set, as for a step without a hand, so it is not
            // checked. Fractions are cut off before the look-up.
            foreach (Vector2 tile in tiles.Where(tile => tile != default && !LandCheck.IsGround(land.Value, new PositionObject((int)tile.X, (int)tile.Y))))
                step.Report($"{tile.X},{tile.Y} is no ground.");
        }
    }
}
