using Microsoft.CodeAnalysis;

namespace Engine.Build;

/// <summary>The classes of components that the compiler sees, by the name that templates use. Equal if nothing was added or renamed.</summary>
internal sealed class ComponentNames : IEquatable<ComponentNames>
{
    public const string Component = "Engine.Component";

    private readonly SortedDictionary<string, ComponentClass> _types = new(StringComparer.Ordinal);

    private ComponentNames()
    {
    }

    public IEnumerable<string> Names => _types.Keys;

    public static ComponentNames In(Compilation compilation)
    {
        var names = new ComponentNames();
        if (compilation.GetTypeByMetadataName(Component) is { } component)
        {
            IAssemblySymbol engine = component.ContainingAssembly;
            names.Collect(engine.GlobalNamespace);
            foreach (IAssemblySymbol other in compilation.SourceModule.ReferencedAssemblySymbols.Append(compilation.Assembly))
            {
                if (other.Modules.Any(module => module.ReferencedAssemblies.Contains(engine.Identity)))
                    names.Collect(other.GlobalNamespace);
            }
        }
        return names;
    }

    /// <summary>Null if there is none of this name.</summary>
    public ComponentClass? Find(string name) => _types.TryGetValue(name, out ComponentClass type) ? type : null;

    public bool Equals(ComponentNames? other) => other is not null && _types.SequenceEqual(other._types);

    public override bool Equals(object? obj) => Equals(obj as ComponentNames);

    public override int GetHashCode() => _types.Count;

    private void Collect(INamespaceOrTypeSymbol inside)
    {
        foreach (INamespaceOrTypeSymbol member in inside.GetMembers().OfType<INamespaceOrTypeSymbol>())
        {
            if (member is INamedTypeSymbol { IsAbstract: false } type && IsOne(type, Component))
            {
                _types[type.Name] = new ComponentClass(
                    type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat),
                    type.ContainingNamespace.IsGlobalNamespace ? null : type.ContainingNamespace.ToDisplayString(),
                    type.AllInterfaces.Any(face => face.Name == "IViewPart"),
                    IsOne(type, "Quillmere.UIRow"),
                    ViewClass.Handlers.FirstOrDefault(widget => IsOne(type, "Engine.UI." + widget.Key)).Value);
            }
            Collect(member);
        }
    }

    private static bool IsOne(INamedTypeSymbol type, string baseClass)
    {
        for (INamedTypeSymbol? at = type; at is not null; at = at.BaseType)
        {
            if (baseClass.EndsWith(at.Name, StringComparison.Ordinal) && at.ToDisplayString() == baseClass)
                return true;
        }
        return false;
    }
}

/// <param name="FullName">As generated code writes it.</param>
/// <param name="Namespace">Null for the global one.</param>
/// <param name="IsPart">A view on its element is its own, not that of a window.</param>
/// <param name="IsRow">In a view it is the sample of a list.</param>
/// <param name="Handler">The method of a window that hears of it; null if the player cannot use it.</param>
internal sealed record ComponentClass(string FullName, string? Namespace, bool IsPart, bool IsRow, string? Handler);
