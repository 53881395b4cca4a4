namespace Quillmere.Art;

/// <summary>The form of a crop's seed packet and of its pot. Crops whose fruits look alike in grey differ in it, or in how dark their tint is.</summary>
enum Vessel
{
    Plain,
    Round,
    Square,
}

/// <summary>What all pictures of one crop have in common.</summary>
/// <param name="IsPale">Its fruit is light, and needs a dark board behind it.</param>
sealed record Crop(string Name, uint Tint, Vessel Vessel, bool IsPale)
{
    static readonly Crop[] All =
    [
        new("wheat", 0xe8b83a, Vessel.Round, true),
        new("carrot", 0xff8a2a, Vessel.Plain, false),
        new("apple", 0xf0384a, Vessel.Plain, false),
        new("tomato", 0xf04a3a, Vessel.Round, false),
        new("strawberry", 0xff4a6a, Vessel.Square, false),
        new("corn", 0xffd03a, Vessel.Square, true),
        new("lemon", 0xffe04a, Vessel.Plain, true),
        new("grape", 0xdcc4ff, Vessel.Square, false),
        new("peach", 0xff9a7a, Vessel.Round, true),
        new("pineapple", 0x2f9a8a, Vessel.Plain, true),
        new("melon", 0x3f9548, Vessel.Square, true),
    ];

    public static Crop Of(string name) => All.FirstOrDefault(crop => crop.Name == name) ?? throw new RecipeException($"There is no crop '{name}'", name, All.Select(crop => crop.Name));
}
