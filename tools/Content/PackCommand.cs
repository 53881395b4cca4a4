using Engine.Assets;
using Quillmere.Content.Check;
using Quillmere.Content.Pictures;
using Quillmere.Content.Tables;
using Quillmere.Tables;

namespace Quillmere.Content;

/// <summary>The command "pack".</summary>
internal static class PackCommand
{
    /// <summary>A published game has a key of its own, which stands in no file of the checkout.</summary>
    private const string OwnKey = "QUILLMERE_TABLE_KEY";

    /// <returns>The program's exit code.</returns>
    public static int Run(Checkout checkout, TextWriter output)
    {
        try
        {
            TablePacker.Pack(checkout.Content, checkout.Packed, Environment.GetEnvironmentVariable(OwnKey));
            FilePacker.Pack(checkout.Content, checkout.Packed);
            PicturePacker.Pack(checkout.Content, checkout.Packed);

            // Templates are not packed, but a build that went well should mean that the game can read them.
            Mistakes mistakes = new();
            TemplateCheck.Run(checkout, mistakes);
            if (mistakes.All.Count == 0)
                TemplateCheck.WriteSchema(checkout);
            return CheckCommand.Tell(mistakes, output);
        }
        catch (ContentException error)
        {
            output.WriteLine(error.Message);
            return 1;
        }
    }
}
