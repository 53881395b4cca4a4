using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace CorvellSDK;

/// <summary>A dialog with the poster of a promoted game. It shows itself once the picture is read.</summary>
public abstract class PosterDialog : UIDialog
{
    protected SelfAdUnit? adUnit { get; private set; }

    public void SetAd(SelfAdUnit? unit) => adUnit = unit;

    /// <summary>Opens the game's link.</summary>
    public virtual void OnAdClick()
    {
        if (adUnit is not null)
            App.OpenUrl(adUnit.url);
    }

    /// <summary>A file that is no picture leaves what was there.</summary>
    protected void ShowWithPoster(Image uiAdImage)
    {
        if (adUnit is null)
        {
            Show();
            return;
        }
        Sprites.FromFile(adUnit.texture, poster =>
        {
            if (IsDestroyed)
                return;
            uiAdImage.Sprite = poster ?? uiAdImage.Sprite;
            Show();
        });
    }
}
