using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine.UI;

/// <summary>A public property or field of a component that an attribute can set.</summary>
internal sealed class ComponentMember
{
    private readonly Type _type;
    private readonly Func<object, object?> _get;
    private readonly Action<object, object?>? _set;

    private ComponentMember(MemberInfo info, Type type, Func<object, object?> get, Action<object, object?>? set)
    {
        _type = type;
        _get = get;
        _set = set;
        ItemType = ItemTypeOf(type);
        ValueType = ItemType ?? type;
        Content = info.GetCustomAttribute<ContentNameAttribute>()?.Kind;
        IsRequired = info.IsDefined(typeof(RequiredMemberAttribute));
    }

    /// <summary>Of one value; for a list that of its items.</summary>
    public Type ValueType { get; }

    /// <summary>Null if it is no list.</summary>
    public Type? ItemType { get; }

    /// <summary>It holds objects or components, so its attribute is a path.</summary>
    public bool IsLink => typeof(EngineObject).IsAssignableFrom(ValueType);

    /// <summary>What its text is the name of, if anything.</summary>
    public ContentKind? Content { get; }

    /// <summary>It is declared <c>required</c>, so a template that leaves it unset is wrong.</summary>
    public bool IsRequired { get; }

    /// <summary>Null for members that no attribute can set.</summary>
    public static ComponentMember? Of(MemberInfo info)
    {
        ComponentMember? member = info switch
        {
            FieldInfo field => new(info, field.FieldType, field.GetValue, field.IsInitOnly ? null : field.SetValue),
            PropertyInfo { GetMethod.IsPublic: true } property when property.GetIndexParameters().Length == 0 => OfProperty(property),
            _ => null,
        };
        if (member is null || (member._set is null && !member.IsGrowingList))
            return null;
        return member.IsLink || Values.CanRead(member.ValueType) ? member : null;
    }

    /// <summary>Sets it; a list gets the items of an array.</summary>
    public void Set(object component, object? value)
    {
        if (!IsGrowingList)
        {
            _set!(component, value);
            return;
        }
        var list = (IList?)_get(component);
        if (list is null)
        {
            list = (IList)Activator.CreateInstance(_type)!;
            _set!(component, list);
        }
        list.Clear();
        foreach (object? item in (Array)value!)
            list.Add(item);
    }

    private bool IsGrowingList => _type.IsGenericType && _type.GetGenericTypeDefinition() == typeof(List<>);

    private static ComponentMember OfProperty(PropertyInfo property)
    {
        MethodInvoker get = MethodInvoker.Create(property.GetMethod!);
        if (property.SetMethod is not { IsPublic: true })
            return new(property, property.PropertyType, get.Invoke, null);
        MethodInvoker set = MethodInvoker.Create(property.SetMethod);
        return new(property, property.PropertyType, get.Invoke, (component, value) => set.Invoke(component, value));
    }

    private static Type? ItemTypeOf(Type type)
    {
        if (type.IsArray)
            return type.GetElementType();
        if (!type.IsGenericType)
            return null;
        Type item = type.GetGenericArguments()[0];
        return type.GetGenericTypeDefinition() == typeof(List<>) || type == typeof(IReadOnlyList<>).MakeGenericType(item) ? item : null;
    }
}
