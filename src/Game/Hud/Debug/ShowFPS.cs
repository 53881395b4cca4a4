/*
 * Switch puts one counter into the notice layer or destroys the one it finds there; the counter
 * then adds up frames and, once more than half a second has passed, writes their average and
 * starts a new window.
 */
using System.Globalization;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Says twice a second how many frames the game draws.</summary>
public sealed class ShowFPS : Component
{
    private const double f_UpdateInterval = 0.5;

    private double f_LastInterval;
    private int i_Frames;

    public required Label Text { get; init; }

    /// <summary>Shows it, or takes it away.</summary>
    public static void Switch()
    {
        SceneObject layer = LayerManager.Instance.GetLayer(CoreUILayer.Notice);
        if (layer.GetAll<ShowFPS>() is [ShowFPS shown, ..])
            shown.Host.Destroy();
        else
            Templates.Make("Parts/ShowFPS", layer);
    }

    /// <summary>
    /// Without this the first window would be measured from 0, not from the counter's first frame.
    /// </summary>
    protected override void OnFirstFrame() => f_LastInterval = Time.RealNow;

    protected override void OnFrame()
    {
        i_Frames++;
        double seconds = Time.RealNow - f_LastInterval;
        if (seconds <= f_UpdateInterval)
            return;
        // The return above keeps the divisor over 0.5, so it is never zero: 31 frames in 0.52
        // seconds show FPS:59.62.
        Text.Text = string.Create(CultureInfo.InvariantCulture, $"FPS:{i_Frames / seconds:0.00}");
        (i_Frames, f_LastInterval) = (0, Time.RealNow);
    }
}
