namespace Quillmere.Art;

/// <summary>Who makes the sculpture of each name; no two share one.</summary>
sealed class Sculptors
{
    readonly Dictionary<string, Func<Recipe, Sculpture>> _all = [];

    public Func<Recipe, Sculpture> this[string name]
    {
        get => _all.TryGetValue(name, out var make) ? make : throw new RecipeException($"Nobody has sculpted '{name}' yet", name, _all.Keys);
        set
        {
            if (!_all.TryAdd(name, value))
                throw new RecipeException($"Two sculptures are called '{name}'.");
        }
    }
}
