using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The segmented bar in windows and bubbles. Its owner sets the two values and calls <see cref="ForceUpdate"/>.</summary>
public sealed class UIGreenBar : SegmentBar
{
    public void ForceUpdate()
    {
        Build(RectTransform, "img_map_progress_green_");
        PlayAnimate();
    }

    private void PlayAnimate()
    {
        Image? segment = Next;
        if (segment != null)
            segment.FadeTo(0.3f, 0.8f).Ease(Eases.Linear).Loop();
    }
}
