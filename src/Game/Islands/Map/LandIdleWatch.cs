using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>Points at the travel button for a player who idles on the first event island with little energy, while something waits at home.</summary>
public sealed class LandIdleWatch : Component
{
    private const int LittleEnergy = 4;
    private const float SecondsUntilHint = 10;
    private const float SecondsOfArrow = 5;
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>Whoever is in one of these is not idle.</summary>
    private static readonly ModuleEnum[] BusyWindows = [ModuleEnum.UIShopLogic, ModuleEnum.UIRushEventIslandActivityLogic, ModuleEnum.UISettingLogic, ModuleEnum.UICollectionLogic];

    private float _invalidTime;
    private Routine? _arrowEnd;
    private Action? _hideArrow;

    public void WaitAnew()
    {
        _invalidTime = 0;
        HideArrow();
    }

    protected override void OnFirstFrame() => Every(SecondsBetweenLooks, Look);

    // The main screen outlasts the island.
    protected override void OnDestroy() => HideArrow();

    private void Look()
    {
        if (DataEventLand.Instance.datasave.curEnergy > LittleEnergy)
            return;
        _invalidTime += SecondsBetweenLooks;
        if (Host.Require<LandBase>().IsDraging || Array.Exists(BusyWindows, static window => UIManager.Instance.IsExistAndOpenedUI(window)))
            WaitAnew();
        if (_invalidTime < SecondsUntilHint)
            return;
        bool isWantedAtHome = GameManager.Instance.bubbleTips.Count > 0;
        _invalidTime = isWantedAtHome ? -SecondsOfArrow : -SecondsUntilHint;
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (!isWantedAtHome || screen == null || LandManager.Instance.landName != DataRush.TutorialIsland)
            return;
        _hideArrow = screen.ShowGuideArrow(Vector2.Zero, screen.RevealTravel(), angle: 0);
        _arrowEnd = After(SecondsOfArrow, HideArrow);
    }

    private void HideArrow()
    {
        _arrowEnd?.Stop();
        _hideArrow?.Invoke();
        _hideArrow = null;
    }
}
