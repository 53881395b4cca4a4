using Quillmere.Content.Pictures;

string checkout = Environment.CurrentDirectory;
string content = Path.Combine(checkout, "content");
switch (args)
{
    case ["pack"]:
        PicturePacker.Pack(content, Path.Combine(checkout, "artifacts", "content"));
        return 0;
    case ["take", string painted]:
        new Painter(Path.Combine(content, "pictures"), ArtKit.In(checkout)).TakeOver(painted, _ => true);
        return 0;
    default:
        Console.Error.WriteLine("content pack");
        return 1;
}
