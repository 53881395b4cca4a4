/*
 * Turns the draft tree of a template into a tree of ObjectPlans in two passes. PlanObject goes
 * down the tree, numbers the objects, shares out their attributes among the components and reads
 * the values. What depends on other objects waits in _links until the whole tree has numbers.
 * Mistakes go to the shared error list and planning goes on, so a plan made with errors may have
 * gaps; TemplateLibrary throws instead of handing it out. The state is not reset between calls, so
 * a Planner serves one template.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Engine.UI;

/// <summary>Makes the plan of a template: looks up its classes, styles, values and paths, and reports all that is wrong.</summary>
internal sealed class Planner(StyleSheet styles, ICollection<TemplateError> errors)
{
    /// <summary>The attributes that every object has.</summary>
    public static readonly IReadOnlyList<string> ObjectAttributes =
        ["name", "active", "anchor", "at", "size", "margin", "pivot", "scale", "turn", "order", "fit", "style", "repeat"];

    private readonly ComponentKinds _kinds = ComponentKinds.Current;
    private readonly ValueReader _values = new(errors);
    /// <summary>
    /// Its count is the number for the next object, so an entry must be added exactly once per
    /// draft and before its children.
    /// </summary>
    private readonly Dictionary<Draft, ObjectPlan> _plans = [];
    private readonly List<Action> _links = [];

    public ObjectPlan Plan(Draft root)
    {
        ObjectPlan plan = PlanObject(root);
        // A path may lead to a later sibling, which has no entry in _plans before this point.
        foreach (Action link in _links)
            link();
        return plan;
    }

    /// <summary>
    /// Numbers run depth first, so an object and all below it fill one unbroken range. With a root,
    /// its child A, A's child and a second child B, the numbers are 0, 1, 2 and 3.
    /// </summary>
    private ObjectPlan PlanObject(Draft draft)
    {
        ComponentKind? main = draft.IsUnknown || draft.Kind.Value == "Object" ? null : Find(draft.Kind);
        // The mark keeps one unknown element from causing more errors: its odd attributes, its
        // view and the links to it are then passed over.
        draft.IsUnknown |= main is null && draft.Kind.Value != "Object";
        // A widget that is no picture itself takes the attributes of one, and then has one.
        ComponentKind? picture = main is null || main.Type.IsSubclassOf(typeof(Graphic)) ? null : _kinds.Of(typeof(Image));

        var ofMain = new Dictionary<string, Written>();
        var ofPicture = new Dictionary<string, Written>();
        var ofObject = new Dictionary<string, Written>();
        foreach ((string name, Written value) in styles.Complete(draft.Attributes, errors))
        {
            // The order decides who gets a name that several know: first the main component, then
            // the object, last the picture. A component with a member "size" thus takes it away
            // from the rectangle.
            if (main?.Members.ContainsKey(name) == true)
                ofMain[name] = value;
            else if (ObjectAttributes.Contains(name))
                ofObject[name] = value;
            else if (picture?.Members.ContainsKey(name) == true)
                ofPicture[name] = value;
            else if (!draft.IsUnknown)
                ReportUnknown(draft, [.. main?.Members.Keys ?? [], .. picture?.Members.Keys ?? []], name, value);
        }

        var components = new List<ComponentPlan>();
        // The order of this list is fixed: main component, picture, those under With, then the
        // fit. Links and views store positions in it, shifted by one for the rectangle.
        if (main is not null)
            components.Add(PlanComponent(draft, draft.Kind, main, ofMain));
        // Without an attribute for it, no picture is added. The names got in here only through
        // picture's members, so it is not null.
        if (ofPicture.Count > 0)
            components.Add(PlanComponent(draft, draft.Kind, picture!, ofPicture));
        foreach (DraftComponent with in draft.With)
        {
            if (Find(with.Kind) is { } kind)
                components.Add(PlanComponent(draft, with.Kind, kind, with.Attributes));
        }
        if (ofObject.TryGetValue("fit", out Written? fit))
            components.Add(PlanFit(fit));

        // Comes after the components, because the size of an Image's sprite stands in for a
        // missing "size".
        PlacePlan place = new PlaceReader(_values, errors).Read(ofObject, draft.Attributes, PictureSize(components));
        var plan = new ObjectPlan(_plans.Count, draft.Name, _values.Read(ofObject, "active", true), place, components);
        _plans[draft] = plan;
        foreach (Draft child in draft.Children)
            plan.Children.Add(PlanObject(child));
        // Taken before any sibling is planned: for A above, three plans exist by now and its
        // number is 1, so 3 - 1 = 2 objects.
        plan.Count = _plans.Count - plan.Number;
        // Must follow the children, since the numbers of the widgets are looked up in _plans.
        if (draft.View is not null && !draft.IsUnknown)
            plan.View = PlanView(draft, draft.View, isOfPart: typeof(IViewPart).IsAssignableFrom(main?.Type));
        return plan;
    }

    /// <summary>
    /// A view on anything but an IViewPart makes the object a window, which is allowed only where a
    /// file begins.
    /// </summary>
    private ViewPlan PlanView(Draft draft, Written view, bool isOfPart)
    {
        if (!isOfPart && !draft.BeginsFile)
            errors.Add(view.Error(ViewEntry.Misplaced));
        List<ViewEntry> entries = ViewEntry.AllOf(draft, errors);
        // A plain Object has no main component, so its rectangle at 0 stands for it; other widgets
        // are meant by their main component at 1. Both lists flatten the entries in the same
        // order, so a widget and its name share an index.
        return new ViewPlan(
            [.. entries.SelectMany(entry => entry.Widgets).Select(widget => new LinkTarget(widget.Name, _plans[widget].Number, widget.Kind.Value == "Object" ? 0 : 1))],
            [.. entries.SelectMany(entry => entry.Widgets.Select((_, i) => entry.NameOf(i)))],
            isOfPart);
    }

    private ComponentPlan PlanComponent(Draft draft, Written element, ComponentKind kind, Dictionary<string, Written> attributes)
    {
        var plan = new ComponentPlan(kind);
        // For the main component the attributes already hold those of the style, so a style can
        // supply what is required.
        foreach (string name in kind.Required.Where(name => !attributes.ContainsKey(name)))
            errors.Add(element.Error($"{kind.Type.Name} requires \"{name}\", which \"{draft.Name}\" does not set"));
        foreach ((string name, Written written) in attributes)
        {
            // Only components under With can fail here; the attributes of the others were picked
            // by their members.
            if (!kind.Members.TryGetValue(name, out ComponentMember? member))
                errors.Add(written.Error($"{kind.Type.Name} has no \"{name}\"; near it: {NearNames.To(name, kind.Members.Keys)}"));
            else if (member.IsLink)
                _links.Add(() => Link(draft, plan, member, written));
            else if (member.ItemType is not null)
                plan.Values.Add(new ValuePlan(member, _values.ReadAll(member.ItemType, written, member.Content), written));
            else if (_values.Read(member.ValueType, written, member.Content) is { } value)
            {
                // Reached only if a value could be read; a null leaves the member unset.
                plan.Values.Add(new ValuePlan(member, value, written));
                if (member.Content == ContentKind.Controller)
                    _links.Add(() => MustHaveWhatMoves(draft, written));
            }
        }
        return plan;
    }

    /// <summary>
    /// Reports the paths of a controller that lead nowhere from the object that carries it.
    /// </summary>
    private void MustHaveWhatMoves(Draft draft, Written controller)
    {
        foreach (string path in World.Current.Service<Controllers>().Get(controller.Value).Paths)
        {
            if (draft.At(path) is null)
                errors.Add(controller.Error($"\"{controller.Value}\" moves more than this template has: {draft.NothingAt(path)}"));
        }
    }

    private ComponentPlan PlanFit(Written fit)
    {
        // Counts on a component class named FitToContent with the members "width" and "height";
        // without the class, the index fails.
        ComponentKind kind = _kinds.Of(_kinds.Find("FitToContent")[0]);
        var plan = new ComponentPlan(kind);
        foreach (Written word in fit.Words())
        {
            // fit="width height" gives two values of true, each tied to its own word for error
            // messages.
            if (word.Value is "width" or "height")
                plan.Values.Add(new ValuePlan(kind.Members[word.Value], true, word));
            else
                errors.Add(word.Error($"fit=\"{word.Value}\" is neither width nor height"));
        }
        return plan;
    }

    private void Link(Draft from, ComponentPlan component, ComponentMember member, Written paths)
    {
        var targets = new List<LinkTarget>();
        // A single link takes the whole text as one path, spaces included; a list is split into
        // words.
        foreach (Written path in member.ItemType is null ? [paths] : paths.Words())
        {
            Draft? to = from.At(path.Value);
            if (to is null)
                errors.Add(path.Error(from.NothingAt(path.Value)));
            else if (to.IsUnknown)
                continue;
            else if (ComponentOf(_plans[to], member.ValueType) is { } number)
                targets.Add(new LinkTarget(path.Value, _plans[to].Number, number));
            else
                errors.Add(path.Error($"\"{to.Name}\" has no {member.ValueType.Name}; it has {string.Join(", ", _plans[to].Components.Select(plan => plan.Kind.Type.Name).DefaultIfEmpty("only a place"))}"));
        }
        // After an error a single link has no target here, though TemplateMaker reads the first
        // one. That holds because a template with errors is never made.
        component.Links.Add(new LinkPlan(member, targets));
    }

    /// <summary>Which component a property of this type points at; null if there is none.</summary>
    private static int? ComponentOf(ObjectPlan plan, Type type)
    {
        if (type == typeof(SceneObject))
            return LinkTarget.TheObject;
        // A property of a base type of RectTransform, such as Component itself, gets the
        // rectangle, whatever else the object has.
        if (type.IsAssignableFrom(typeof(RectTransform)))
            return 0;
        // The first match wins, so the main component goes before an added picture. Index 0 in the
        // plan becomes 1 on the object.
        int index = plan.Components.FindIndex(component => type.IsAssignableFrom(component.Kind.Type));
        return index < 0 ? null : index + 1;
    }

    /// <summary>A picture without a size has its own.</summary>
    private static Vector2 PictureSize(List<ComponentPlan> components)
    {
        ComponentPlan? image = components.Find(component => component.Kind.Type == typeof(Image));
        return image?.Values.Select(value => value.Value).OfType<Sprite>().FirstOrDefault()?.Size ?? Vector2.Zero;
    }

    /// <summary>The class of an element; null if there is not exactly one, which is reported.</summary>
    private ComponentKind? Find(Written element)
    {
        IReadOnlyList<Type> found = _kinds.Find(element.Value);
        if (found.Count == 1)
            return _kinds.Of(found[0]);
        errors.Add(element.Error(found.Count == 0
            ? $"<{element.Value}> is unknown; near it: {NearNames.To(element.Value, _kinds.Names)}"
            : $"<{element.Value}> may be {string.Join(" or ", found.Select(type => type.FullName))}; give one of them another name"));
        return null;
    }

    private void ReportUnknown(Draft draft, IEnumerable<string> known, string name, Written value)
    {
        // Complete keeps the object's own values over those of the style, so a different value, or
        // none, means that the style brought it. Then a "style" attribute exists, and the error
        // points there.
        if (draft.Attributes.TryGetValue(name, out Written? own) && own == value)
            errors.Add(value.Error($"{draft.Kind.Value} has no \"{name}\"; near it: {NearNames.To(name, known.Concat(ObjectAttributes).Distinct())}"));
        else
            errors.Add(draft.Attributes["style"].Error($"the style \"{draft.Attributes["style"].Value}\" sets \"{name}\", which {draft.Kind.Value} does not have"));
    }
}
