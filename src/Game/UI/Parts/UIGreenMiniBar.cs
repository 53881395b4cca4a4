using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The small segmented bar on a piece. Once built it only shrinks.</summary>
public class UIGreenMiniBar : SegmentBar
{
    private const float ShownScale = 0.7f;
    private const float SecondsOfGrowing = 0.3f;

    private Tween? _blinking;

    /// <summary>The inside of the frame.</summary>
    public required RectTransform Track { get; init; }

    /// <summary>Makes a bar that grows in.</summary>
    /// <param name="pos">Its place in the parent.</param>
    /// <param name="curValue">The segments.</param>
    /// <param name="maxValue">The slots.</param>
    /// <param name="parent">Null: the canvas over the board.</param>
    public static UIGreenMiniBar Create(Vector2 pos, int curValue, int maxValue, Transform? parent = null) =>
        Make<UIGreenMiniBar>("Prefabs/UI/UIGreenMiniBar", pos, curValue, maxValue, parent == null ? UIControl.Shown.uiGameCanvas : parent);

    public void Show()
    {
        Transform.ScaleTo(ShownScale, SecondsOfGrowing);
        PlayAnimate();
    }

    /// <summary>Shrinks to nothing.</summary>
    public void Hide()
    {
        StopAnimate();
        Transform.ScaleTo(0, SecondsOfGrowing);
    }

    public void ShowBar() => Active = true;

    public void HideBar() => Active = false;

    public void UpdatePosition(Vector2 pos) => Transform.LocalPosition = pos;

    /// <summary>Takes so many segments away.</summary>
    public void UpdateBar(int newValue)
    {
        curValue -= newValue;
        ForceUpdate();
        if (curValue > 0)
            PlayAnimate();
    }

    /// <summary>Drops the segments beyond <see cref="SegmentBar.curValue"/>; at none the bar itself goes.</summary>
    public void ForceUpdate()
    {
        if (curValue <= 0)
            Destory();
        else
            KeepSegments(curValue);
    }

    public void Destory() => Host.Destroy();

    protected static T Make<T>([ContentName(ContentKind.Template)] string template, Vector2 pos, int curValue, int maxValue, Transform parent)
        where T : UIGreenMiniBar
    {
        T bar = Templates.Make(template, parent.Host).Require<T>();
        (bar.curValue, bar.maxValue) = (curValue, maxValue);
        bar.UpdatePosition(pos);
        bar.Transform.SetScale(0);
        bar.Build(bar.Track, "img_progress_green_mini_");
        bar.Show();
        return bar;
    }

    private void PlayAnimate()
    {
        StopAnimate();
        Image? segment = Next;
        if (segment == null)
            return;
        segment.Color = Color.White;
        _blinking = segment.FadeTo(0.2f, 0.4f).Loop(back: true);
    }

    private void StopAnimate() => _blinking?.Stop();
}
