using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What lives in a scene and can be destroyed. Once destroyed it equals null.</summary>
public abstract class EngineObject
{
    private List<IOwned>? _owned;

    public abstract string Name { get; set; }

    /// <summary>True from the moment <see cref="Destroy()"/> returns.</summary>
    public bool IsDestroyed { get; private protected set; }

    public static bool operator ==(EngineObject? left, EngineObject? right) =>
        ReferenceEquals(left, right) || (left.IsNullOrDestroyed() && right.IsNullOrDestroyed());

    public static bool operator !=(EngineObject? left, EngineObject? right) => !(left == right);

    /// <summary>Destroys this now, with everything below it.</summary>
    public abstract void Destroy();

    /// <summary>Destroys this after so many game seconds; until then it lives.</summary>
    public void Destroy(float after) => World.Current.DestroyLater(this, after);

    // In sets and maps objects compare by reference, also after they are destroyed.
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{GetType().Name} \"{Name}\"";

    /// <summary>Refuses work on a destroyed object.</summary>
    internal void MustLive()
    {
        if (IsDestroyed)
            throw new DestroyedException(Name);
    }

    /// <summary>Ties a routine, a tween or a subscription to the life of this object.</summary>
    internal void Own(IOwned owned)
    {
        MustLive();
        (_owned ??= []).Add(owned);
    }

    internal void Disown(IOwned owned) => _owned?.Remove(owned);

    /// <summary>Ends all that this object started, or only its routines and tweens.</summary>
    private protected void EndOwned(bool motionOnly = false)
    {
        if (_owned is null)
            return;

        IOwned[] all = [.. _owned];
        if (motionOnly)
            _owned.RemoveAll(owned => owned.IsMotion);
        else
            _owned = null;

        foreach (IOwned owned in all)
        {
            if (!motionOnly || owned.IsMotion)
                owned.End();
        }
    }
}

/// <summary>Something that ends with the object that started it.</summary>
internal interface IOwned
{
    /// <summary>True for routines and tweens, false for subscriptions.</summary>
    bool IsMotion { get; }

    /// <summary>Ends it without asking its owner to forget it.</summary>
    void End();
}

/// <summary>An object that was destroyed was changed, or something was started on it.</summary>
public sealed class DestroyedException : InvalidOperationException
{
    public DestroyedException()
    {
    }

    public DestroyedException(string name)
        : base($"\"{name}\" was destroyed. Ask IsNullOrDestroyed() first.")
    {
    }

    public DestroyedException(string message, Exception innerException)
        : base(message, innerException)
    {
    }
}

public static class EngineObjectExtensions
{
    /// <summary>Also notices the end of an object that stands in a variable of another type, such as an interface.</summary>
    public static bool IsNullOrDestroyed([NotNullWhen(false)] this object? value) =>
        value is null or EngineObject { IsDestroyed: true };
}
