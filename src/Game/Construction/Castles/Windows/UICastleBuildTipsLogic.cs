using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Lists what each building of a castle's chain adds to its level. It is a detour from the window of the gate, and leads back there.</summary>
public sealed class UICastleBuildTipsLogic : UICastleBuildTips
{
    private Action? _callback;
    private Action? _callback2;
    private Castle? _castle;
    private bool _isCollect;

    private Castle Castle => _castle ?? throw new InvalidOperationException($"The window was not made by {nameof(Create)}.");

    /// <inheritdoc cref="UICastleWaitCollectLogic.Create"/>
    public static UICastleBuildTipsLogic Create(Action? callback, Action? callback2, Castle castle, bool isCollect)
    {
        UICastleBuildTipsLogic window = CreateUI<UICastleBuildTipsLogic>(CoreUILayer.Normal);
        (window._callback, window._callback2, window._castle, window._isCollect) = (callback, callback2, castle, isCollect);
        return window;
    }

    protected override void OnCreate()
    {
        m_TitleText.Text = Texts.Get(PieceManager.NameKeyOf(Castle.obid));
        m_Portrait.Show(Castle);
        // The last of the chain is the castle itself.
        string[] buildings = [.. (CollectionManager.Instance.GetCollectionObjectList(Building.GetObid(Castle.objType, 1)) ?? []).SkipLast(1)];
        m_Buildings.Show(buildings, (row, obid) => row.Show(obid, isLast: obid == buildings[^1]));
    }

    protected override void ActiveClose()
    {
        // The window of the gate may not have finished closing yet, and would not open twice.
        UIManager.Instance.CloseUI(ModuleEnum.UICastleWaitCollectLogic);
        Windows.CastleWaitCollect(_callback, _callback2, Castle, _isCollect || GateRules.SecondsLeft(Castle) == 0).Open();
    }
}
