/*
 * Draws one bookmark in its open or closed look and hands clicks and the red point on to its
 * parts; which bookmark is open is decided by the caller.
 */
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>A bookmark of the codex.</summary>
public sealed partial class CodexTab : UIPart
{
    private static readonly Color Selected = Color.White;
    private static readonly Color UnSelected = Color.Parse("#f2e4e4cc");

    public bool HasRedPoint
    {
        get => m_RedPoint.Active;
        set => m_RedPoint.Active = value;
    }

    /// <summary>Does what a click on it does.</summary>
    public void Choose() => Host.Require<Toggle>().IsOn = true;

    public void Show(bool isOpen)
    {
        // The background marks a closed bookmark, so it goes off when this one opens.
        m_Background.Enabled = !isOpen;
        m_Image.Color = isOpen ? Selected : UnSelected;
        if (m_Image.Sprite is { } picture)
            IconsManager.Instance.GetIconObject(picture.Name)?.Place(m_Image);
    }
}
