using System.Globalization;
using Engine.Assets;

namespace Engine.UI;

/// <summary>
/// One word of a <c>view</c>: a name ("Icon"), a path that begins with a name ("Img/Icon"), either with an alias
/// ("Dish=Img/Icon"), and with {0} for all objects that are numbered from 1 on ("Slots=Frame/Image{0}").
/// </summary>
internal sealed class ViewEntry(Written word, string name, bool isArray, List<Draft> widgets)
{
    public const string Misplaced = "a view stands on the first element of its file, or on a component that derives from UIPart";

    private const string Number = "{0}";

    public Written Word { get; } = word;

    /// <summary>The alias, or else the name of the object without {0}.</summary>
    public string Name { get; } = name;

    public bool IsArray { get; } = isArray;

    /// <summary>At least one.</summary>
    public List<Draft> Widgets { get; } = widgets;

    /// <summary>The entries of an object's view, in their order; without those that are wrong, which are reported.</summary>
    public static List<ViewEntry> AllOf(Draft owner, ICollection<TemplateError> errors) =>
        [.. (owner.View?.Words() ?? []).Select(word => Read(owner, word, errors)).OfType<ViewEntry>()];

    /// <summary>The name under which a widget reports clicks and changes: "Slots1" for the first of an array.</summary>
    public string NameOf(int widget) => IsArray ? Name + Digits(widget + 1) : Name;

    private static ViewEntry? Read(Draft owner, Written word, ICollection<TemplateError> errors)
    {
        int sign = word.Value.IndexOf('=');
        string path = word.Value.Substring(sign + 1);
        bool isArray = path.Contains(Number);
        string first = path.Replace(Number, "1");
        List<Draft> found = Find(owner, first);
        if (found.Count != 1)
        {
            if (found.Count > 1)
                errors.Add(word.Error($"the view lists \"{path}\", but there are {found.Count} of them; write a path, such as \"{found[0].Parent?.Name}/{found[0].Name}\""));
            else if (!owner.All().Any(draft => draft.IsUnknown))
                errors.Add(word.Error($"the view lists \"{path}\", but {WhatIsMissing(owner, first)}"));
            return null;
        }
        while (isArray && Find(owner, path.Replace(Number, Digits(found.Count + 1))) is { Count: 1 } next)
            found.Add(next[0]);
        string name = sign >= 0 ? word.Value.Substring(0, sign)
            : isArray ? path.Substring(path.LastIndexOf('/') + 1).Replace(Number, "")
            : found[0].Name;
        return new ViewEntry(word, name, isArray, found);
    }

    /// <summary>The first step of a path is looked for at any depth, nearest first; the others lead on from there.</summary>
    private static List<Draft> Find(Draft owner, string path)
    {
        string[] steps = path.Split(['/'], 2);
        List<Draft> starts = steps[0] == "." ? [owner] : owner.Nearest(steps[0]);
        return steps.Length == 1 ? starts : [.. starts.Select(start => start.At(steps[1])).OfType<Draft>()];
    }

    private static string WhatIsMissing(Draft owner, string path)
    {
        string[] steps = path.Split(['/'], 2);
        return Find(owner, steps[0]).FirstOrDefault() is { } start
            ? start.NothingAt(steps[1])
            : $"no object has this name; near it: {NearNames.To(steps[0], owner.All().Select(draft => draft.Name).Distinct())}";
    }

    private static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
}
