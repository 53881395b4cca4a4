namespace Quillmere.Content.Pictures;

/// <summary>Keeps the finished pictures in step with their recipes.</summary>
/// <param name="pictures">The folder of the finished pictures.</param>
/// <param name="kit">What they are painted with.</param>
public sealed class Painter(string pictures, ArtKit kit)
{
    private readonly PictureKeys _keys = new(kit);

    /// <summary>Takes pictures that the studio has painted into the folder and the list.</summary>
    /// <param name="painted">The studio's output folder.</param>
    /// <param name="isWanted">By name; the others stay as they are.</param>
    public void TakeOver(string painted, Func<string, bool> isWanted)
    {
        Dictionary<string, PictureRecord> list = PictureList.Load(pictures).ToDictionary(record => record.Name);
        PaintedPicture[] found = [.. KitOutput.Read(painted).Where(picture => isWanted(picture.Record.Name)).Select(InItsFolder)];
        foreach (PictureRecord record in found.AsParallel().Select(picture => FinishedFile.Write(picture, pictures)))
            list[record.Name] = record with { Key = _keys.Of(record.Name, record.Folder) };
        PictureList.Save(pictures, new MeetingOrder(kit).Sort(list.Values));
    }

    /// <summary>Where the table of recipes names a folder, the game looks there.</summary>
    private PaintedPicture InItsFolder(PaintedPicture picture) =>
        picture with { Record = picture.Record with { Folder = _keys.FolderOf(picture.Record.Name, picture.Record.Folder) } };
}
