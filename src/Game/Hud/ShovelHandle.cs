/*
 * A drag makes one shovel under the game canvas, keeps it at the touch's world position, and on
 * release hands that position to the current board before destroying it. The handlers share
 * _shovel, which is null whenever no shovel is out.
 */
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>On the button with the shovel: whoever drags it takes a shovel out, and digs where he lets it go.</summary>
public sealed class ShovelHandle : Component, IPointerDrag
{
    private SceneObject? _shovel;

    public bool TakesDrag(System.Numerics.Vector2 direction) => UIControl.instance != null && UIMap.Current != null;

    public void OnDragBegin(Touch touch)
    {
        _shovel = Templates.Make("Prefabs/UI/UIShovel", UIControl.Shown.uiGameCanvas.Host);
        GuideManager.Instance.ShowShoveLight();
        OnDrag(touch);
    }

    public void OnDrag(Touch touch)
    {
        if (_shovel != null)
            _shovel.Transform.Position = Camera.Main.ToWorld(touch.Position);
    }

    public void OnDragEnd(Touch touch)
    {
        UIMap? board = UIMap.Current;
        if (_shovel != null && board != null)
            board.ShovelPiece(_shovel.Transform.Position);
        PutAway();
    }

    /// <summary>
    /// Switching the button off in mid-drag discards the shovel without digging; a later OnDragEnd
    /// then finds null and does nothing.
    /// </summary>
    protected override void OnSwitchedOff() => PutAway();

    private void PutAway()
    {
        if (_shovel == null)
            return;
        _shovel.Destroy();
        _shovel = null;
        GuideManager.Instance.ClearLightList();
    }
}
