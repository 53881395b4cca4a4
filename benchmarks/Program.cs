using System.Diagnostics;
using System.Reflection;
using Benchmarks;

// Templates know the components of what is loaded, and machine code loads the game only when it is first called.
Assembly.Load(typeof(Init).Assembly.GetName());

if (args is ["trial", string scene, string distance])
{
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

// Each in a program of its own: what a player waits for at the start would be ten times as fast after another has run.
foreach (Type benchmark in chosen)
{
    using Process program = Process.Start("dotnet", [benchmark.Assembly.Location, benchmark.Name]);
    program.WaitForExit();
    if (program.ExitCode != 0)
        Environment.ExitCode = program.ExitCode;
}
