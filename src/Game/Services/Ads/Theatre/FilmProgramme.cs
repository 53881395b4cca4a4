namespace Quillmere;

/// <summary>Deals out the films: each once before any comes again, and never the same twice running.</summary>
public sealed class FilmProgramme(IReadOnlyList<FilmObject> films, Random random)
{
    private readonly List<FilmObject> _unseen = [];
    private FilmObject? _last;

    public FilmObject Next()
    {
        if (_unseen.Count == 0)
            _unseen.AddRange(films);
        FilmObject[] choice = _unseen.Count == 1 ? [_unseen[0]] : [.. _unseen.Where(film => film != _last)];
        _last = choice[random.Next(choice.Length)];
        _unseen.Remove(_last);
        return _last;
    }
}
