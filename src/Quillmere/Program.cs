using Engine;
using Engine.Assets;
using Engine.Backends;

namespace Quillmere;

internal static class Program
{
    public const int Succeeded = 0;
    public const int Failed = 1;
    private const int NotUnderstood = 2;

    /// <summary>Reads the options and plays until the game is over. Says in a sentence what keeps it from starting.</summary>
    /// <param name="arguments">Of the command line.</param>
    /// <param name="options">Takes them.</param>
    /// <param name="play">Plays one game, and returns what the program tells the system; null: the game wants to start anew.</param>
    /// <returns>What the program tells the system.</returns>
    public static int Run(string[] arguments, Options options, Func<int?> play)
    {
        try
        {
            options.Read(arguments);
        }
        catch (FormatException error)
        {
            Complain(error.Message, error.Message);
            return NotUnderstood;
        }
        if (options.WantsHelp)
        {
            Console.WriteLine(options.Help);
            return Succeeded;
        }
        try
        {
            while (true)
            {
                if (play() is { } result)
                    return result;
            }
        }
        catch (Exception error)
        {
            bool isExpected = error is NoWindowException or ContentException;
            Complain(isExpected ? error.Message : error.ToString(), error.Message);
            return Failed;
        }
    }

    /// <param name="text">For the error stream.</param>
    /// <param name="sentence">For a player, who has no console in which he could read that.</param>
    private static void Complain(string text, string sentence)
    {
        Console.Error.WriteLine(text);
        bool isInCheckout = GameFolders.Find("", AppContext.BaseDirectory).Source is not null;
        if (!isInCheckout)
            DesktopBackend.ShowBox(RunningGame.Title, sentence);
    }

    private static int Main(string[] arguments)
    {
        var options = new Options();
        return Run(arguments, options, () =>
        {
            using var game = new RunningGame(options);
            game.Begin();
            while (game.Frame())
            {
            }
            return game.WantsRestart ? null : Succeeded;
        });
    }
}
