using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Greys out a picture of a window: an entry that is not found yet, or a reward that is still locked.</summary>
public sealed class UIMaterialEffect : Component
{
    private static readonly Color Faded = new(1, 1, 1, 0.78f);

    public bool HSV
    {
        get;
        set
        {
            field = value;
            Graphic graphic = Host.Require<Graphic>();
            graphic.Look = value ? Look.Named("Unavailable") : null;
            graphic.Color = value ? Faded : Color.White;
        }
    }

    public static UIMaterialEffect Of(Graphic graphic) => graphic.Host.GetOrAdd<UIMaterialEffect>();
}
