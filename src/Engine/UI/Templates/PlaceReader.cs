using System.Numerics;

namespace Engine.UI;

/// <summary>Reads the attributes that say where an object stands and how large it is.</summary>
internal sealed class PlaceReader(ValueReader values, ICollection<TemplateError> errors)
{
    /// <param name="all">With those of the style.</param>
    /// <param name="own">Those that the object itself has.</param>
    /// <param name="pictureSize">For an object without a size of its own.</param>
    public PlacePlan Read(Dictionary<string, Written> all, Dictionary<string, Written> own, Vector2 pictureSize)
    {
        Anchor anchor = values.Read(all, "anchor", Anchor.Middle);
        Refuse("size", anchor.IsWide && anchor.IsHigh, "it stretches both ways, so its size comes from its parent; write a margin");
        Refuse("margin", !anchor.IsWide && !anchor.IsHigh, "a margin needs an anchor that stretches: wide, high or fill");
        Refuse("fit", all.TryGetValue("fit", out Written? fit) && ((anchor.IsWide && fit.Value.Contains("width")) || (anchor.IsHigh && fit.Value.Contains("height"))), "it cannot fit its content and also stretch with its parent");

        return PlacePlan.For(
            anchor,
            values.Read<Vector2?>(all, "pivot", null),
            values.Read(all, "at", Vector2.Zero),
            values.Read(all, "size", pictureSize),
            values.Read(all, "margin", default(Sides))) with
        {
            Scale = values.Read(all, "scale", Vector2.One),
            Turn = values.Read(all, "turn", 0f),
            Order = values.Read(all, "order", 0),
        };

        // A style may bring more than this object needs; what stands on the object itself has to count.
        void Refuse(string name, bool isWrong, string why)
        {
            if (isWrong && own.TryGetValue(name, out Written? written))
                errors.Add(written.Error(why));
        }
    }
}
