using Engine.Assets;

namespace Quillmere;

/// <summary>How far an event island has been opened. Areas and prize chests fill nine tenths of the bar; whatever comes on top fills it up.</summary>
/// <param name="Share">From 0 to 1.</param>
public readonly record struct LandProgress(decimal Share)
{
    /// <summary>A chest is worth one of these.</summary>
    private const int Steps = 20;

    private const int StepsBeforeFull = 18;

    /// <summary>Opened chests count, and the first area is for free.</summary>
    public static LandProgress OfButton => Count(IsOpened, freeAreas: 1);

    /// <summary>A chest counts as soon as the player can reach it.</summary>
    public static LandProgress OfPanel => Count(obid => IsOpened(obid) || LandManager.Instance.GetPieceActiveByObid(obid) != null, freeAreas: 1);

    /// <summary>Opened chests count, and all areas.</summary>
    public static LandProgress OfChestPanel => Count(IsOpened, freeAreas: 0);

    public float Fill => (float)Share;

    public string Text => $"{Texts.Number(Share * 100, "F2")}%";

    /// <summary>In whole numbers, so that exactly nine tenths don't tip over.</summary>
    /// <param name="chests">All prize chests, with the final one.</param>
    /// <param name="countedChests">Those that the player has.</param>
    /// <param name="areas">Those that count. Without any, the whole share of the areas is given.</param>
    /// <param name="clearedAreas">Of these.</param>
    public static LandProgress Sum(int chests, int countedChests, int areas, int clearedAreas)
    {
        (int cleared, int all) = areas > 0 ? (Math.Clamp(clearedAreas, 0, areas), areas) : (1, 1);
        int reached = (countedChests * all) + ((StepsBeforeFull - Math.Max(0, chests - 1)) * cleared);
        return new(reached > StepsBeforeFull * all ? 1 : (decimal)reached / (Steps * all));
    }

    /// <summary>The prize chest has paid in this event.</summary>
    public static bool IsOpened(string obid) =>
        obid == ChestData.Final ? DataRush.Instance.GetSuperChestRewardCompleted() : DataRush.Instance.GetSpecialChestRewardCompleteList().Contains(obid);

    private static LandProgress Count(Func<string, bool> counts, int freeAreas)
    {
        if (IsOpened(ChestData.Final))
            return new(1);
        IReadOnlyList<EventSpecialChestModel> chests = EventChangeManager.Instance.CurrentChests;
        return Sum(chests.Count, chests.Count(chest => counts(chest.Itemid)), LandManager.Instance.areaList.Count - freeAreas, DataEventLand.Instance.GetClearedAreaCount() - freeAreas);
    }
}
