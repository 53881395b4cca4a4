/*
 * Opens and closes a group of cut-outs as one: the list is gathered when the component is added,
 * and instant opening and fading both pass one strength to each cut-out.
 */
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>The cut-outs of the guide's mask that open together.</summary>
public sealed class GuideHole : Component
{
    private const float SecondsOfFadeIn = 0.56f;

    private List<GuideCutOut> _cutOuts = [];
    private Tween? _fade;

    public void Init() => FadeOut();

    public void FadeIn(bool playAni)
    {
        // A fade still running would go on writing its own strength over the new one.
        _fade?.Stop();
        Open(playAni ? 0 : 1);
        if (playAni)
            _fade = Tween.Value(this, 0, 1, SecondsOfFadeIn, Open);
    }

    public void FadeOut()
    {
        _fade?.Stop();
        foreach (GuideCutOut cutOut in _cutOuts)
            cutOut.Close();
    }

    /// <summary>
    /// Call it after the fade has ended: each step of a fade opens the whole list again, this
    /// cut-out included.
    /// </summary>
    public void FadeOutItem(int index) => _cutOuts[index].Close();

    protected override void OnAdded() => _cutOuts = Host.GetAll<GuideCutOut>(inactive: true);

    private void Open(float strength)
    {
        foreach (GuideCutOut cutOut in _cutOuts)
            cutOut.Open(strength);
    }
}
