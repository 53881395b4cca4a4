using System.Diagnostics;
using System.Reflection;
using Benchmarks;

// Templates find components only in loaded assemblies, and precompiled code would load the game's only at its first call.
Assembly.Load(typeof(Init).Assembly.GetName());

switch (args)
{
    case ["trial", "lesson"]:
        OneCoreBenchmark.Try();
        return;
    case ["trial", "memory", string island]:
        MemoryBenchmark.Try(island);
        return;
    case ["trial", string scene, string distance]:
        SceneBenchmark.Try(scene, distance);
        return;
}

// Each class with a name that ends in "Benchmark" prints its own table. Without a name all of them run.
string which = args.FirstOrDefault("");
Type[] chosen =
[
    .. Assembly.GetExecutingAssembly().GetTypes()
        .Where(type => type.Name.EndsWith("Benchmark", StringComparison.Ordinal) && type.Name.StartsWith(which, StringComparison.OrdinalIgnoreCase))
        .OrderBy(type => type.Name),
];
if (chosen is [Type only])
{
    only.GetMethod("Run", BindingFlags.Public | BindingFlags.Static)!.Invoke(null, null); // Each of them has it.
    return;
}

// Each runs in a process of its own, because after another one has warmed up the runtime, a start would measure ten times too fast.
foreach (Type benchmark in chosen)
{
    using Process program = Process.Start("dotnet", [benchmark.Assembly.Location, benchmark.Name]);
    program.WaitForExit();
    if (program.ExitCode != 0)
        Environment.ExitCode = program.ExitCode;
}
