/*
 * Moves the alpha of a hint a little each frame, down while a window outside the harmless list is
 * open and up again otherwise.
 */
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Lets a hint fade while a window asks for the player.</summary>
public sealed class HintAside : Component
{
    private const float SecondsOfFade = 0.2f;

    private static readonly ModuleEnum[] Harmless =
    [
        ModuleEnum.UITaskCompleteTipsLogic, ModuleEnum.UIGuide4Logic, ModuleEnum.UIGuide5Logic, ModuleEnum.UIGuide8Logic, ModuleEnum.UIGuide9Logic,
    ];

    public required CanvasGroup Group { get; init; }

    protected override void OnFrame()
    {
        // A frame of 0.02 s gives a step of 0.1, so a full fade takes ten such frames; turning
        // back midway starts from the present alpha.
        float step = Time.Delta / SecondsOfFade;
        Group.Alpha = Math.Clamp(Group.Alpha + (UIManager.Instance.HasWindowBesides(Harmless) ? -step : step), 0, 1);
    }
}
