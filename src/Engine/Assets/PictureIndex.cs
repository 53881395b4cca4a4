using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Assets;

/// <summary>One packed <see cref="Patch"/>.</summary>
/// <param name="File">Beside the index.</param>
/// <param name="Shown">Which pixels of its picture it holds.</param>
/// <param name="Solid">Where it is opaque.</param>
internal sealed record PatchEntry(string File, Rect Shown, SolidPart? Solid = null)
{
    /// <summary>Pixels that the file holds at least on each side of what is shown: half a pixel of a page's smallest copy, which is as far as drawing reaches.</summary>
    public const int Gutter = 4;

    /// <summary>Sizes and places are multiples of this, so that no pixel of the smallest copy belongs to two patches.</summary>
    private const int Step = 2 * Gutter;

    /// <summary>Of what the file holds.</summary>
    public int Width => WithGutters(Shown.Width);

    public int Height => WithGutters(Shown.Height);

    private static int WithGutters(float length) => ((int)length + (2 * Gutter) + Step - 1) / Step * Step;
}

/// <summary>One packed picture: the measures of a <see cref="Sprite"/>, and its pixels.</summary>
/// <param name="Name">Unique in the whole game.</param>
/// <param name="Folder">As <see cref="Sprites.InFolder"/> knows it.</param>
/// <param name="Family">With which others it shares pages.</param>
/// <param name="Patches">All of it that is not empty.</param>
internal sealed record PictureEntry(string Name, string Folder, PageFamily Family, IReadOnlyList<PatchEntry> Patches)
{
    public Vector2 Pixels { get; init; }

    public Rect Shown { get; init; }

    public float PixelsPerUnit { get; init; } = 1;

    public Sides Border { get; init; }

    public Sides Outside { get; init; }

    public Vector2? Foot { get; init; }

    public Rect Body { get; init; }
}

/// <summary>The list of all packed pictures. The game reads it at the start and their pixels when it needs them.</summary>
internal sealed record PictureIndex(IReadOnlyList<PictureEntry> Pictures)
{
    /// <summary>From the content folder on.</summary>
    public const string Folder = "pictures";

    private const string FileName = "index";
    private const int Version = 2;

    public static string PathIn(string contentFolder) => Path.Combine(contentFolder, Folder, FileName);

    public static PictureIndex Read(string contentFolder)
    {
        string path = PathIn(contentFolder);
        if (!File.Exists(path))
            throw new ContentException($"There are no packed pictures at {path}. Run the program \"content\" with \"pack\".");
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        if (reader.ReadInt32() != Version)
            throw new ContentException($"{path} was packed for another version of the game. Run the program \"content\" with \"pack\".");

        var pictures = new PictureEntry[reader.ReadInt32()];
        for (int i = 0; i < pictures.Length; i++)
            pictures[i] = ReadPicture(reader);
        return new PictureIndex(pictures);
    }

    public byte[] ToBytes()
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(Version);
        writer.Write(Pictures.Count);
        foreach (PictureEntry picture in Pictures)
            Write(writer, picture);
        return memory.ToArray();
    }

    private static PictureEntry ReadPicture(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadString(), (PageFamily)reader.ReadByte(), ReadPatches(reader))
        {
            Pixels = ReadPoint(reader),
            Shown = ReadRect(reader),
            PixelsPerUnit = reader.ReadSingle(),
            Border = ReadSides(reader),
            Outside = ReadSides(reader),
            Foot = reader.ReadBoolean() ? ReadPoint(reader) : null,
            Body = ReadRect(reader),
        };

    private static void Write(BinaryWriter writer, PictureEntry picture)
    {
        writer.Write(picture.Name);
        writer.Write(picture.Folder);
        writer.Write((byte)picture.Family);
        writer.Write(picture.Patches.Count);
        foreach (PatchEntry patch in picture.Patches)
            Write(writer, patch);
        Write(writer, picture.Pixels);
        Write(writer, picture.Shown);
        writer.Write(picture.PixelsPerUnit);
        Write(writer, picture.Border);
        Write(writer, picture.Outside);
        writer.Write(picture.Foot is not null);
        if (picture.Foot is Vector2 foot)
            Write(writer, foot);
        Write(writer, picture.Body);
    }

    private static PatchEntry[] ReadPatches(BinaryReader reader)
    {
        var patches = new PatchEntry[reader.ReadInt32()];
        for (int i = 0; i < patches.Length; i++)
            patches[i] = new PatchEntry(reader.ReadString(), ReadRect(reader), ReadSolid(reader));
        return patches;
    }

    private static SolidPart? ReadSolid(BinaryReader reader)
    {
        var bands = new (short Left, short Right)[reader.ReadInt32()];
        reader.ReadExactly(MemoryMarshal.AsBytes(bands.AsSpan()));
        return bands.Length == 0 ? null : new SolidPart(bands);
    }

    private static void Write(BinaryWriter writer, PatchEntry patch)
    {
        writer.Write(patch.File);
        Write(writer, patch.Shown);
        (short Left, short Right)[] bands = patch.Solid?.Bands ?? [];
        writer.Write(bands.Length);
        writer.Write(MemoryMarshal.AsBytes(bands.AsSpan()));
    }

    private static Vector2 ReadPoint(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    private static Rect ReadRect(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    private static Sides ReadSides(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    private static void Write(BinaryWriter writer, Vector2 point)
    {
        writer.Write(point.X);
        writer.Write(point.Y);
    }

    private static void Write(BinaryWriter writer, Rect rect)
    {
        writer.Write(rect.X);
        writer.Write(rect.Y);
        writer.Write(rect.Width);
        writer.Write(rect.Height);
    }

    private static void Write(BinaryWriter writer, Sides sides)
    {
        writer.Write(sides.Left);
        writer.Write(sides.Top);
        writer.Write(sides.Right);
        writer.Write(sides.Bottom);
    }
}
