using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>One kind of piece in an exchange, with its number.</summary>
public sealed class ExchangeItem : Component
{
    public required Image Picture { get; init; }

    public required Label Number { get; init; }

    /// <summary>Is seen when a need is met.</summary>
    public required SceneObject Hook { get; init; }

    /// <summary>Shows how many of each the island holds. Boxes that are left over are hidden.</summary>
    public static void ShowNeeds(IReadOnlyList<ExchangeItem> boxes, IEnumerable<(string Obid, int Amount)> needs) => Fill(boxes, needs, (box, obid, amount) =>
    {
        int have = LandManager.Instance.GetPieceNumByObid(obid);
        box.Hook.Active = have >= amount;
        box.Number.Text = have >= amount ? $"{have}/{amount}" : $"<color=#fe3a5a>{have}</color>/{amount}";
    });

    public static void ShowResults(IReadOnlyList<ExchangeItem> boxes, IEnumerable<(string Obid, int Amount)> results) =>
        Fill(boxes, results, (box, _, amount) => box.Number.Text = $"{amount}");

    private static void Fill(IReadOnlyList<ExchangeItem> boxes, IEnumerable<(string Obid, int Amount)> pieces, Action<ExchangeItem, string, int> count)
    {
        List<(string Obid, int Amount)> shown = [.. pieces];
        foreach ((int i, ExchangeItem box) in boxes.Index())
        {
            box.Active = i < shown.Count;
            if (!box.Active)
                continue;
            box.Picture.Sprite = SpritesManager.Instance.GetLandSpriteById(shown[i].Obid);
            count(box, shown[i].Obid, shown[i].Amount);
        }
    }
}
