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

    /// <summary>It is the first element of a file, the only place for the view of a window.</summary>
    public bool BeginsFile { get; set; }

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

    public IEnumerable<Draft> All() => Children.SelectMany(child => child.All()).Prepend(this);

    /// <summary>All of a name at the smallest depth at which there is one.</summary>
    public List<Draft> Nearest(string name)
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
