using System.Reflection;
using System.Text.Json;

namespace Engine.UI;

/// <summary>A class of components as templates see it: how one is made, and which attributes it has.</summary>
internal sealed class ComponentKind
{
    private readonly ConstructorInvoker _constructor;

    public ComponentKind(Type type)
    {
        Type = type;
        _constructor = ConstructorInvoker.Create(type.GetConstructor(Type.EmptyTypes)!);
        Members = MembersOf(type);
        Required = [.. Members.Where(member => member.Value.IsRequired).Select(member => member.Key)];
    }

    public Type Type { get; }

    /// <summary>By the name of their attribute.</summary>
    public IReadOnlyDictionary<string, ComponentMember> Members { get; }

    /// <summary>The attributes that every template must set: those of the members that are <c>required</c>.</summary>
    public IReadOnlyList<string> Required { get; }

    public static bool IsOne(Type type) =>
        type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType
        && !typeof(Transform).IsAssignableFrom(type) && type.GetConstructor(Type.EmptyTypes) is not null;

    public Component Make() => (Component)_constructor.Invoke()!;

    private static Dictionary<string, ComponentMember> MembersOf(Type type)
    {
        var members = new Dictionary<string, ComponentMember>();
        foreach (MemberInfo info in type.GetMembers(BindingFlags.Public | BindingFlags.Instance))
        {
            // Name and switch belong to the object, and what the engine itself adds to every component is no attribute.
            if (info.DeclaringType == typeof(EngineObject) || info.Name is nameof(Component.Name) or nameof(Component.Active))
                continue;
            if (ComponentMember.Of(info) is { } member)
                members[AttributeName(info.Name)] = member;
        }
        return members;
    }

    private static string AttributeName(string member) => JsonNamingPolicy.CamelCase.ConvertName(member);
}
