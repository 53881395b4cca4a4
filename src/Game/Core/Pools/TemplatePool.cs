using Engine;

namespace Quillmere;

/// <summary>Keeps copies of one object, such as a row of a list, for the window that shows them.</summary>
public sealed class TemplatePool
{
    private readonly SceneObject _template;
    private readonly Transform? _parent;
    private readonly Queue<SceneObject> _objects = new();
    private int _maxCount;

    /// <param name="template">What is copied.</param>
    /// <param name="parent">The parent of unused copies.</param>
    /// <param name="maxCount">How many are made at once.</param>
    public TemplatePool(SceneObject template, Transform? parent = null, int maxCount = 5)
    {
        _template = template;
        _parent = parent;
        _maxCount = maxCount;
        for (int i = 0; i < maxCount; i++)
            PushObject(template.Copy(parent == null ? null : parent.Host));
    }

    /// <summary>A copy, used before or new. The caller gives it its place.</summary>
    public SceneObject GetObject()
    {
        if (!_objects.TryDequeue(out SceneObject? copy))
        {
            _maxCount++;
            copy = _template.Copy(_parent == null ? null : _parent.Host);
        }
        copy.Active = true;
        copy.Transform.SetScale(1);
        return copy;
    }

    /// <summary>Takes a copy back; false if it is destroyed or the pool is full.</summary>
    public bool PushObject(SceneObject? obj)
    {
        if (obj == null || _objects.Count >= _maxCount)
            return false;
        obj.StopMotion();
        if (_parent != null)
            obj.Transform.SetParent(_parent, keepPlace: false);
        obj.Active = false;
        _objects.Enqueue(obj);
        return true;
    }

    /// <summary>Destroys the unused copies.</summary>
    public void Clear()
    {
        foreach (SceneObject copy in _objects)
            copy.Destroy();
        _objects.Clear();
    }
}
