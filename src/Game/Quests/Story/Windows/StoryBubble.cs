using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The speech bubble of one side of the dialogue window.</summary>
public sealed class StoryBubble : Component
{
    private const float SecondsToMakeRoom = 0.15f;

    private float _homeX;

    public required Image Tag { get; init; }

    public required Label Speaker { get; init; }

    public required Label Line { get; init; }

    public required Animator Arrow { get; init; }

    /// <summary>Plays when the turn comes to this side.</summary>
    public required string TurnClip { get; init; }

    /// <summary>The parameter that lets <see cref="TurnClip"/> run.</summary>
    public required string SpeedParameter { get; init; }

    private Animator Motion => Host.Require<Animator>();

    /// <summary>Comes up empty.</summary>
    /// <param name="isFirst">The dialogue begins with it; else it takes over from the other side.</param>
    public void Appear(bool isFirst)
    {
        Active = true;
        Line.Color = Line.Color with { A = 0 };
        Arrow.Active = !isFirst;
        Motion.Set(SpeedParameter, 1);
        Motion.Play(isFirst ? "SpeakIn" : TurnClip, () => Arrow.Active = true);
    }

    /// <param name="name">Empty: no tag is shown.</param>
    /// <param name="inwards">How far the speaker stands from the outer place of his side. The bubble makes room by as much.</param>
    public void PointAt(string name, float inwards)
    {
        Speaker.Text = name;
        Tag.Active = name.Length > 0;
        RectTransform.AnchorTo(RectTransform.AnchoredPosition with { X = _homeX + inwards }, SecondsToMakeRoom);
    }

    public void Leave() => Motion.Play("Speak_out", () => Active = false);

    protected override void OnAdded() => _homeX = RectTransform.AnchoredPosition.X;
}
