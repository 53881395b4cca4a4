using Quillmere.Content.Pictures;

string checkout = Environment.CurrentDirectory;
string content = Path.Combine(checkout, "content");
switch (args)
{
    case ["pack"]:
        PicturePacker.Pack(content, Path.Combine(checkout, "artifacts", "content"));
        return 0;
    case ["paint", .. string[] names]:
        return PaintCommand.Run(checkout, names, Console.Out);
    default:
        Console.Error.WriteLine("content pack, content paint");
        return 1;
}
