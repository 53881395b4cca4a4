using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>A bubble over an unlocked area of an event island: a click clears its fog.</summary>
public sealed class UILandClearFogLogic : UILandClearFog
{
    private string _areaId = "";
    private Action _cb = () => { };

    /// <param name="areaId">For the window that celebrates it.</param>
    /// <param name="pos">On the board.</param>
    /// <param name="cb">Clears the area, and pays for it.</param>
    public static UILandClearFogLogic Create(string areaId, Vector2 pos, Action cb)
    {
        UILandClearFogLogic bubble = UIControl.Hover<UILandClearFogLogic>(pos);
        (bubble._areaId, bubble._cb) = (areaId, cb);
        return bubble;
    }

    protected override void OnClick(string name)
    {
        _cb();
        OnClose();
        Windows.FogCleared(_areaId).Push(isHideUI: false, isDue: () => RushIsland.IsShown);
    }
}
