using Engine.Assets;
using Quillmere.Content.Check;
using Quillmere.Content.Pictures;
using Quillmere.Content.Tables;

namespace Quillmere.Content;

/// <summary>The command "pack": a misspelt name stops it, and with it the build.</summary>
internal static class PackCommand
{
    /// <summary>A published game has a key of its own, which stands in no file of the checkout.</summary>
    private const string OwnKey = "QUILLMERE_TABLE_KEY";

    /// <returns>The program's exit code.</returns>
    public static int Run(Checkout checkout, TextWriter output)
    {
        try
        {
            // Templates can only be checked when there are pictures.
            PicturePacker.Pack(checkout.Content, checkout.Packed);
            // While anything is wrong, the game keeps the last good content.
            if (CheckCommand.Run(checkout, output, withNotes: false) is > 0 and int failed)
                return failed;
            TablePacker.Pack(checkout.Content, checkout.Packed, Environment.GetEnvironmentVariable(OwnKey));
            FilePacker.Pack(checkout.Content, checkout.Packed);
            TemplateCheck.WriteSchema(checkout);
            return 0;
        }
        catch (ContentException error)
        {
            output.WriteLine(error.Message);
            return 1;
        }
    }
}
