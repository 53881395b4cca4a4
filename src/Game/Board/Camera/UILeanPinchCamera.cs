using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Lets two fingers or the wheel change the size of a camera's view by the same factor as their distance. The boards have <see cref="PinchZoom"/>.</summary>
public sealed class UILeanPinchCamera : Component
{
    private Vector2 remainingTranslation;

    /// <summary>Null: the one on this object, or else that of the scene.</summary>
    public Camera? Camera { get; set; }

    public Signal onBeginFinger { get; } = new();

    /// <summary>Sent in each frame without a pinch.</summary>
    public Signal onEndFinger { get; } = new();

    /// <summary>The size that the view is to have.</summary>
    public float Zoom { get; set; } = 400;

    /// <summary>How fast the view follows; negative: at once.</summary>
    public float Dampening { get; set; } = -1;

    /// <summary>Keeps the size between the two limits.</summary>
    public bool Clamp { get; set; }

    public float ClampMin { get; set; } = 10;

    public float ClampMax { get; set; } = 60;

    /// <summary>What lies between the fingers stays there.</summary>
    public bool Relative { get; set; }

    public float currentZoom { get; private set; }

    private Camera Eye => Camera != null ? Camera : Host.Get<Camera>() is { IsDestroyed: false } own ? own : Engine.Drawing.Camera.Main;

    /// <summary>Moves the size towards the upper limit, or for a negative direction towards the lower one.</summary>
    public void ContinuouslyZoom(float direction) =>
        Zoom = float.Lerp(Zoom, direction > 0 ? ClampMax : ClampMin, FactorOf(MathF.Abs(direction)));

    public void MultiplyZoom(float scale) => Zoom = TryClamp(Zoom * scale);

    public float TryClamp(float z) => Clamp ? Math.Clamp(z, ClampMin, ClampMax) : z;

    /// <summary>Gives the view this size. The board that is shown keeps it, and its place.</summary>
    public void SetZoom(float current)
    {
        Eye.Size = current;
        GameBoard? board = GameBoard.Shown;
        if (board == null)
            return;
        board.SaveCameraSize(current);
        board.SaveCameraPos(Eye.Transform.Position);
    }

    protected override void OnFirstFrame() => currentZoom = Eye.Size;

    protected override void OnLateFrame()
    {
        currentZoom = TryClamp(Zoom);
        if (Fingers.Pinch is not { } pinch || pinch.Before == pinch.Now)
        {
            onEndFinger.Send();
            return;
        }
        onBeginFinger.Send();
        Transform eye = Eye.Transform;
        float before = Zoom;
        MultiplyZoom(pinch.Before / pinch.Now);
        if (Relative)
            remainingTranslation += ((Zoom / before) - 1) * (eye.Position - Eye.ToWorld(pinch.Center));
        float factor = FactorOf(Dampening);
        Vector2 step = remainingTranslation * factor;
        eye.Position += step;
        remainingTranslation -= step;
        currentZoom = float.Lerp(currentZoom, Zoom, factor);
        SetZoom(currentZoom);
    }

    /// <summary>The part of the way that this frame goes.</summary>
    private static float FactorOf(float dampening) => dampening < 0 ? 1 : 1 - MathF.Exp(-dampening * Time.RealDelta);
}
