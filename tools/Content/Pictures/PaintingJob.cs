namespace Quillmere.Content.Pictures;

/// <summary>Which job of the studio paints a picture, and by which name the studio knows it there.</summary>
/// <param name="Name">Of the job.</param>
/// <param name="Picture">Null where a job always paints all it has, which takes a few seconds.</param>
internal readonly record struct PaintingJob(string Name, string? Picture)
{
    private const string Pieces = "pieces";
    private const string Variants = "variants";
    private const string Interface = "ui";

    /// <summary>Everything in the other jobs is made without a recipe, or beside those that have one.</summary>
    public bool FollowsRecipes => Name is Pieces or Variants or Interface;

    public static PaintingJob For(string name, string folder) => folder switch
    {
        PageFamilies.Island or PageFamilies.Holm => new PaintingJob("island", null),
        PageFamilies.Sea => new PaintingJob("sea", null),
        "Tiles" => new PaintingJob("tiles", null),
        "Effects" => new PaintingJob("effects", null),
        _ when PictureNames.IsGroundTile(name) => new PaintingJob("tiles", null),
        "UI" => new PaintingJob(Interface, name),
        _ when PictureNames.BaseOfSketch(name) is string finished => new PaintingJob(Variants, finished),
        _ when PictureNames.CastleOfSite(name) is string castle => new PaintingJob(Variants, castle),
        _ => new PaintingJob(Pieces, name),
    };
}
