/*
 * Runs the art studio as a "dotnet" process. Paint first builds the studio if a source file is
 * newer than the program, and looks at this only until it has succeeded once. Build and job both
 * go through the private Run, which waits for the end and throws on a failing exit code.
 */
using System.Diagnostics;
using Engine.Assets;

namespace Quillmere.Content.Pictures;

/// <summary>Builds the studio when its code changed, and runs its jobs.</summary>
internal sealed class ArtStudio(ArtKit kit, TextWriter log) : IPictureStudio
{
    private bool _isBuilt;

    public void Paint(string job, IReadOnlyCollection<string>? names, string output)
    {
        if (!_isBuilt && !IsFresh())
            Run("build", Path.Combine(kit.Folder, "studio"), "--configuration", "Release", "--verbosity", "quiet", "--nologo");
        // Stays false when the build throws, so the next call tries again.
        _isBuilt = true;
        // The names "a" and "b" become "^(a|b)$", which matches whole names only.
        string[] only = names is null ? [] : ["--only", $"^({string.Join('|', names)})$"];
        Run([kit.Program, job, "--design", kit.Design, "--out", output, .. only]);
    }

    private bool IsFresh() =>
        File.Exists(kit.Program)
        && Directory.EnumerateFiles(Path.Combine(kit.Folder, "studio"), "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc) < File.GetLastWriteTimeUtc(kit.Program);

    private void Run(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = kit.Folder, RedirectStandardOutput = true };
        using Process process = Process.Start(start) ?? throw new InvalidOperationException("The program \"dotnet\" could not be started.");
        // Reading must come before waiting: a process whose output pipe is full would never end.
        log.Write(process.StandardOutput.ReadToEnd());
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new ContentException("The art studio has stopped, and no picture has changed.");
    }
}
