using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>The board of the event island that is shown. Its tiles belong to <see cref="LandManager"/>.</summary>
public partial class LandBase : Component
{
    /// <summary>It can be played on.</summary>
    public bool IsReady { get; private set; }

    private static LandManager Land => LandManager.Instance;

    protected override void OnFirstFrame() => Run(OnMapDataInit());

    protected override void OnDestroy()
    {
        IsReady = false;
        EventDefine.LAND_GAME_LEAVE.Send();
    }

    private IEnumerator<Wait> OnMapDataInit()
    {
        EventDefine.REFRESH_EVENT_EXCHANGE_RULE_LIST.Send("");
        yield return Wait.Frame;
        LoadUserData();
        IsReady = true;
        EventDefine.LAND_GAME_START.Send();
    }
}
