namespace Quillmere.Content.Pictures;

/// <summary>Keeps the finished pictures in step with their recipes.</summary>
internal sealed class Painter
{
    private readonly string _folder;
    private readonly ArtKit _kit;
    private readonly IPictureStudio _studio;
    private readonly PictureKeys _keys;
    private readonly HashSet<string> _recipes;
    private readonly OrderedDictionary<string, PictureRecord> _list;

    /// <param name="folder">Of the finished pictures.</param>
    /// <param name="kit">What they are painted from.</param>
    /// <param name="studio">Paints them.</param>
    public Painter(string folder, ArtKit kit, IPictureStudio studio)
    {
        _folder = folder;
        _kit = kit;
        _studio = studio;
        _keys = new PictureKeys(kit);
        _recipes = [.. _keys.Wanted];
        _list = new(PictureList.Load(folder).Select(record => KeyValuePair.Create(record.Name, record)));
    }

    /// <summary>The names that <see cref="Paint"/> takes.</summary>
    public IEnumerable<string> Names => _recipes.Union(_list.Keys);

    /// <summary>Pictures that are missing, that were painted from something else than there is now, or that no recipe wants any more.</summary>
    public IReadOnlyList<string> Outdated() =>
        [.. _recipes.Where(name => !_list.ContainsKey(name)), .. _list.Values.Where(IsOutdated).Select(record => record.Name)];

    /// <summary>Paints these anew and leaves all others as they are.</summary>
    public void Paint(IReadOnlyCollection<string> names)
    {
        HashSet<string> wanted = [.. names];
        ILookup<string, PaintingJob> jobs = wanted.Where(name => !IsUnwanted(name)).Select(JobOf).Distinct().ToLookup(job => job.Name);
        HashSet<string> wholeJobs = [.. jobs.Select(job => job.Key).Where(job => _list.Keys.All(name => JobOf(name).Name != job || wanted.Contains(name)))];
        string output = Directory.CreateTempSubdirectory("quillmere-art-").FullName;
        try
        {
            foreach (IGrouping<string, PaintingJob> job in jobs)
            {
                string[] pictures = [.. job.Select(one => one.Picture).OfType<string>()];
                if (pictures.Length == 0)
                    wholeJobs.Add(job.Key);
                _studio.Paint(job.Key, wholeJobs.Contains(job.Key) ? null : pictures, output);
            }
            PaintedPicture[] painted = [.. KitOutput.Read(output).Select(InItsFolder)];
            HashSet<(string, string)> there = [.. painted.Select(picture => (picture.Record.Name, picture.Record.Folder))];
            Forget(record => (wanted.Contains(record.Name) || wholeJobs.Contains(JobOf(record.Name).Name)) && !there.Contains((record.Name, record.Folder)));
            Finish(painted.Where(picture => wanted.Contains(picture.Record.Name) || !_list.ContainsKey(picture.Record.Name)));
        }
        finally
        {
            Directory.Delete(output, recursive: true);
        }
        PictureList.Save(_folder, _list.Values);
    }

    private PaintingJob JobOf(string name) =>
        PaintingJob.For(name, _keys.FolderOf(name, _list.TryGetValue(name, out PictureRecord? record) ? record.Folder : ""));

    private bool IsOutdated(PictureRecord record) =>
        IsUnwanted(record.Name) || record.Key != _keys.Of(record) || !File.Exists(PictureList.FileOf(_folder, record));

    private bool IsUnwanted(string name) => JobOf(name).FollowsRecipes && !_recipes.Contains(name);

    /// <summary>Where the table of recipes names a folder, the game looks there.</summary>
    private PaintedPicture InItsFolder(PaintedPicture picture) =>
        picture with { Record = picture.Record with { Folder = _keys.FolderOf(picture.Record.Name, picture.Record.Folder) } };

    /// <summary>A picture that has moved goes too, and comes back in its new folder.</summary>
    private void Forget(Func<PictureRecord, bool> isGone)
    {
        foreach (PictureRecord record in _list.Values.Where(isGone).ToArray())
        {
            File.Delete(PictureList.FileOf(_folder, record));
            _list.Remove(record.Name);
        }
    }

    /// <summary>Lines of the list keep their places, and a new picture goes behind the last of its folder, so that a change of the file stays small.</summary>
    private void Finish(IEnumerable<PaintedPicture> painted)
    {
        foreach (PictureRecord record in painted.AsParallel().AsOrdered().Select(picture => FinishedFile.Write(picture, _folder)).ToArray())
        {
            if (!_list.ContainsKey(record.Name))
                _list.Insert(_list.Values.ToList().FindLastIndex(other => other.Folder == record.Folder) + 1, record.Name, record);
            _list[record.Name] = record with { Key = _keys.Of(record) };
        }
    }
}
