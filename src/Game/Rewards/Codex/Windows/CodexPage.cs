using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The rows below one tab of the codex, and how they are scrolled.</summary>
public sealed partial class CodexPage : UIPart
{
    private const float SwingUnits = 30;
    private const float SwingSeconds = 0.3f;
    private const float GlideSeconds = 7f / 12;

    /// <summary>Scrolled by less than this, the page counts as being at its top.</summary>
    private const float NearTop = 10;

    private Tween? _snapSequence;
    private float _glidedTo;

    /// <summary>The parent of the rows.</summary>
    public Transform Rows => m_Content;

    /// <summary>Its rows are half as wide as the book and stand side by side.</summary>
    public bool HasPairs => m_Content.Host.Get<GridLayout>() != null;

    /// <summary>False hides it while it is being built, without taking it out of the layout.</summary>
    public bool IsSeen
    {
        get => Host.Require<CanvasGroup>().Alpha > 0;
        set => Host.Require<CanvasGroup>().Alpha = value ? 1 : 0;
    }

    /// <summary>How far it is scrolled down.</summary>
    private float Offset
    {
        get => m_Content.AnchoredPosition.Y;
        set => m_Content.AnchoredPosition = new Vector2(0, value);
    }

    private float Room => Math.Max(0, m_Content.Size.Y - m_ScrollView.RectTransform.Size.Y);

    /// <summary>Gets ready for new rows, at the top.</summary>
    public void Begin(bool showsEmptyTip)
    {
        m_TipContent.Active = showsEmptyTip;
        m_Bar.Active = false;
        Offset = 0;
    }

    /// <summary>All rows are there.</summary>
    public void Finish()
    {
        m_Bar.Active = Room > 0;
        IsSeen = true;
    }

    public void JumpTo(int row) => Offset = OffsetOf(row);

    /// <summary>Glides to a row; on the way down it first swings back a little.</summary>
    public void SnapTo(int row)
    {
        StopGlide();
        float from = Offset;
        float to = OffsetOf(row);
        if ((int)from == (int)to || (to == 0 && from < NearTop))
            return;
        m_ScrollView.Stop();
        m_ScrollView.Edge = ScrollEdge.Free;
        _glidedTo = from;
        _snapSequence = from < to
            ? Glide(from, from - SwingUnits, SwingSeconds).Ease(Eases.InOutSine).Then(Glide(from - SwingUnits, to, GlideSeconds).Ease(Eases.InOutQuad))
            : Glide(from, to, GlideSeconds).Ease(Eases.InOutQuad);
        _snapSequence.Done(StopGlide);
    }

    public void StopGlide()
    {
        _snapSequence?.Stop();
        _snapSequence = null;
        m_ScrollView.Edge = ScrollEdge.Elastic;
    }

    protected override void OnAdded() => m_Bar.Scrolls = m_ScrollView;

    private Tween Glide(float from, float to, float seconds) => Tween.Value(this, from, to, seconds, offset =>
    {
        // The player has dragged or turned the wheel since the last step, and the glide must not fight him.
        if (Math.Abs(Offset - _glidedTo) > 1)
            StopGlide();
        else
            Offset = _glidedTo = offset;
    });

    /// <summary>Brings a row to the top, or as near to it as the end of the page allows.</summary>
    private float OffsetOf(int row)
    {
        float[] tops = [.. Rows.Children.Take(row + 1).OfType<RectTransform>().Select(each => each.BoundsIn(Rows).Top)];
        return Math.Min(Room, tops[0] - tops[^1]);
    }
}
