using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>One tip on the screen: it rises from the middle of its parent and fades.</summary>
public sealed class TipToast : Component
{
    private const float Height = 80;

    public required Label Content { get; init; }

    public void Show(string text, Action faded)
    {
        Content.Text = text;
        Transform.LocalPosition = Vector2.Zero;
        CanvasGroup all = Host.GetOrAdd<CanvasGroup>();
        all.Alpha = 1;
        Transform.LocalMoveTo(new Vector2(0, Height), 1.5f)
            .Then(Tween.Pause(Host, 0.2f))
            .Then(all.FadeTo(0, 0.3f))
            .Done(faded);
    }
}
