using Engine;

/// <summary>
/// Base of all managers and keepers of saved data: one object of each class, made at first use and kept for the whole run.
/// What a manager does once at the start stands in its own Init.
/// </summary>
public abstract class Singleton<T> : Component
    where T : Singleton<T>, new()
{
    /// <summary>The one object. Once it was destroyed, which happens when the program ends, it stays null.</summary>
    public static T Instance
    {
        get
        {
            T? manager = App.Manager<T>();
            if (manager == null)
                Log.Warn($"[Singleton] Instance '{typeof(T).FullName}' already destroyed on application quit. Won't create again - returning null.");
            // Declared non-null for the callers' sake. Code that runs while the game shuts down compares it with null.
            return manager!;
        }
    }
}
