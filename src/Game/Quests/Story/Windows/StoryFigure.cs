using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>One of the four places of the dialogue window, and who stands there.</summary>
public sealed class StoryFigure : Component
{
    private const float SecondsOfStep = 0.25f;
    private const float SpeakerScale = 1.2f;
    private const float ListenerScale = 1.1f;

    private string? _who;

    /// <summary>The shade in which listeners stand.</summary>
    public static Color AVATAR_MASK_COLOR { get; } = new(0.35f, 0.35f, 0.35f, 1);

    public required Animator Motion { get; init; }

    public required Image Picture { get; init; }

    public bool IsLeft { get; init; }

    /// <summary>The name of the picture that stands here.</summary>
    public string Who => _who ?? Picture.Sprite?.Name ?? "";

    /// <summary>Somebody new slides in; who is there already stays.</summary>
    /// <param name="who">The name of a picture. Without such a picture the place looks empty.</param>
    /// <param name="mirror">1, or −1 to look the other way.</param>
    public void Show(string who, int mirror)
    {
        bool isNew = !Active || who != Who;
        (_who, Active) = (who, true);
        Picture.Sprite = Sprites.Find(who);
        Picture.Transform.LocalScale = new Vector2(mirror, 1);
        if (isNew)
            Motion.Play(IsLeft ? "effects_UIcharacter_in_left" : "effects_UIcharacter_in_right");
    }

    /// <summary>The speaker steps forward, and a listener back into the shade.</summary>
    public void Emphasize(bool isSpeaking)
    {
        Picture.ColorTo(isSpeaking ? Color.White : AVATAR_MASK_COLOR, SecondsOfStep);
        Picture.Look = isSpeaking ? null : Look.Named("Dusk");
        Transform.ScaleTo(isSpeaking ? SpeakerScale : ListenerScale, SecondsOfStep);
    }

    public void Leave() => Motion.Play(IsLeft ? "effects_UIcharacter_out2_left" : "effects_UIcharacter_out2_right");
}
