using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>Pages on the web that reward their visitors. One at a time is offered, once a day until the player has been there.</content>
public sealed partial class GameManager
{
    private List<OpenUrlActiveClass> _openUrlData = [];
    private bool _firebaseInit;

    /// <summary>The player has arrived, and nobody has looked for a page for him yet.</summary>
    private bool _datauserInit;

    /// <summary>The first page that is open now to a player of this level.</summary>
    internal static OpenUrlActiveClass? GetCurrentOpenUrlActive(IEnumerable<OpenUrlActiveClass> pages)
    {
        int now = Utils.GetTimeStamp();
        int level = LevelManager.Instance.GetUserLevel();
        return pages.FirstOrDefault(page => page.IsOpen(now) && page.IsFor(level));
    }

    private void ListenForWebLinks()
    {
        Listen(EventDefine.FIREBASE_REQUEST_DONE, pages =>
        {
            _firebaseInit = true;
            if (pages.Length == 0)
                return;
            _openUrlData = Json.Read<List<OpenUrlActiveClass>>(pages);
            if (_datauserInit)
                OnOpenUrlActive();
        });
        Listen(EventDefine.DATAUSER_INIT_DONE, () =>
        {
            _datauserInit = true;
            if (_firebaseInit)
                OnOpenUrlActive();
        });
    }

    /// <summary>The player is back, perhaps from such a page.</summary>
    private static void RewardVisit()
    {
        if (DataUser.Instance.GetOpenUrlActiveData() is { hasClicked: true, getReward: false, openUrlData: { } page } && UIManager.Instance.IsBuilt(ModuleEnum.UISurveySuccessLogic))
            UIManager.Instance.OpenUI(ModuleEnum.UISurveySuccessLogic, page.rewards, 0);
    }

    /// <summary>Offers a page. If none fits, the next list of pages or the next arrival brings another look.</summary>
    private void OnOpenUrlActive()
    {
        if (currentLandName == MainLand && OfferWebLink())
            _datauserInit = false;
    }

    /// <returns>There is nothing more to look for.</returns>
    private bool OfferWebLink()
    {
        DataUser user = DataUser.Instance;
        OpenUrlActiveUserData state = user.GetOpenUrlActiveData();
        OpenUrlActiveClass? current = GetCurrentOpenUrlActive(_openUrlData);
        if (state.openUrlData is not { } page)
            return current is not null && Begin(current);

        // Earned is earned, whatever became of the page or of the player's level.
        if (state is { hasClicked: true, getReward: false })
        {
            Queue(ModuleEnum.UISurveySuccessLogic, UIArgs.Value(isHideUI: false), page.rewards, 0);
            return true;
        }
        int now = Utils.GetTimeStamp();
        if (page.IsOpen(now) && !page.IsFor(LevelManager.Instance.GetUserLevel()))
            return current is not null && Begin(current);
        if (state.hasClicked)
            return current is null || current.startTime == page.startTime || current.endTime == page.endTime || Begin(current);
        if (page.Times() is not var (start, end) || now < start)
            return true;
        if (now > end)
            return current is null ? Forget() : Begin(current);
        if (user.GetOpenUrlActiveNotiBool() && !user.GetOpenUrlActiveTodayShow())
            return false;
        ShowPage(page);
        return true;
    }

    private static bool Begin(OpenUrlActiveClass page)
    {
        DataUser user = DataUser.Instance;
        user.OnSetOpenUrlActiveData(new OpenUrlActiveUserData { openUrlData = page });
        user.OnSetOpenUrlActiveNotiBool(false);
        user.OnSetOpenUrlActiveTodayShow(true);
        ShowPage(page);
        return true;
    }

    /// <summary>The page is gone, and there is no other yet.</summary>
    private static bool Forget()
    {
        DataUser user = DataUser.Instance;
        user.OnSetOpenUrlActiveData(new OpenUrlActiveUserData { getReward = true, hasClicked = true });
        user.OnSetOpenUrlActiveNotiBool(true);
        user.OnSetOpenUrlActiveTodayShow(false);
        return true;
    }

    private static void ShowPage(OpenUrlActiveClass page)
    {
        if (Queue(ModuleEnum.UISurveyLogic, UIArgs.defaultValue(), page))
            DataUser.Instance.OnSetOpenUrlActiveTodayShow(false);
    }

    /// <returns>False if there is no such window yet, so that the player sees the page once there is one.</returns>
    private static bool Queue(ModuleEnum window, UIArgs options, params object?[] args)
    {
        if (!UIManager.Instance.IsBuilt(window))
            return false;
        if (!UIManager.Instance.IsExistUI(window))
            UIManager.Instance.PushUI(window, options, args);
        return true;
    }
}
