using StbImageWriteSharp;

namespace Engine;

/// <summary>What the window showed.</summary>
/// <param name="Width">Pixels.</param>
/// <param name="Height">Pixels.</param>
/// <param name="Rgba">Four bytes a pixel, the upper row first.</param>
public sealed record Picture(int Width, int Height, byte[] Rgba)
{
    /// <summary>Writes a PNG file; its folder is made if need be.</summary>
    public void Save(string file)
    {
        new FileInfo(file).Directory?.Create();
        using FileStream stream = File.Create(file);
        WritePng(stream);
    }

    public void WritePng(Stream to) => new ImageWriter().WritePng(Rgba, Width, Height, ColorComponents.RedGreenBlueAlpha, to);
}
