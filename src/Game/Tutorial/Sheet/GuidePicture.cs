using System.Numerics;
using Engine.Assets;

namespace Quillmere;

/// <summary>A second mask, whose one hole is about a picture and not about tiles.</summary>
public sealed partial class GuidePicture : UIPart
{
    /// <param name="sprite">What stands in the light.</param>
    /// <param name="place">On the screen, in the units of windows.</param>
    public void Show(Sprite sprite, Vector2 place)
    {
        m_HoleImage.Sprite = sprite;
        m_Light.Position = place;
        Active = true;
    }

    public void Hide()
    {
        m_HoleImage.Sprite = null;
        Active = false;
    }
}
