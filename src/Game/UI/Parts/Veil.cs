using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>
/// The veil behind a great moment, around the shade of its window. It comes softly. When the window leaves it stays behind and
/// halves, so that no light flashes before the next window, and then it fades.
/// </summary>
public sealed class Veil : Component
{
    private const string ShadeSprite = "window_shade";
    private const float SecondsToCome = 0.2f;
    private const float SecondsToHalve = 0.2f;
    private const float SecondsHalved = 0.35f;
    private const float SecondsToGo = 0.3f;

    /// <summary>Of other windows, to which it gives back the dark when it goes: two veils are no darker than one.</summary>
    private List<Image> _otherShades = [];
    private bool _isLeaving;

    private CanvasGroup Group => Host.GetOrAdd<CanvasGroup>();

    /// <param name="window">From now on it may close as fast as it likes.</param>
    public void Leave(Transform window)
    {
        _isLeaving = true;
        int place = window.Index;
        Transform.SetParent(window.Parent, keepPlace: false);
        Transform.Index = place;
        FindOtherShades();
        CanvasGroup group = Group;
        group.Touchable = false;
        group.FadeTo(group.Alpha / 2, SecondsToHalve)
            .Then(Tween.Pause(this, SecondsHalved))
            .Then(group.FadeTo(0, SecondsToGo))
            .Done(Host.Destroy);
    }

    protected override void OnAdded() => Group.Alpha = 0;

    protected override void OnFirstFrame()
    {
        // Its window may find at once that there is nothing to celebrate.
        if (_isLeaving)
            return;
        FindOtherShades();
        Group.FadeTo(1, SecondsToCome);
    }

    protected override void OnLateFrame() => DimOthers(1 - Group.Alpha);

    protected override void OnDestroy() => DimOthers(1);

    private void FindOtherShades() => _otherShades =
        [.. LayerManager.Instance.GetMainCanvasTransform().Host.GetAll<Image>().Except(Host.GetAll<Image>()).Where(image => image.Sprite?.Name == ShadeSprite)];

    private void DimOthers(float alpha)
    {
        foreach (Image shade in _otherShades)
        {
            if (shade != null)
                shade.Color = Color.White with { A = alpha };
        }
    }
}
