using Engine;

/// <summary>Finds objects by their names, for what has no view.</summary>
public static class FindEx
{
    /// <summary>The nearest object of this name at any depth; names with slashes between them lead on from one to the next, and "." is the object itself.</summary>
    /// <param name="go">Where to begin.</param>
    /// <param name="id">The name.</param>
    /// <param name="check_visible">Passes over objects that are switched off.</param>
    /// <param name="raise_error">Logs what is missing.</param>
    public static SceneObject? FindChild(SceneObject? go, string id, bool check_visible = false, bool raise_error = true)
    {
        if (go == null)
        {
            if (raise_error)
                Log.Error("FindChild faild. go is null!");
            return null;
        }
        if (id.Length == 0 || (check_visible && !go.Active))
            return null;
        if (id == ".")
            return go;
        Transform? at = go.Transform;
        foreach (string name in id.Split('/'))
            at = at == null ? null : FindChildDirect(at, name, check_visible);
        if (at != null)
            return at.Host;
        if (raise_error && id.Contains('/', StringComparison.Ordinal))
            Log.Error($"FindChild failed, id:{id} ,parent={go.Name}");
        else if (raise_error)
            Log.Warn($"FindChild failed, id:{id},parent={go.Name}");
        return null;
    }

    /// <summary>A component of what <see cref="FindChild(SceneObject, string, bool, bool)"/> finds.</summary>
    /// <inheritdoc cref="FindChild(SceneObject, string, bool, bool)"/>
    public static T? FindChild<T>(SceneObject? go, string id, bool check_visible = false, bool raise_error = true)
        where T : Component
    {
        SceneObject? child = FindChild(go, id, check_visible, raise_error);
        if (child == null)
            return null;
        T? found = child.Get<T>();
        if (found == null && raise_error)
            Log.Error($"FindChild<T> faild. {child.Name} Not Have Component:{typeof(T).Name}");
        return found;
    }

    /// <summary>The nearest object of this name below another.</summary>
    public static Transform? FindChildDirect(Transform transform, string id, bool check_visible) => transform.FindBelow(id, inactive: !check_visible);

    /// <summary>The first component of this kind on the object or below it, branch by branch, whose object's name contains a text.</summary>
    public static T? FindInChild<T>(SceneObject go, string name = "")
        where T : Component =>
        go.GetAll<T>(inactive: true).Find(found => found.Name.Contains(name, StringComparison.Ordinal));
}
