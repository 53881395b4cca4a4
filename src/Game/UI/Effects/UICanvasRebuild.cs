using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>For hunting slow frames: logs each picture that makes its canvas lay out or gather anew, wherever it stands.</summary>
public sealed class UICanvasRebuild : Component
{
    private RebuildWatch Watch => Host.GetOrAdd<RebuildWatch>();

    protected override void OnSwitchedOn() => Watch.Enabled = true;

    protected override void OnSwitchedOff()
    {
        if (Host.Get<RebuildWatch>() is { IsDestroyed: false } watch)
            watch.Enabled = false;
    }

    protected override void OnLateFrame()
    {
        // A listener of the log may change a canvas, so the lists are emptied first.
        SceneObject[] causes = [.. Watch.LaidOut, .. Watch.Gathered];
        Watch.LaidOut.Clear();
        Watch.Gathered.Clear();
        foreach (SceneObject cause in causes)
        {
            if (cause != null && cause.Get<Graphic>() != null && cause.GetInParents<Canvas>() is { } canvas)
                Log.Info($"{cause.Name}引起{canvas.Name}网格重建");
        }
    }
}
