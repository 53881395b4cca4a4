using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <content>Web pages that reward a visit. One at a time is offered, once a day until the player has been there.</content>
public sealed partial class GameManager
{
    private List<OpenUrlActiveClass> _openUrlData = [];
    private bool _firebaseInit;

    /// <summary>The player has arrived, and no page has been looked for since.</summary>
    private bool _datauserInit;

    /// <summary>The first page that is open now to a player of this level.</summary>
    internal static OpenUrlActiveClass? GetCurrentOpenUrlActive(IEnumerable<OpenUrlActiveClass> pages)
    {
        long now = Utils.GetTimeStamp();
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
            if (_openUrlData.RemoveAll(page => page is null || !App.IsWebAddress(page.url)) > 0)
                Log.Warn("A survey is not offered, because its address begins neither with http nor with https.");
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

    /// <summary>Called when the player comes back to the game, perhaps from such a page.</summary>
    private static void RewardVisit()
    {
        if (DataUser.Instance.GetOpenUrlActiveData() is { hasClicked: true, getReward: false, openUrlData: { } page } && !UIManager.Instance.IsExistUI(ModuleEnum.UISurveySuccessLogic))
            Windows.SurveySuccess(page.rewards, UISurveySuccessLogic.ForSurvey).Open();
    }

    /// <summary>Offers a page. If none fits, it is tried again with the next list of pages or the next arrival.</summary>
    private void OnOpenUrlActive()
    {
        if (currentLandName == MainLand && OfferWebLink())
            _datauserInit = false;
    }

    /// <returns>True if there is no need to try again.</returns>
    private bool OfferWebLink()
    {
        DataUser user = DataUser.Instance;
        OpenUrlActiveUserData state = user.GetOpenUrlActiveData();
        OpenUrlActiveClass? current = GetCurrentOpenUrlActive(_openUrlData);
        if (state.openUrlData is not { } page)
            return current is not null && Begin(current);

        // A visit is rewarded even if the page has closed or the player's level no longer fits.
        if (state is { hasClicked: true, getReward: false })
        {
            UISurveySuccessLogic.QueueFor(page);
            return true;
        }
        long now = Utils.GetTimeStamp();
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

    /// <summary>Forgets a page that is no longer offered, while there is no other.</summary>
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
        if (!UIManager.Instance.IsExistUI(ModuleEnum.UISurveyLogic))
            Windows.Survey(page).Push(isDue: () => page.IsOpen(Utils.GetTimeStamp()));
        DataUser.Instance.OnSetOpenUrlActiveTodayShow(false);
    }
}
