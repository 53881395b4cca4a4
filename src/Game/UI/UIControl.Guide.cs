using Engine.UI;

namespace Quillmere;

/// <content>The mask of the lessons.</content>
public sealed partial class UIControl
{
    private GuideMaskControl? _guideMask;

    /// <summary>Made at its first use, so that it costs nothing once the lessons are over.</summary>
    public GuideMaskControl guideMaskControl =>
        _guideMask != null ? _guideMask : _guideMask = Templates.Make("Prefabs/UI/GuideMask", Host).Require<GuideMaskControl>();

    /// <summary>The guide's mask lies over the board.</summary>
    public bool IsGuideMaskShown => _guideMask != null && _guideMask.IsCovering;

    public void ShowOrHideGuideMask(bool active)
    {
        if (_guideMask != null)
            _guideMask.Active = active;
    }

    public void DestoryGuideMask()
    {
        if (_guideMask != null)
            _guideMask.Remove();
    }
}
