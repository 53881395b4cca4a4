using CorvellGame;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Tells the odds of a chest or pack: how many things of each sort, and how likely each of them is.</summary>
public sealed class UIChestProbabilityLogic : UIChestProbability
{
    private MergeObject? _data;

    /// <param name="data">A chest or a pack.</param>
    public static UIChestProbabilityLogic Create(MergeObject data)
    {
        UIChestProbabilityLogic window = CreateUI<UIChestProbabilityLogic>(CoreUILayer.Guide);
        window._data = data;
        return window;
    }

    /// <summary>The name of a sort of things; empty if the table has none.</summary>
    public static string GetIntro(string id) =>
        GameTables.ChestsDropCategoryInfo.Rows().GetValueOrDefault(id) is { } category ? Texts.Get(category.intro) : "";

    /// <summary>A picture for a sort of things; null if the table has none. The window itself shows only their pieces.</summary>
    public static Sprite? GetImg(string id) =>
        GameTables.ChestsDropCategoryInfo.Rows().GetValueOrDefault(id) is { } category ? SpritesManager.Instance.GetSpriteById(category.img) : null;

    protected override void OnCreate()
    {
        if (_data is null)
            return;
        m_TitleText.Text = Texts.Get($"piece.name.{_data.obid}");
        m_ImgChest.Sprite = SpritesManager.Instance.GetSpriteById(_data.obid);
        var sections = Sections(_data).ToList();
        m_Groups.Show(sections, (row, section) => row.Show(section.Title, section.Things, sections.Max(other => other.Things.Count()), sections.Count));
    }

    private static IEnumerable<(string Title, IEnumerable<(string Obid, string Chance)> Things)> Sections(MergeObject giver)
    {
        List<ChestGroup> groups = [.. ChestContents.Groups(giver)];
        foreach (ChestGroup group in groups)
        {
            string amount = group.Min == group.Max ? $"{group.Max}" : $"{group.Min}~{group.Max}";
            yield return ($"{GetIntro(group.Id)}, {amount}", group.Weights.Keys.Select(obid => (obid, $"{group.Percent(obid)}%")));
        }
        // A missing keepsake drops in place of a higher one that was drawn, so it has no weight of its own.
        List<string> standIns = [.. ChestContents.Possible(giver).Except(groups.SelectMany(group => group.Weights.Keys))];
        if (standIns.Count > 0)
            yield return (Texts.Get("chest.holds.instead"), standIns.Select(obid => (obid, "")));
    }
}
