/*
 * Turns the command line into the demos and languages to paint. Read works through the arguments
 * from front to back, and Known checks each name on the way. The first mistake ends the reading
 * with a FormatException, whose message Program prints before it returns NotUnderstood.
 */
using Engine.Assets;
using Quillmere.Demos;

namespace Quillmere.DemoPictures;

/// <summary>Which demos are to be painted, and in which languages.</summary>
internal sealed record Request(IReadOnlyList<string> Demos, IReadOnlyList<string> Languages)
{
    /// <summary>German has the longest words, and Chinese a font of its own.</summary>
    private static readonly string[] UsualLanguages = ["English", "German", "Simplified"];

    public static string Help => $"""
        tools/pictures [DEMO …] [--language NAME] … [--all-languages]

        Paints the beginning and each step of the demos; without a name, of all demos.
        The languages are {string.Join(", ", UsualLanguages)}, unless others are asked for.

        Languages: {string.Join(", ", Texts.Languages)}
        Demos: {string.Join(", ", AllDemos.Names)}
        """;

    /// <exception cref="FormatException">An option, a demo or a language is unknown.</exception>
    public static Request Read(IEnumerable<string> arguments)
    {
        List<string> demos = [];
        List<string> languages = [];
        // A queue lets an option take the argument behind it: "--language German" uses up two in
        // one round.
        var waiting = new Queue<string>(arguments);
        while (waiting.TryDequeue(out string? argument))
        {
            if (argument == "--all-languages")
                languages.AddRange(Texts.Languages);
            else if (argument == "--language")
                languages.Add(Known("language", waiting.TryDequeue(out string? name) ? name : "", Texts.Languages));
            else if (argument.StartsWith('-'))
                throw new FormatException($"There is no option \"{argument}\".\n\n{Help}");
            else
                demos.Add(Known("demo", argument, AllDemos.Names));
        }
        // No demo named means all of them, but no language only the usual ones. Repeated demos
        // must go, because painters on two threads would delete and write pictures in the same
        // folder.
        return new Request(demos.Count > 0 ? [.. demos.Distinct()] : [.. AllDemos.Names], languages.Count > 0 ? [.. languages.Distinct()] : UsualLanguages);
    }

    /// <summary>
    /// Hands the name back so that the check can stand inside Add; an unknown one throws before it
    /// reaches the list.
    /// </summary>
    private static string Known(string kind, string name, IEnumerable<string> names) =>
        names.Contains(name) ? name : throw new FormatException($"There is no {kind} \"{name}\"; near it: {NearNames.To(name, names)}.");
}
