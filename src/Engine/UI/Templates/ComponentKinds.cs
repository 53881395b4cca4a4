using System.Reflection;

namespace Engine.UI;

/// <summary>All classes of components, of the engine and of the game, by name.</summary>
internal sealed class ComponentKinds
{
    private static readonly Lock CurrentLock = new();
    private static ComponentKinds? _current;

    private readonly int _assemblies;
    private readonly ILookup<string, Type> _types;
    private readonly Dictionary<Type, ComponentKind> _kinds = [];

    private ComponentKinds(IReadOnlyCollection<Assembly> loaded)
    {
        _assemblies = loaded.Count;
        _types = loaded.Where(MayHaveComponents).SelectMany(assembly => assembly.GetTypes()).Where(ComponentKind.IsOne).ToLookup(type => type.Name);
    }

    /// <summary>Those of all assemblies that are loaded by now. Classes stay as they are, so all games of a process share them.</summary>
    public static ComponentKinds Current
    {
        get
        {
            Assembly[] loaded = AppDomain.CurrentDomain.GetAssemblies();
            lock (CurrentLock)
            {
                if (_current is null || _current._assemblies != loaded.Length)
                    _current = new ComponentKinds(loaded);
                return _current;
            }
        }
    }

    public IEnumerable<string> Names => _types.Select(group => group.Key);

    /// <summary>All classes of this name; a template can use it if there is exactly one.</summary>
    public IReadOnlyList<Type> Find(string name) => [.. _types[name]];

    public ComponentKind Of(Type type)
    {
        lock (_kinds)
        {
            if (!_kinds.TryGetValue(type, out ComponentKind? kind))
                _kinds[type] = kind = new ComponentKind(type);
            return kind;
        }
    }

    private static bool MayHaveComponents(Assembly assembly)
    {
        Assembly engine = typeof(Component).Assembly;
        return assembly == engine || Array.Exists(assembly.GetReferencedAssemblies(), reference => reference.Name == engine.GetName().Name);
    }
}
