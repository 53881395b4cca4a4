using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Engine.UI;

/// <summary>
/// A widget that is pushed. While a finger holds it, it shows the sprite with the name of its own and "_pressed", and its text
/// sinks; without such a sprite it shrinks a little.
/// </summary>
public abstract class PushWidget : Widget, IPointerPress, IPointerClick
{
    private const float SecondsToSink = 0.06f;
    private const float SinksBy = 4;
    private const float ShrinksByPart = 0.05f;
    private const float ShrinksAtMostBy = 10;

    private Tween? _sinking;
    private Sprite? _released;
    private Sprite? _pressed;

    private protected PushWidget()
    {
    }

    void IPointerPress.OnPointerDown(Touch touch)
    {
        if (Interactable)
            ShowPressed();
    }

    void IPointerPress.OnPointerUp(Touch touch) => ShowReleased();

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (Interactable)
            Push();
    }

    protected sealed override void OnSwitchedOff()
    {
        ShowReleased();
        Rest();
    }

    /// <summary>The player has clicked it.</summary>
    private protected abstract void Push();

    /// <summary>It is switched off.</summary>
    private protected virtual void Rest()
    {
    }

    private void ShowPressed()
    {
        ShowReleased();
        Image? face = Host.Get<Image>();
        _released = face?.Sprite;
        _pressed = _released?.Pressed;
        if (_pressed is not null)
            face!.Sprite = _pressed; // It had a sprite.
        _sinking = Tween.Value(this, 0, 1, SecondsToSink, ShowDepth).RealTime();
    }

    private void ShowDepth(float depth)
    {
        if (_pressed is not null)
        {
            Transform.Pose = new Pose(Matrix3x2.Identity, new Vector2(0, -SinksBy * depth));
        }
        else if (RectTransform.AnchorMin == RectTransform.AnchorMax)
        {
            // What covers its parent, such as the shade behind a window, must not show its edges.
            Rect area = RectTransform.Area;
            float shrinksBy = MathF.Min(ShrinksByPart, ShrinksAtMostBy / MathF.Max(area.Width, area.Height));
            Transform.Pose = new Pose(Matrix3x2.CreateScale(1 - (shrinksBy * depth), area.Center), Vector2.Zero);
        }
    }

    private void ShowReleased()
    {
        _sinking?.Stop();
        Transform.Pose = null;
        // Somebody may have given it another picture meanwhile.
        if (_pressed is not null && Host.Get<Image>() is { } face && face.Sprite == _pressed)
            face.Sprite = _released;
        _pressed = null;
    }
}
