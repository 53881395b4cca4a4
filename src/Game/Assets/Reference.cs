using Engine;

namespace Pelmor;

/// <summary>Counts references to something, so that it can be unloaded when there are none.</summary>
public class Reference
{
    private List<EngineObject>? _requires;

    public string name { get; set; } = "";

    public int refCount { get; private set; }

    public bool IsUnused => refCount < 1;

    public virtual void Retain() => refCount++;

    public virtual void Release()
    {
        refCount--;
        if (refCount < 0)
            Log.Error($"Release: {name} refCount < 0");
    }

    /// <summary>Hands the caller's own reference over to an object: it is given back after the object was destroyed.</summary>
    public void Require(EngineObject obj)
    {
        if (refCount > 0)
            Release();
        if (_requires is null)
        {
            _requires = [];
            Retain();
        }
        _requires.Add(obj);
    }

    public void Dequire(EngineObject obj) => _requires?.Remove(obj);

    /// <summary>Releases the reference once all objects are destroyed. They are checked in order, up to the first that lives.</summary>
    public void UpdateRequires()
    {
        if (_requires is null)
            return;
        while (_requires is [{ IsDestroyed: true }, ..])
            _requires.RemoveAt(0);
        if (_requires.Count > 0)
            return;
        Release();
        _requires = null;
    }
}
