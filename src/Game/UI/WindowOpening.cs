using CorvellGame;

namespace Quillmere;

/// <summary>
/// A window with its arguments, not yet shown. The build writes a method of <see cref="Windows"/> for each <c>Create</c> of
/// a controller that has a number in <see cref="ModuleEnum"/>: <c>Windows.Order(obid).Open()</c>, <c>Windows.LevelUp(3, 4).Push()</c>.
/// </summary>
public sealed class WindowOpening<T>
    where T : UIBase
{
    private readonly ModuleEnum _module;
    private readonly object?[] _args;

    internal WindowOpening(ModuleEnum module, object?[] args) => (_module, _args) = (module, args);

    /// <summary>Opens the window at once.</summary>
    /// <returns>Its controller; null if it is open already or could not be made.</returns>
    public T? Open() => UIManager.Instance.OpenUI(_module, _args) as T;

    /// <summary>Opens the window when no other is open. Name what differs from the usual: <c>Push(priority: -2, delay: 0.1f)</c>.</summary>
    /// <param name="isHideUI">Hides the lower bar and the middle of the main screen while the window is shown.</param>
    /// <param name="priority">Lower ones open first; equal ones in the order in which they came.</param>
    /// <param name="delay">Game seconds before it may open at the earliest.</param>
    /// <param name="isDue">Asked once, when its turn comes, after trips, midnights or weeks: false drops it.</param>
    public void Push(bool isHideUI = true, int priority = UIArgs.UsualPriority, float delay = UIArgs.UsualDelay, Func<bool>? isDue = null) =>
        UIManager.Instance.PushUI(_module, UIArgs.Value(isHideUI, priority, delay, isDue), _args);
}
