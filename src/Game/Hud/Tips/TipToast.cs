using System.Numerics;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>One tip on the screen: it rises from the middle of its parent and fades.</summary>
public sealed partial class TipToast : UIPart
{
    private const float Height = 80;

    public void Show(string text, Action faded)
    {
        m_Content.Text = text;
        Transform.LocalPosition = Vector2.Zero;
        CanvasGroup all = Host.GetOrAdd<CanvasGroup>();
        all.Alpha = 1;
        Transform.LocalMoveTo(new Vector2(0, Height), 1.5f)
            .Then(Tween.Pause(Host, 0.2f))
            .Then(all.FadeTo(0, 0.3f))
            .Done(faded);
    }
}
