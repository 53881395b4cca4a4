using Engine.Assets;
using Engine.Backends;

namespace Quillmere;

internal static class Program
{
    private const int Failed = 1;
    private const int NotUnderstood = 2;

    private static int Main(string[] arguments)
    {
        Options options;
        try
        {
            options = Options.Read(arguments);
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return NotUnderstood;
        }
        if (options.WantsHelp)
        {
            Console.WriteLine(Options.Help);
            return 0;
        }
        try
        {
            while (true)
            {
                using var game = new RunningGame(options);
                if (!game.Play())
                    return game.HasFailed ? Failed : 0;
            }
        }
        catch (Exception error) when (error is NoWindowException or ContentException)
        {
            Console.Error.WriteLine(error.Message);
            return Failed;
        }
    }
}
