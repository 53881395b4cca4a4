using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>How a piece looks while it cannot be used. The newest look wins; that of a castle stays until it is taken away.</summary>
public class UITileEffect : Component
{
    private bool _isCastleGray;

    /// <summary>Below thin fog.</summary>
    public void Gray(bool isOn) => Show("Gray", isOn);

    /// <summary>A sketch that nobody has built.</summary>
    public void GrayBuilding(bool isOn) => Show("GrayBuilding", isOn, evenOnCastle: true);

    public void GrayCastle(bool isOn)
    {
        _isCastleGray = isOn;
        Show("GrayCastle", isOn, evenOnCastle: true);
    }

    /// <summary>Like an old photograph: what is there, but not built yet.</summary>
    public void HSV(bool isOn) => Show("Sepia", isOn);

    /// <summary>On an enclosed tile.</summary>
    public void Violet(bool isOn) => Show("Enclosed", isOn);

    private void Show([ContentName(ContentKind.Look)] string look, bool isOn, bool evenOnCastle = false)
    {
        if (_isCastleGray && !evenOnCastle)
            return;
        Image? image = Host.Get<Image>();
        if (image != null)
            image.Look = isOn ? Look.Named(look) : null;
    }
}
