using Microsoft.CodeAnalysis;

namespace Engine.Build;

/// <summary>A controller that is named like a member of <c>ModuleEnum</c>, with the <c>Create</c> that the window manager calls.</summary>
internal sealed record NumberedWindow(IFieldSymbol Number, IMethodSymbol Create)
{
    public const string Numbers = "Quillmere.ModuleEnum";

    public INamedTypeSymbol Controller => Create.ContainingType;

    /// <summary>The name of its method in <c>Windows</c>: "CompleteNow" for UICompleteNowLogic.</summary>
    public string ShortName
    {
        get
        {
            string name = Controller.Name;
            if (name.StartsWith("UI", StringComparison.Ordinal))
                name = name.Substring("UI".Length);
            return name.EndsWith("Logic", StringComparison.Ordinal) ? name.Substring(0, name.Length - "Logic".Length) : name;
        }
    }

    /// <summary>In the order of their numbers. A number whose controller is not written yet is left out.</summary>
    public static IEnumerable<NumberedWindow> All(INamedTypeSymbol numbers)
    {
        ILookup<string, INamedTypeSymbol> types = TypesIn(numbers.ContainingAssembly.GlobalNamespace).ToLookup(type => type.Name);
        return from number in numbers.GetMembers().OfType<IFieldSymbol>()
               from create in types[number.Name].SelectMany(type => type.GetMembers("Create")).OfType<IMethodSymbol>()
               where create is { IsStatic: true, DeclaredAccessibility: Accessibility.Public }
               select new NumberedWindow(number, create);
    }

    private static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceSymbol space) =>
        space.GetTypeMembers().Concat(space.GetNamespaceMembers().SelectMany(TypesIn));
}
