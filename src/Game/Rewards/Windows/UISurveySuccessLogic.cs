using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Thanks for a survey, or makes up for an ad that broke off. It pays when it closes, if the reward is still owed.</summary>
public sealed class UISurveySuccessLogic : UISurveySuccess
{
    public const int ForSurvey = 0;
    public const int ForBrokenAd = 1;

    private const int EnergyForBrokenAd = 50;

    private Payout _loots = new([]);
    private int _type;

    private static DataUser User => DataUser.Instance;

    private bool IsOwed => _type == ForSurvey ? User.GetOpenUrlActiveData() is { hasClicked: true, getReward: false } : User.GetCrashVideoRewards().Count > 0;

    /// <param name="rewards">They stay as they are.</param>
    /// <param name="type"><see cref="ForSurvey"/>; any other is <see cref="ForBrokenAd"/>.</param>
    public static UISurveySuccessLogic Create(OrderedDictionary<string, int> rewards, int type)
    {
        UISurveySuccessLogic window = CreateUI<UISurveySuccessLogic>(CoreUILayer.Popup);
        (window._loots, window._type) = (new Payout(rewards), type);
        return window;
    }

    /// <summary>Queues the thanks for a survey, unless this window is open or waits already.</summary>
    public static void QueueFor(OpenUrlActiveClass survey)
    {
        if (!UIManager.Instance.IsExistUI(ModuleEnum.UISurveySuccessLogic))
            Windows.SurveySuccess(survey.rewards, ForSurvey).Push(isHideUI: false);
    }

    /// <summary>Queues the amends for an ad that was opened and never finished, as long as today has some left.</summary>
    public static void QueueForBrokenAd()
    {
        if (User.GetCrashVideoRewards().Count > 0 && User.GetIfCompontentADShow())
            Windows.SurveySuccess(new OrderedDictionary<string, int> { ["energy"] = EnergyForBrokenAd }, ForBrokenAd).Push(isHideUI: false);
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        if (IsOwed)
            GetRewarded();
    }

    protected override void OnCreate()
    {
        m_Text.Text = _type == ForSurvey
            ? Texts.Get("window.surveysuccess.desc")
            : Texts.Get("window.advertisement.crash.desc").Replace("50", $"{_loots.AmountOf("energy")}", StringComparison.Ordinal);
        m_Rewards.Show(_loots.Shown);
    }

    protected override void OnClick(string name) => OnClose();

    private void GetRewarded()
    {
        if (_type == ForSurvey)
        {
            OpenUrlActiveUserData state = User.GetOpenUrlActiveData();
            state.getReward = true;
            User.OnSetOpenUrlActiveData(state);
        }
        else
        {
            User.OnClearCrashVideoCompensation();
            User.SetTodaysCompontentionADTimes();
        }
        _loots.Pay(Define.CurrencyChangeType.COMPENSATION);
        // A newer survey may be offered now.
        if (_type == ForSurvey)
            EventDefine.DATAUSER_INIT_DONE.Send();
    }
}
