using Quillmere.Content.Pictures;
using Quillmere.Content.Sounds;

string checkout = Environment.CurrentDirectory;
string content = Path.Combine(checkout, "content");
switch (args)
{
    case ["pack"]:
        string packed = Path.Combine(checkout, "artifacts", "content");
        PicturePacker.Pack(content, packed);
        SoundPacker.Pack(content, packed);
        return 0;
    case ["paint", .. string[] names]:
        return PaintCommand.Run(checkout, names, Console.Out);
    default:
        Console.Error.WriteLine("content pack, content paint");
        return 1;
}
