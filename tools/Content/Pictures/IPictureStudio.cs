namespace Quillmere.Content.Pictures;

/// <summary>What the painter asks of the program that paints.</summary>
internal interface IPictureStudio
{
    /// <param name="job">One of the studio's jobs.</param>
    /// <param name="names">The pictures wanted, by the names that the studio gives them; null: all of the job.</param>
    /// <param name="output">Gets the pictures and the lists with their measures.</param>
    void Paint(string job, IReadOnlyCollection<string>? names, string output);
}
