using System.Numerics;

namespace Engine.Assets;

/// <summary>One texture of the packed pictures.</summary>
/// <param name="File">Beside the index.</param>
/// <param name="Width">In pixels.</param>
/// <param name="Height">In pixels.</param>
/// <param name="Repeats">May be drawn with coordinates beyond 1.</param>
internal sealed record PageEntry(string File, int Width, int Height, bool Repeats);

/// <summary>One packed picture: the measures of a <see cref="Sprite"/>, and where it lies.</summary>
/// <param name="Name">Unique in the whole game.</param>
/// <param name="Folder">As <see cref="Sprites.InFolder"/> knows it.</param>
/// <param name="Page">Index of its page.</param>
/// <param name="Place">Upper left corner of the shown part on the page, in pixels.</param>
internal sealed record PictureEntry(string Name, string Folder, int Page, Vector2 Place)
{
    public Vector2 Pixels { get; init; }

    public Rect Shown { get; init; }

    public float PixelsPerUnit { get; init; } = 1;

    public Sides Border { get; init; }

    public Sides Outside { get; init; }

    public Vector2? Foot { get; init; }

    public Rect Body { get; init; }
}

/// <summary>The list of all packed pictures. The game reads it at the start and the pages when it needs them.</summary>
internal sealed record PictureIndex(IReadOnlyList<PageEntry> Pages, IReadOnlyList<PictureEntry> Pictures)
{
    /// <summary>From the content folder on.</summary>
    public const string Folder = "pictures";

    private const string FileName = "index";
    private const int Version = 1;

    public static string PathIn(string contentFolder) => Path.Combine(contentFolder, Folder, FileName);

    public static PictureIndex Read(string contentFolder)
    {
        string path = PathIn(contentFolder);
        if (!File.Exists(path))
            throw new ContentException($"There are no packed pictures at {path}. Run the program \"content\" with \"pack\".");
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        if (reader.ReadInt32() != Version)
            throw new ContentException($"{path} was packed for another version of the game. Run the program \"content\" with \"pack\".");

        var pages = new PageEntry[reader.ReadInt32()];
        for (int i = 0; i < pages.Length; i++)
            pages[i] = new PageEntry(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean());
        var pictures = new PictureEntry[reader.ReadInt32()];
        for (int i = 0; i < pictures.Length; i++)
            pictures[i] = ReadPicture(reader);
        return new PictureIndex(pages, pictures);
    }

    public byte[] ToBytes()
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(Version);
        writer.Write(Pages.Count);
        foreach (PageEntry page in Pages)
        {
            writer.Write(page.File);
            writer.Write(page.Width);
            writer.Write(page.Height);
            writer.Write(page.Repeats);
        }
        writer.Write(Pictures.Count);
        foreach (PictureEntry picture in Pictures)
            Write(writer, picture);
        return memory.ToArray();
    }

    private static PictureEntry ReadPicture(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadString(), reader.ReadInt32(), ReadPoint(reader))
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
        writer.Write(picture.Page);
        Write(writer, picture.Place);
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
