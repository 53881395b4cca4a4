using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>The veil behind a window, which is its button "Mask".</summary>
public static class Shade
{
    /// <summary>Lets it ignore clicks without turning grey, as other disabled buttons do.</summary>
    public static void Lock(Button mask)
    {
        mask.Interactable = false;
        mask.Host.Require<Image>().Look = null;
    }
}
