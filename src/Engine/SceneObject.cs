using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A thing in the scene: a name, a place and the components that make it what it is.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];
    private bool _active = true;
    private bool _isEnding;

    /// <summary>Without a parent it stands below the scene's root.</summary>
    public SceneObject(string name = "", SceneObject? parent = null)
        : this(name, parent is null ? World.Current.Root : parent, withRectangle: true, isBuilding: false)
    {
    }

    internal SceneObject(string name, SceneObject? parent, bool withRectangle, bool isBuilding)
    {
        Name = name;
        IsBuilding = isBuilding;
        Transform = withRectangle ? new RectTransform() : new Transform();
        Transform.MoveIn(this);
        _components.Add(Transform);
        // Only a missing parent is fine; a destroyed one is refused.
        if (parent is not null)
            Transform.SetParent(parent.Transform, keepPlace: false);
        IsActiveInScene = !isBuilding && (Transform.Parent is null || Transform.Parent.Host.IsActiveInScene);
    }

    public override string Name { get; set; }

    public Transform Transform { get; }

    /// <summary>Its own switch; it is seen only if all its parents are on too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            MustLive();
            _active = value;
            if (!IsBuilding)
                RefreshActive();
        }
    }

    /// <summary>Its own switch and those of all its parents.</summary>
    public bool IsActiveInScene { get; private set; }

    /// <summary>Loading another scene leaves this object and all below it alone. Counts for objects directly below the root.</summary>
    public bool KeepAcrossScenes { get; set; }

    /// <summary>A template is putting this object together; its hooks wait for <see cref="FinishBuilding"/>.</summary>
    internal bool IsBuilding { get; private set; }

    internal IReadOnlyList<Component> Components => _components;

    /// <summary>The same without a copy, for code that looks through thousands of objects. Valid only until one is added or removed.</summary>
    internal ReadOnlySpan<Component> ComponentsNow => CollectionsMarshal.AsSpan(_components);

    internal bool IsFromTemplate => Maker is not null;

    /// <summary>How <see cref="Copy"/> makes this object anew; set by whoever made it from a template.</summary>
    internal Func<SceneObject?, SceneObject>? Maker { get; set; }

    /// <summary>When it returns, <c>OnAdded</c> and <c>OnSwitchedOn</c> have run.</summary>
    public T Add<T>()
        where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    /// <summary>The first component or interface of this kind.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    /// <summary>The first component or interface of this kind, where its lack would be our mistake.</summary>
    /// <exception cref="InvalidOperationException">There is none; the message names the object and what it has.</exception>
    public T Require<T>()
        where T : class =>
        Get<T>() ?? throw new InvalidOperationException(
            $"\"{Name}\" has no {typeof(T).Name}; it has {string.Join(", ", _components.Select(component => component.GetType().Name))}.");

    public T GetOrAdd<T>()
        where T : Component, new()
    {
        T? found = Get<T>();
        return found == null ? Add<T>() : found;
    }

    /// <summary>Looks at this object first, then upwards.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
        {
            T? found = at.Host.Get<T>();
            if (!found.IsNullOrDestroyed())
                return found;
        }
        return null;
    }

    /// <summary>All of a kind on this object and below it, from the top down.</summary>
    public List<T> GetAll<T>(bool inactive = false)
        where T : class
    {
        var found = new List<T>();
        Collect(this);
        return found;

        void Collect(SceneObject at)
        {
            if (!inactive && !at.IsActiveInScene)
                return;
            foreach (Component component in at._components)
            {
                if (component is T match)
                    found.Add(match);
            }
            foreach (Transform child in at.Transform.Children)
                Collect(child.Host);
        }
    }

    /// <summary>Makes this object anew from its template, without what was changed since.</summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        if (Maker is null)
            throw new InvalidOperationException($"\"{Name}\" was not made from a template, so it cannot be copied. Make it with Templates.Make.");
        return Maker(parent);
    }

    /// <summary>Drops the tweens and routines of this object and of all below it.</summary>
    public void StopMotion()
    {
        EndOwned(motionOnly: true);
        foreach (Component component in _components.ToArray())
            component.StopOwnMotion();
        foreach (Transform child in Transform.Children.ToArray())
            child.Host.StopMotion();
    }

    public override void Destroy()
    {
        if (IsDestroyed || _isEnding)
            return;

        if (IsActiveInScene)
            SwitchOff();
        // Its own hook may have destroyed it already.
        if (IsDestroyed)
            return;
        End();
        World.Current.DrawingChanged(this);
        Transform.MoveOut();
    }

    /// <summary>Adds a component that exists already. <paramref name="isKnown"/> runs before its first hook.</summary>
    internal void Add(Component component, Action? isKnown = null)
    {
        MustLive();
        component.MoveIn(this);
        _components.Add(component);
        isKnown?.Invoke();
        if (IsBuilding)
            return;
        component.RunAdded();
        component.RefreshOn();
        World.Current.DrawingChanged(this);
    }

    internal void Remove(Component component)
    {
        _components.Remove(component);
        if (!_isEnding)
            World.Current.DrawingChanged(this);
    }

    /// <summary>Ends the building of a template: first every <c>OnAdded</c>, then every <c>OnSwitchedOn</c>, parents before children.</summary>
    internal void FinishBuilding()
    {
        var all = new List<SceneObject>();
        Collect(this);
        foreach (SceneObject made in all)
            made.IsBuilding = false;
        foreach (SceneObject made in all)
        {
            for (int i = 0; i < made._components.Count; i++)
                made._components[i].RunAdded();
        }
        if (!IsDestroyed)
            RefreshActive();

        void Collect(SceneObject at)
        {
            all.Add(at);
            foreach (Transform child in at.Transform.Children)
                Collect(child.Host);
        }
    }

    /// <summary>Works out anew whether this object is seen, after its switch or its parent changed.</summary>
    internal void RefreshActive()
    {
        bool isActive = _active && (Transform.Parent is null || Transform.Parent.Host.IsActiveInScene);
        bool hasChanged = isActive != IsActiveInScene;
        if (hasChanged && isActive)
            SwitchOn();
        else if (hasChanged)
            SwitchOff();
        // A layout goes by the object's own switch, which also turns while a parent hides it.
        if (Transform.Parent is RectTransform parent)
            World.Current.LayoutChanged(parent);
        if (hasChanged)
            World.Current.DrawingChanged(this);
    }

    private void SwitchOn()
    {
        IsActiveInScene = true;
        // A hook may switch this very object off again, add components or destroy children.
        for (int i = 0; i < _components.Count && IsActiveInScene; i++)
            _components[i].RefreshOn();
        for (int i = 0; i < Transform.Children.Count && IsActiveInScene; i++)
        {
            SceneObject child = Transform.Children[i].Host;
            if (child._active && !child.IsActiveInScene && !child.IsBuilding)
                child.SwitchOn();
        }
    }

    private void SwitchOff()
    {
        for (int i = Transform.Children.Count - 1; i >= 0; i--)
        {
            if (i < Transform.Children.Count && Transform.Children[i].Host.IsActiveInScene)
                Transform.Children[i].Host.SwitchOff();
        }
        IsActiveInScene = false;
        for (int i = _components.Count - 1; i >= 0; i--)
        {
            if (i < _components.Count)
                _components[i].RefreshOn();
        }
    }

    private void End()
    {
        _isEnding = true;
        EndChildren();
        // Also those that a last hook adds.
        while (_components.FindLast(static component => !component.IsEnding) is { } last)
            last.RunDestroy();
        EndChildren();
        EndOwned();
        IsDestroyed = true;
    }

    private void EndChildren()
    {
        for (int i = Transform.Children.Count - 1; i >= 0; i--)
        {
            if (i < Transform.Children.Count && !Transform.Children[i].Host._isEnding)
                Transform.Children[i].Host.End();
        }
    }
}
