using System.Reflection;
using Benchmarks;

if (args is ["trial", string scene, string distance])
{
    SceneBenchmark.Try(scene, distance);
    return;
}

// Each class with a name that ends in "Benchmark" prints its own table. Without a name all of them run.
string which = args.FirstOrDefault("");
foreach (Type benchmark in Assembly.GetExecutingAssembly().GetTypes().Where(type => type.Name.EndsWith("Benchmark", StringComparison.Ordinal)).OrderBy(type => type.Name))
{
    if (which.Length == 0 || benchmark.Name.StartsWith(which, StringComparison.OrdinalIgnoreCase))
        benchmark.GetMethod("Run", BindingFlags.Public | BindingFlags.Static)!.Invoke(null, null);
}
