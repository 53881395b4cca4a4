using Microsoft.CodeAnalysis;

namespace Engine.Build;

/// <summary>The classes of components that the compiler sees, by the name that templates use. Equal if nothing was added or renamed.</summary>
internal sealed class ComponentNames : IEquatable<ComponentNames>
{
    public const string Component = "Engine.Component";

    private readonly SortedDictionary<string, string> _types = new(StringComparer.Ordinal);

    private ComponentNames()
    {
    }

    public IEnumerable<string> Names => _types.Keys;

    public static ComponentNames In(Compilation compilation)
    {
        var names = new ComponentNames();
        if (compilation.GetTypeByMetadataName(Component) is { } component)
        {
            names.Collect(component.ContainingAssembly.GlobalNamespace, component);
            names.Collect(compilation.Assembly.GlobalNamespace, component);
        }
        return names;
    }

    /// <summary>The whole name of a class; null if there is none.</summary>
    public string? Find(string name) => _types.TryGetValue(name, out string type) ? type : null;

    public bool Equals(ComponentNames? other) => other is not null && _types.SequenceEqual(other._types);

    public override bool Equals(object? obj) => Equals(obj as ComponentNames);

    public override int GetHashCode() => _types.Count;

    private void Collect(INamespaceOrTypeSymbol inside, INamedTypeSymbol component)
    {
        foreach (INamespaceOrTypeSymbol member in inside.GetMembers().OfType<INamespaceOrTypeSymbol>())
        {
            if (member is INamedTypeSymbol type && IsOne(type, component))
                _types[type.Name] = type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
            Collect(member, component);
        }
    }

    private static bool IsOne(INamedTypeSymbol type, INamedTypeSymbol component)
    {
        for (INamedTypeSymbol? at = type.BaseType; at is not null; at = at.BaseType)
        {
            if (SymbolEqualityComparer.Default.Equals(at, component))
                return true;
        }
        return false;
    }
}
