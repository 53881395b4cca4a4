namespace Engine.UI;

/// <summary>All that is needed to make an object of a template, looked up and checked beforehand.</summary>
internal sealed class ObjectPlan
{
    public ObjectPlan(int number, string name, bool active, PlacePlan place, List<ComponentPlan> components)
    {
        Number = number;
        Name = name;
        Active = active;
        Place = place;
        Components = components;
        Maker = parent => TemplateMaker.Make(this, parent);
    }

    /// <summary>Its place in the list of all objects of the template, parents before children.</summary>
    public int Number { get; }

    /// <summary>How many objects it is with all below it.</summary>
    public int Count { get; set; }

    public string Name { get; }

    public bool Active { get; }

    public PlacePlan Place { get; }

    public List<ComponentPlan> Components { get; }

    public List<ObjectPlan> Children { get; } = [];

    /// <summary>Makes this object and all below it; one for all copies.</summary>
    public Func<SceneObject?, SceneObject> Maker { get; }

    /// <summary>Null if it has none.</summary>
    public ViewPlan? View { get; set; }
}

/// <summary>The widgets that a view lists, and the name of each.</summary>
/// <param name="IsOfPart">They go to the object's main component, an <see cref="IViewPart"/>; otherwise the object is a window.</param>
internal sealed record ViewPlan(IReadOnlyList<LinkTarget> Widgets, IReadOnlyList<string> Names, bool IsOfPart);

/// <summary>One component and what its template sets.</summary>
internal sealed class ComponentPlan(ComponentKind kind)
{
    public ComponentKind Kind { get; } = kind;

    public List<ValuePlan> Values { get; } = [];

    public List<LinkPlan> Links { get; } = [];
}

/// <summary>A value that is the same for all objects made.</summary>
internal sealed record ValuePlan(ComponentMember Member, object Value, Written At);

/// <summary>A property that points at other objects or components of the template.</summary>
internal sealed record LinkPlan(ComponentMember Member, IReadOnlyList<LinkTarget> Targets);

/// <param name="Path">How it was written.</param>
/// <param name="Object">The object's number in the template.</param>
/// <param name="Component">Which of its components, its rectangle being the first; or <see cref="TheObject"/>.</param>
internal readonly record struct LinkTarget(string Path, int Object, int Component)
{
    public const int TheObject = -1;
}
