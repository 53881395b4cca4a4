using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <content>The areas under the fog, and which of them hang out a badge.</content>
public sealed partial class MapManager
{
    /// <summary>Has no fog of its own: each of its cells is opened alone.</summary>
    public const string SeasonIsle = "Island4";

    /// <summary>So many badges stand on areas that the player cannot clear yet.</summary>
    private const int BadgesAhead = 3;

    /// <summary>By the level that opens them.</summary>
    public IReadOnlyList<Area> areas { get; private set; } = [];

    public IReadOnlyList<SeasionArea> seaAreas { get; private set; } = [];

    public Area? GetAreaById(string areaId) => areas.FirstOrDefault(area => area.areaId == areaId);

    public SeasionArea? GetSeasonAreaById(string areaId) => seaAreas.FirstOrDefault(cell => cell.areaId == areaId);

    /// <summary>Hangs out the badges of areas that can be cleared, and of the next few that cannot.</summary>
    public void CheckUnlockFogContidtion()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        var badges = board.Badges.Select(badge => badge.areaId).ToHashSet();
        int ahead = badges.Count(areaId => !DataMap.Instance.IsExistArea(areaId));
        foreach (Area area in areas.Where(area => area.currency == Define.Currency.MANA && !badges.Contains(area.areaId)))
        {
            int state = DataMap.Instance.FogAreaState(area.areaId);
            if (state == FogStatus.Unlocked)
            {
                UIFogUnlock.Create(area.areaId);
            }
            else if (state == FogStatus.Locked && ahead < BadgesAhead && LevelManager.Instance.IsCanUnlockFog(area.unlockLevel))
            {
                UIFogUnlock.Create(area.areaId);
                // The badge opens the area at once if nothing is missing.
                if (!DataMap.Instance.IsExistArea(area.areaId))
                    ahead++;
            }
        }
        TAEvent.SendUserProps(TAEventType.SET, TAEvent.USER_ISLAND, DataMap.Instance.GetClearedAreaCount());
        CheckUnlockSingleFogContidtion();
    }

    /// <summary>From the player's first season token on, the first cell that is not cleared has a badge.</summary>
    public void CheckUnlockSingleFogContidtion()
    {
        UIMap? board = UIMap.Current;
        DataSeason season = DataSeason.Instance;
        if (board == null || LevelManager.Instance.currentLevel < RushManager.FirstLevel || !season.GetIsShowActivityTutorial() || board.SeasonBadge != null)
            return;
        if (seaAreas.FirstOrDefault(cell => season.FogAreaState(cell.areaId) != FogStatus.Cleared) is { } next)
            UIFogUnlockSingle.Create(next.areaId);
    }

    /// <summary>Opens the cells of the season area that the save calls cleared and the board still covers, because the save has changed since it was built.</summary>
    public void CheckSeasonUnlockFogCondition()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        foreach (SeasionArea cell in seaAreas.Where(cell => DataSeason.Instance.FogAreaState(cell.areaId) == FogStatus.Cleared))
        {
            int fog = board.GetGrassByTile(cell.positionTile) is { } tile ? tile.FogStatus : TileFog.None;
            if (fog == TileFog.Thick)
                board.ThinSeasonFog(cell);
            if (fog != TileFog.None)
                board.ClearSeasonFog(cell.areaId);
        }
    }

    private void LoadAreaData() =>
        areas = [.. GameTables.Areas.Rows().Select(row => new Area(row, this)).OrderBy(area => area.unlockLevel)];

    private void LoadSeaAreaData()
    {
        Area isle = GetAreaById(SeasonIsle) ?? throw new InvalidOperationException($"The table \"Areas\" lacks \"{SeasonIsle}\".");
        seaAreas =
        [
            .. from row in GameTables.SnAreas.Rows()
               from tile in TilesAt([row.Position])
               select new SeasionArea(row.Uid, row.Price?.Amount ?? 0, tile, isle.pieces.FirstOrDefault(piece => piece.Value.Contains(tile)).Key),
        ];
    }
}
