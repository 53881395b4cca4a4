using System.Diagnostics;
using Engine;

namespace Quillmere.Tests;

/// <summary>A file of the content that was deleted or moved makes none newer, so the build compares the list of what it packed.</summary>
[Platform("Linux")]
public sealed class PackedContentTests
{
    [TestCase("cat", "kept", TestName = "the same files are there")]
    [TestCase("sed 1d", "", TestName = "a file came")]
    [TestCase("sed '$a ../../content/Gone.xml'", "", TestName = "a file went")]
    public void It_is_packed_anew_when_a_file_comes_or_goes(string edit, string expected)
    {
        string checkout = Path.GetDirectoryName(GameFolders.Find("", AppContext.BaseDirectory).Source)!; // Tests are built in one.
        string commands = $"""
            list=$(mktemp)
            {edit} artifacts/content/packed > $list
            tools/dotnet msbuild tools/Content/Content.csproj -target:SeeWhatCameOrWent -p:PackedStamp=$list -verbosity:quiet
            [ -e $list ] && echo kept
            rm -f $list
            """;
        using Process shell = Process.Start(new ProcessStartInfo("sh", ["-c", commands]) { WorkingDirectory = checkout, RedirectStandardOutput = true })!; // Only opening a document starts nothing.
        Assert.That(shell.StandardOutput.ReadToEnd().Trim(), Is.EqualTo(expected));
        shell.WaitForExit();
    }
}
