using Quillmere.Content.Texts;
using Quillmere.Tables;

namespace Quillmere.Content.Check;

internal static class CheckCommand
{
    public static int Run(Checkout checkout, TextWriter output)
    {
        Mistakes mistakes = new();
        TextTable texts = TextTable.Read(checkout.Texts, "content/texts", mistakes);
        GameContent.Read(checkout.Tables, "content/tables", texts.Keys, mistakes).Check();
        TemplateCheck.Run(checkout, mistakes);
        return Tell(mistakes, output);
    }

    /// <returns>The program's exit code.</returns>
    public static int Tell(Mistakes mistakes, TextWriter output)
    {
        foreach (Mistake mistake in mistakes.All)
            output.WriteLine(mistake);
        return mistakes.All.Count > 0 ? 1 : 0;
    }
}
