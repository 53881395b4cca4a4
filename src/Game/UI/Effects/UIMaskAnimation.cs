using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Lets a clip scale and shift the <see cref="ClipArea"/> through which a picture is seen: the nearest one above that picture.</summary>
public sealed class UIMaskAnimation : Component, IAnimatedValues
{
    private ClipArea? _mask;

    /// <summary>Unset: the picture of its own object.</summary>
    public Graphic? targetGraphic { get; set; }

    /// <summary>Width and height of the opening, then how far right and up it begins, all as parts of the area. At zero nothing is seen.</summary>
    public Vector4 ScaleOffset
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    Vector4 IAnimatedValues.Values
    {
        get => ScaleOffset;
        set => ScaleOffset = value;
    }

    protected override void OnFirstFrame()
    {
        if (targetGraphic == null)
            targetGraphic = Host.Require<Graphic>();
        Transform? parent = targetGraphic.Transform.Parent;
        _mask = parent != null ? parent.Host.GetInParents<ClipArea>() : null;
        Show();
    }

    private void Show()
    {
        if (_mask != null)
            _mask.Part = new Rect(ScaleOffset.Z, ScaleOffset.W, ScaleOffset.X, ScaleOffset.Y);
    }
}
