using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Every demo of this project, by the name of its class without "Demo".</summary>
public static class AllDemos
{
    private const string Ending = nameof(Demo);

    private static readonly Dictionary<string, Type> Types = typeof(AllDemos).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Demo)) && !type.IsAbstract)
        .ToDictionary(type => type.Name.EndsWith(Ending, StringComparison.Ordinal) ? type.Name[..^Ending.Length] : type.Name);

    public static IEnumerable<string> Names => Types.Keys.Order(StringComparer.Ordinal);

    /// <exception cref="ArgumentException">There is none of this name.</exception>
    public static Demo Make(string name) => Types.TryGetValue(name, out Type? type) && Activator.CreateInstance(type) is Demo demo
        ? demo
        : throw new ArgumentException($"There is no demo \"{name}\"; near it: {NearNames.To(name, Types.Keys)}", nameof(name));
}
