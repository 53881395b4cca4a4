/*
 * Checks the controller's Create by reflection once, in the constructor, so that a controller
 * without a fitting one fails at registration and not when its window is opened. Each later call
 * fills up the arguments, invokes that method and, if it throws, clears away unfinished windows
 * before the exception goes on to UIManager, which logs it.
 */
using System.Reflection;
using CorvellGame;

namespace Quillmere;

/// <summary>Makes the windows of one controller through its static Create.</summary>
internal sealed class WindowClass
{
    private readonly Type _controller;
    private readonly MethodInfo _create;
    private readonly ParameterInfo[] _parameters;

    public WindowClass(Type controller)
    {
        _controller = controller;
        MethodInfo? create = controller.GetMethod("Create", BindingFlags.Public | BindingFlags.Static);
        if (create is null || !create.ReturnType.IsAssignableTo(typeof(UIBase)))
            throw new ArgumentException($"{controller.Name} can only be opened through a public static Create that returns it.", nameof(controller));
        _create = create;
        _parameters = _create.GetParameters();
    }

    /// <summary>Missing arguments at the end take their defaults.</summary>
    public UIBase? Create(object?[] args)
    {
        // With parameters (a, b, c = 1), two or three arguments pass; one fails because b has no
        // default, and four are too many.
        if (args.Length > _parameters.Length || _parameters.Skip(args.Length).Any(parameter => !parameter.HasDefaultValue))
            throw new ArgumentException($"{_controller.Name}.Create takes ({string.Join(", ", _parameters.Select(parameter => parameter.Name))}), but there are {args.Length} arguments.");
        object?[] all = [.. args, .. _parameters.Skip(args.Length).Select(parameter => parameter.DefaultValue)];
        try
        {
            // Without this flag reflection would wrap the error in a TargetInvocationException,
            // and the log would lose the real message.
            return (UIBase?)_create.Invoke(null, BindingFlags.DoNotWrapExceptions, null, all, null);
        }
        catch
        {
            DestroyHalfMade();
            throw;
        }
    }

    /// <summary>What Create made before it failed would lie over the game and answer to nobody.</summary>
    private void DestroyHalfMade()
    {
        foreach (UIBase window in LayerManager.Instance.GetMainCanvasTransform().Host.GetAll<UIBase>(inactive: true))
        {
            // The state spares windows of the same controller that have already begun to open.
            if (window.GetType() == _controller && window.uiState == UIState.None)
                window.Host.Destroy();
        }
    }
}
