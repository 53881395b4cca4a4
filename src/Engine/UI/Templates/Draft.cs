using Engine.Assets;

namespace Engine.UI;

/// <summary>
/// One object as the files describe it: other templates are put in and repeats written out, but classes, styles and
/// values are still words.
/// </summary>
internal sealed class Draft(Written kind, string name)
{
    /// <summary>The element's name: "Object" or the class of its main component.</summary>
    public Written Kind { get; } = kind;

    public string Name { get; set; } = name;

    public Draft? Parent { get; private set; }

    public List<Draft> Children { get; } = [];

    /// <summary>All attributes but name and view.</summary>
    public Dictionary<string, Written> Attributes { get; } = [];

    public List<DraftComponent> With { get; } = [];

    public Written? View { get; set; }

    /// <summary>Its file could not be read. That is reported already, so nobody complains about what it lacks.</summary>
    public bool IsUnknown { get; set; }

    public void Add(Draft child)
    {
        child.Parent = this;
        Children.Add(child);
    }

    /// <summary>Follows a path: "." is this object, ".." the one around it, "Content/Icon" one below.</summary>
    public Draft? At(string path)
    {
        Draft? at = this;
        foreach (string step in path.Split('/'))
        {
            if (at is null || at.IsUnknown)
                return at;
            at = step switch
            {
                "." => at,
                ".." => at.Parent,
                _ => at.Children.Find(child => child.Name == step),
            };
        }
        return at;
    }

    /// <summary>Says what is wrong with a path that leads nowhere.</summary>
    public string NothingAt(string path)
    {
        int last = path.LastIndexOf('/');
        Draft? around = last < 0 ? this : At(path.Substring(0, last));
        string nothing = $"there is nothing at \"{path}\" from \"{Name}\"";
        return around is null || around.Children.Count == 0
            ? nothing
            : $"{nothing}; near it: {NearNames.To(path.Substring(last + 1), around.Children.Select(child => child.Name).Distinct())}";
    }

    /// <summary>The objects that the view lists, in its order.</summary>
    public List<Draft> Widgets(ICollection<TemplateError> errors)
    {
        var widgets = new List<Draft>();
        if (View is null)
            return widgets;
        foreach (Written word in View.Words())
        {
            string entry = word.Value;
            List<Draft> found = entry == "." || entry.Contains('/') ? [.. new[] { At(entry) }.OfType<Draft>()] : Nearest(entry);
            if (found.Count == 1)
                widgets.Add(found[0]);
            else if (found.Count > 1)
                errors.Add(word.Error($"the view lists \"{entry}\", but there are {found.Count} of them; write a path, such as \"{found[0].Parent?.Name}/{entry}\""));
            else if (!All().Any(draft => draft.IsUnknown))
                errors.Add(word.Error($"the view lists \"{entry}\", but no object has this name; near it: {NearNames.To(entry, All().Select(draft => draft.Name).Distinct())}"));
        }
        return widgets;
    }

    public IEnumerable<Draft> All() => Children.SelectMany(child => child.All()).Prepend(this);

    /// <summary>All of a name at the smallest depth at which there is one.</summary>
    private List<Draft> Nearest(string name)
    {
        List<Draft> level = Children;
        while (level.Count > 0)
        {
            List<Draft> found = level.FindAll(draft => draft.Name == name);
            if (found.Count > 0)
                return found;
            level = [.. level.SelectMany(draft => draft.Children)];
        }
        return [];
    }
}

/// <summary>One more component of an object.</summary>
internal sealed class DraftComponent(Written kind)
{
    public Written Kind { get; } = kind;

    public Dictionary<string, Written> Attributes { get; } = [];
}
