/*
 * Runs one of the commands on the checkout around the current directory and returns the command's
 * result as the exit code. The checkout is looked for before the arguments are read, so outside of
 * one even a wrong command gets that message and not the usage.
 */
using Quillmere.Content.Check;
using Quillmere.Content.Pictures;

namespace Quillmere.Content;

/// <summary>Turns what people write and paint into what the game reads.</summary>
internal static class Program
{
    private const string Usage = """
        content paint [PICTURE …] paints what changed, or the pictures named
        content check             looks for mistakes in everything that people edit
        content pack              makes what the game reads
        """;

    private static int Main(string[] arguments)
    {
        if (Checkout.Around(Environment.CurrentDirectory) is not { } checkout)
        {
            Console.Error.WriteLine("This folder lies in no checkout of the game. Go there first.");
            return 2;
        }
        switch (arguments)
        {
            // "paint" alone gives an empty array of names. The other commands match only without
            // further arguments: "pack A4" ends at the usage.
            case ["paint", .. string[] names]:
                return PaintCommand.Run(checkout.Root, names, Console.Out);
            case ["check"]:
                return CheckCommand.Run(checkout, Console.Out);
            case ["pack"]:
                return PackCommand.Run(checkout, Console.Out);
            default:
                Console.Error.WriteLine(Usage);
                return 2;
        }
    }
}
