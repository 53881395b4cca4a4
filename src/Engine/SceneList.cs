namespace Engine;

/// <summary>Which scenes stand, and what is to become of them at the start of the next frame.</summary>
internal sealed class SceneList(World world)
{
    private readonly List<SceneObject> _added = [];
    private readonly List<(string Name, bool Comes)> _changes = [];
    private string? _next;

    public string Active { get; private set; } = "";

    /// <summary>Makes what belongs to a scene below an object.</summary>
    public Action<string, SceneObject>? Maker { get; set; }

    public void Load(string name, bool additive)
    {
        if (additive)
        {
            _changes.Add((name, Comes: true));
            return;
        }
        _next = name;
        // Scenes that were to be added would be unloaded with the present one anyway.
        _changes.Clear();
    }

    public void Unload(string name) => _changes.Add((name, Comes: false));

    public bool IsLoaded(string name) => name == Active || Find(name) != null;

    /// <summary>Does what was asked for since the last frame.</summary>
    public void Change()
    {
        if (_next is not null)
            Replace(_next);
        if (_changes.Count > 0)
            ChangeAdded();
    }

    private void Replace(string next)
    {
        _next = null;
        SceneObject root = world.ReplaceRoot();
        _added.Clear();
        Active = next;
        world.Guard(() => Maker?.Invoke(next, root), null);
    }

    private void ChangeAdded()
    {
        (string Name, bool Comes)[] changes = [.. _changes];
        _changes.Clear();
        foreach ((string name, bool comes) in changes)
            world.Guard(() => Change(name, comes), null);
    }

    private void Change(string name, bool comes)
    {
        SceneObject? there = Find(name);
        if (comes && there == null)
        {
            var scene = new SceneObject(name, world.Root);
            ((RectTransform)scene.Transform).Fill();
            _added.Add(scene);
            Maker?.Invoke(name, scene);
        }
        else if (!comes && there != null)
        {
            _added.Remove(there);
            there.Destroy();
        }
    }

    private SceneObject? Find(string name) => _added.Find(scene => !scene.IsDestroyed && scene.Name == name);
}
