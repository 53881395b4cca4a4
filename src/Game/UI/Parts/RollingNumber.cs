using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>A number that runs to its new value, so that one sees it grow.</summary>
public sealed class RollingNumber : Component
{
    private const int Jump = 10;
    private const float Seconds = 0.5f;

    private int _shown;
    private Tween? _roll;

    /// <summary>What stands behind the number, such as "/84".</summary>
    public string Ending { get; set; } = "";

    /// <summary>How it is written.</summary>
    public Func<int, string> Format { get; set; } = value => Texts.Number(value);

    public void Show(int value)
    {
        _roll?.Stop();
        Write(value);
    }

    public void RollTo(int value) => RollTo(value, _shown);

    public void RollTo(int value, int from)
    {
        _roll?.Stop();
        if (Math.Abs(value - from) <= Jump)
            Write(value);
        else
            _roll = Tween.Value(this, from, value, Seconds, now => Write((int)now)).Ease(Eases.Linear).Done(() => Write(value));
    }

    protected override void OnAdded() => Listen(Texts.LanguageChanged, () => Write(_shown));

    private void Write(int value)
    {
        _shown = value;
        Host.Require<Label>().Text = Format(value) + Ending;
    }
}
