namespace Quillmere;

/// <summary>The first fog areas, on which the arrows for beginners depend.</summary>
internal static class LessonAreas
{
    public const string Meadow = "Fog 2_1";
    public const string Beach = "Fog 3_1";
    public const string Hill = "Fog 4_1";

    /// <summary>The first pack of seeds lies here.</summary>
    public const string OfPack = "Fog 5_1";
}
