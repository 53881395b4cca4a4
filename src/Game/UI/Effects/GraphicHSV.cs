using Engine;
using Engine.Drawing;

namespace CorvellGame;

/// <summary>Shows the picture of its object in another hue, saturation and brightness.</summary>
public sealed class GraphicHSV : Component
{
    private static readonly Color Grey = Color.Parse("#d8b49e");
    private static readonly Color Purple = Color.Parse("#f1c7ff");

    /// <summary>Degrees.</summary>
    public float hue { get; set => Change(ref field, value); }

    /// <summary>0: grey, 1: as it was painted.</summary>
    public float saturation { get; set => Change(ref field, value); } = 1;

    /// <summary>0: black, 1: as it was painted, 2: white.</summary>
    public float Value { get; set => Change(ref field, value); } = 1;

    /// <summary>Tints the picture with <see cref="addColor"/>.</summary>
    public bool colorize { get; set => Change(ref field, value); }

    public Color addColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>A preset, which replaces all other settings; false puts them back to neutral.</summary>
    public bool gray { get; set => UsePreset(field = value, Grey); }

    /// <inheritdoc cref="gray"/>
    public bool purple { get; set => UsePreset(field = value, Purple); }

    /// <summary>The look that the settings make.</summary>
    public Look material
    {
        get
        {
            float kept = Math.Clamp(Value, 0, 1);
            float added = Math.Clamp(Value - 1, 0, 1);
            Color tint = new Color(kept, kept, kept) * (colorize ? addColor : Color.White);
            return new Look(1 - Math.Clamp(saturation, 0, 1), tint, new Color(added, added, added), hue);
        }
    }

    protected override void OnSwitchedOn() => Show();

    protected override void OnDestroy()
    {
        if (Host.Get<Graphic>() is { IsDestroyed: false } graphic)
            graphic.Look = null;
    }

    private void UsePreset(bool isOn, Color color) => (hue, saturation, Value, colorize, addColor) = (0, isOn ? 0 : 1, 1, isOn, isOn ? color : Color.White);

    private void Change<T>(ref T setting, T value)
    {
        setting = value;
        Show();
    }

    private void Show() => Host.Require<Graphic>().Look = material;
}
