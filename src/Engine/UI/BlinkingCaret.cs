using Engine.Drawing;

namespace Engine.UI;

/// <summary>Shows where the next letter will stand. It is always seen at first, so that one can follow it while typing.</summary>
internal sealed class BlinkingCaret : Component
{
    private const float Seconds = 0.5f;

    private Routine? _blinking;

    public void Restart()
    {
        _blinking?.Stop();
        _blinking = Run(Blink());
    }

    private IEnumerator<Wait> Blink()
    {
        Image caret = Host.Require<Image>();
        for (bool isSeen = true; ; isSeen = !isSeen)
        {
            caret.Enabled = isSeen;
            yield return Wait.RealSeconds(Seconds);
        }
    }
}
