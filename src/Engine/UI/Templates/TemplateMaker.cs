/*
 * Makes living objects from an ObjectPlan, which may be a whole template or any object within one.
 * Build creates the tree and sets the plain values, then Link sets what points at other objects
 * and binds the views, and only then is the root told that building is finished. Both share the
 * array of made objects, indexed by the plan's number less that of the starting object.
 */
using Engine.Assets;

namespace Engine.UI;

/// <summary>Makes objects from a plan.</summary>
internal static class TemplateMaker
{
    public static SceneObject Make(ObjectPlan plan, SceneObject? parent)
    {
        // One slot for each object is enough, because the numbers below a plan follow its own
        // without gaps.
        var made = new SceneObject[plan.Count];
        SceneObject root = Build(plan, parent == null ? World.Current.Root : parent, made, plan.Number);
        Link(plan, made, plan.Number);
        root.FinishBuilding();
        return root;
    }

    private static SceneObject Build(ObjectPlan plan, SceneObject parent, SceneObject[] made, int first)
    {
        var host = new SceneObject(plan.Name, parent, withRectangle: true, isBuilding: true) { Active = plan.Active, Maker = plan.Maker };
        made[plan.Number - first] = host;
        plan.Place.Apply((RectTransform)host.Transform);

        // First all, then their values: a value may make its component look for one of the others.
        foreach (ComponentPlan component in plan.Components)
            host.Add(component.Kind.Make());
        // Component 0 is the rectangle, so the planned ones begin at 1.
        for (int i = 0; i < plan.Components.Count; i++)
        {
            foreach (ValuePlan value in plan.Components[i].Values)
                Set(host.Components[i + 1], value, made[0]);
        }
        foreach (ObjectPlan child in plan.Children)
            Build(child, host, made, first);
        return host;
    }

    /// <summary>
    /// A failing setter takes the whole half-built tree with it; the error then names the place in
    /// the template where the value was written.
    /// </summary>
    private static void Set(Component component, ValuePlan value, SceneObject root)
    {
        try
        {
            value.Member.Set(component, value.Value);
        }
        catch (Exception error)
        {
            root.Destroy();
            throw new ContentException(value.At.Error(error.Message).ToString(), error);
        }
    }

    /// <summary>
    /// Works from the top down: a part is bound before the links of the objects below it are set.
    /// </summary>
    private static void Link(ObjectPlan plan, SceneObject[] made, int first)
    {
        SceneObject host = made[plan.Number - first];
        for (int i = 0; i < plan.Components.Count; i++)
        {
            foreach (LinkPlan link in plan.Components[i].Links)
                link.Member.Set(host.Components[i + 1], link.Member.ItemType is null ? Follow(link.Targets[0], link.Member.ValueType) : FollowAll(link));
        }
        // A UIView is added last, so it does not shift the positions that links use.
        if (plan.View is { } view)
        {
            Component[] widgets = [.. view.Widgets.Select(widget => (Component)Follow(widget, typeof(Component))!)];
            if (view.IsOfPart)
                ((IViewPart)host.Components[1]).Bind(widgets, view.Names);
            else
                host.Add(new UIView { Widgets = widgets, Names = view.Names });
        }
        foreach (ObjectPlan child in plan.Children)
            Link(child, made, first);

        // When object 4 with a count of 3 is made alone, target 5 is slot 1, but target 2 gives -2
        // and is sought by its path instead.
        EngineObject? Follow(LinkTarget target, Type type)
        {
            int index = target.Object - first;
            if (index < 0 || index >= made.Length)
                return Outside(host, target.Path, type);
            return target.Component == LinkTarget.TheObject ? made[index] : made[index].Components[target.Component];
        }

        Array FollowAll(LinkPlan link)
        {
            // The array has the exact item type that the member wants. A target not found leaves a
            // null in its slot.
            Array all = Array.CreateInstance(link.Member.ValueType, link.Targets.Count);
            for (int i = 0; i < all.Length; i++)
                all.SetValue(Follow(link.Targets[i], link.Member.ValueType), i);
            return all;
        }
    }

    /// <summary>A copy stands without the rest of its template, but perhaps among objects just like it. Null if not.</summary>
    private static EngineObject? Outside(SceneObject from, string path, Type type)
    {
        // For "../Row/Icon" it goes to the parent, then down to Row and to Icon. Once a step finds
        // nothing, the rest stays null.
        Transform? at = from.Transform;
        foreach (string step in path.Split('/').Where(step => step != "."))
            at = step == ".." ? at?.Parent : at?.Child(step);
        return type == typeof(SceneObject) ? at?.Host : at?.Host.Components.FirstOrDefault(type.IsInstanceOfType);
    }
}
